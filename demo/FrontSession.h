#pragma once

#include <memory>
#include <string>
#include <vector>

#include "demo/FakeBackEnds.h"
#include "libs/base/Records.h"
#include "libs/wprotocol/messages/FrontMessages.h"
#include "libs/wprotocol/session/MessageResender.h"
#include "libs/wprotocol/session/PingProvider.h"

namespace demo {

class ClientLine;

// Faults that the front server simulates. Tests, and people who try out the game, set them at any time.
struct Trouble {
  bool silent = false;                    // all messages are lost; when this ends, the connections break
  bool wrongHandshake = false;            // sessions begin with the wrong message
  double delay = 0;                       // seconds by which each answer is late
  std::vector<std::string> refusedBacks;  // ids of back ends that refuse all players
  FIELDS(silent, wrongHandshake, delay, refusedBacks)
};

// The front server's session with one client. The session and its channels to the back ends survive short
// breaks of the connection.
class FrontSession final : public Tracked {
 public:
  // All parameters must outlive the session.
  FrontSession(FakeBackEnds& backEnds, const Trouble& trouble, const MessageToPackageMapper& mapper,
               utils::ITickProvider& ticks);

  // The key with which the client can resume the session.
  const std::string& key() const { return _key; }

  // Sets the client's new connection, which replaces the old one. Pass every package that arrives there to
  // Hear, including the first.
  void TakeLine(std::shared_ptr<ClientLine> line);
  void Hear(const std::string& bytes);
  // Called when a connection has ended. Does nothing if TakeLine has replaced it. `closeCode` is the
  // client's, or 0 if the connection broke.
  void LoseLine(const ClientLine& line, uint16_t closeCode);
  // Whether the session can't be resumed any more.
  bool isOver() const { return _isOver; }

  // Sends a message that answers no command, from the first back end that the client is connected to.
  void Say(const std::string& message, const Json& args);

 private:
  // Sends bytes over the client's current connection, if there is one.
  struct ClientConnection final : IDataConnection<std::string> {
    explicit ClientConnection(const Trouble& trouble) : trouble(trouble) {}
    void Send(const std::string& bytes) override;
    const Trouble& trouble;
    std::shared_ptr<ClientLine> line;
  };
  struct Channel {
    std::string backId;
    std::unique_ptr<WMessageConnection> messages;
    Subscription hearing;
  };
  struct WaitingAnswer {
    double time;
    uint16_t channelId;
    RKMessageSequance messages;
  };

  void HandleSystemMessage(const WMessagePtr& message);
  void HandleRequest(uint16_t id, const WMessagePtr& message);
  void HandleBackMessage(uint16_t channelId, const WMessagePtr& message);
  void HandleError(const ErrorPtr& error);
  void HandleWrongOrder(const ErrorPtr& error);
  void Begin();
  bool IsOutOfOrder(const std::string& backId) const;
  std::string WhyRefused(const FrontConnectMessage& connect) const;
  void OpenChannel(uint16_t requestId, const std::string& backId);
  void CloseChannels();
  void SendAnswers();
  void End() { _isOver = true; }

  FakeBackEnds& _backEnds;
  const Trouble& _trouble;
  std::string _key;
  ClientConnection _wire;
  MessageConnectionFactory _connection;
  MessageResender _resender;
  WMessageConnection _messages;  // channel 0: system messages
  PingProvider _pings;
  TimeoutModule _lifetime;  // ends the session if the client doesn't reconnect in time
  bool _isOver = false;

  OrderedMap<uint16_t, Channel> _channels;  // to the back ends
  uint16_t _lastChannelId = 0;
  std::vector<WaitingAnswer> _answers;
};

}  // namespace demo
