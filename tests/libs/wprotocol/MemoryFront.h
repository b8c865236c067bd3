#pragma once

#include <deque>
#include <functional>
#include <map>
#include <set>

#include "libs/base/Clock.h"
#include "libs/base/MainThread.h"
#include "libs/utils/ITickProvider.h"
#include "libs/wprotocol/IConnectionController.h"
#include "libs/wprotocol/messages/BackMessages.h"
#include "libs/wprotocol/messages/DefaultCommands.h"
#include "libs/wprotocol/messages/FrontMessages.h"
#include "libs/wprotocol/messages/RawDataMessage.h"
#include "libs/wprotocol/messages/SystemMessages.h"
#include "libs/wprotocol/session/MessageResender.h"
#include "libs/wprotocol/session/SystemConnectionSettings.h"

namespace wprotocol {

struct Note : RawDataMessage {
  explicit Note(std::string text) : RawDataMessage("test.note", std::move(text)) {}
};

// Returns the text of a RawDataMessage, or the description of another message.
inline std::string TextOf(const WMessagePtr& message) {
  auto* note = dynamic_cast<RawDataMessage*>(message.get());
  return note ? note->Data : message->ToString();
}

// Replaces the client's socket, and the front server, which leads to the back ends. Messages arrive one tick
// after they were sent.
class MemoryFront final : public IConnectionController {
 public:
  explicit MemoryFront(utils::ITickProvider& ticks) {
    AddCommandsForServer(mapper);
    mapper.Register("test.note", RawDataMessage::Make);
    ticks.OnTick.Add(this, &MemoryFront::Tick);
    system->OnDataReceived.Add(this, &MemoryFront::HandleMessage);
    system->OnRequest.Add(this, &MemoryFront::HandleRequest);
  }

  // The test can change how the server behaves.
  std::set<std::string> deadAddresses, silentAddresses;
  bool silent = false;      // receives and sends nothing
  bool failsNext = false;   // the next call of Send raises an error
  std::string key = "key";  // needed to resume a session
  // If set, the server sends this instead of accepting the session.
  WMessagePtr firstAnswer;
  std::set<std::string> silentBacks, refusedBacks;
  bool acknowledges = true;  // whether back ends confirm that they accept the player

  std::vector<std::string> addresses;  // tried by the client
  std::vector<uint16_t> closeCodes;    // of connections closed by the client
  std::vector<std::string> heard;      // messages for the front server itself
  // The server's end of each channel, by the id of the back end.
  std::map<std::string, std::unique_ptr<WMessageConnection>> backs;

  // Ends the connection with `code` and `error`. Messages that haven't arrived yet are lost.
  void Drop(uint16_t code, ErrorPtr error = {}) {
    _isOpen = false;
    server.packageConnection.PassOnlySystemMessages = true;
    _onTheWay.clear();
    Later([this, code, error] { OnClosed.Raise({code, "", error}); });
  }
  // Opens a channel that the client has asked for while the back end was in `silentBacks`.
  void OpenLate(const std::string& backId) { Open(backId, _waiting.at(backId)); }
  bool isSilent() const { return silent || silentAddresses.contains(URI); }

  void OpenConnection() override {
    addresses.push_back(URI);
    if (deadAddresses.contains(URI)) return Drop(1001, IoError("refused"));
    Later([this] {
      _isOpen = true;
      OnOpened.Raise();
    });
  }
  void CloseConnection(uint16_t code) override {
    closeCodes.push_back(code);
    Drop(isSilent() ? CloseCodes::AbnormallyCloseCode : code);
  }
  void Send(const std::string& bytes) override {
    if (std::exchange(failsNext, false)) throw IoError("a broken socket");
    if (_isOpen && !isSilent()) Later([this, bytes] { _serverEnd.OnDataReceived.Raise(bytes); });
  }

 private:
  struct ServerEnd final : IDataConnection<std::string> {
    explicit ServerEnd(MemoryFront& front) : front(front) {}
    void Send(const std::string& bytes) override {
      if (front._isOpen && !front.isSilent())
        front.Later([this, bytes] { front.OnDataReceived.Raise(bytes); });
    }
    MemoryFront& front;
  };

  void Later(std::function<void()> work) { _onTheWay.push_back(std::move(work)); }
  void Tick() {
    for (size_t count = _onTheWay.size(); count > 0 && !_onTheWay.empty(); --count) {
      std::function<void()> work = std::move(_onTheWay.front());
      _onTheWay.pop_front();
      work();
    }
  }

  void HandleMessage(const WMessagePtr& message) {
    if (dynamic_cast<PingMessage*>(message.get())) return system->Send(PingMessage());
    heard.push_back(message->ToString());
    bool isNew = dynamic_cast<SynchronizeMessage*>(message.get());
    auto* again = dynamic_cast<ReconnectMessage*>(message.get());
    if (!isNew && !again) return;
    if (firstAnswer) return system->Send(*firstAnswer);
    if (isNew) {
      server.messageIdSource.Reset();
      server.incomingMessageCounter.Reset();
      resender.Clear();
      backs.clear();
    } else if (again->reconnectKey != key) {
      return Drop(4501);
    }
    system->Send(AcknowledgeMessage(key));
    server.packageConnection.PassOnlySystemMessages = false;
    resender.Resend();
  }

  void HandleRequest(uint16_t id, const WMessagePtr& message) {
    auto* connect = dynamic_cast<FrontConnectMessage*>(message.get());
    if (!connect) return;
    if (silentBacks.contains(connect->backId)) return void(_waiting.try_emplace(connect->backId, id));
    if (refusedBacks.contains(connect->backId)) return system->SendResponse(ErrorMessage("refused"), id);
    Open(connect->backId, id);
  }
  void Open(const std::string& backId, uint16_t request) {
    system->SendResponse(FrontBackIDMessage(++_lastChannel), request);
    backs[backId] = server.CreateConnection(_lastChannel);
    if (acknowledges) backs[backId]->Send(AckMessage("ok"));
  }

  std::map<std::string, uint16_t> _waiting;
  uint16_t _lastChannel = 0;
  ServerEnd _serverEnd{*this};
  std::deque<std::function<void()>> _onTheWay;
  bool _isOpen = false;

 public:
  MessageToPackageMapper mapper;
  MessageConnectionFactory server{_serverEnd, mapper};
  MessageResender resender{server};
  std::unique_ptr<WMessageConnection> system = server.CreateConnection(0);
};

// Lets time pass, a tenth of a second in each frame.
inline void Run(utils::SimpleTickProvider& ticks, double seconds) {
  for (int frame = 0; frame + 0.5 < seconds * 10; ++frame) {
    TheClock().Advance(0.1);
    ticks.Update();
    MainThread::RunPosted();
  }
}

}  // namespace wprotocol
