#pragma once

#include <memory>
#include <string>
#include <vector>

#include "demo/TownHall.h"
#include "libs/base/Records.h"
#include "libs/wprotocol/messages/FrontMessages.h"
#include "libs/wprotocol/session/MessageResender.h"
#include "libs/wprotocol/session/PingProvider.h"

namespace demo {

class ClientLine;

// What is wrong with the front server. Normally nothing; tests, and whoever tries out the game, change it at
// any time.
struct Trouble {
  bool silent = false;          // lines stay open, but all that is said gets lost; they break at the end
  bool wrongHandshake = false;  // it begins sessions with the wrong message
  double delay = 0;             // seconds that each answer comes late
  std::vector<std::string> refusedBacks;  // ids of back ends that take nobody, and drop whom they have
  FIELDS(silent, wrongHandshake, delay, refusedBacks)
};

// What the front server knows of one client. It outlives short drops of the line, and so do its channels to
// the back ends.
class FrontSession final : public Tracked {
 public:
  // All must outlive it.
  FrontSession(TownHall& hall, const Trouble& trouble, const MessageToPackageMapper& mapper,
               utils::ITickProvider& ticks);

  // With it the client takes up the session again.
  const std::string& key() const { return _key; }

  // The client's line, which replaces an older one. What comes over it goes to Hear, the first package too.
  void TakeLine(std::shared_ptr<ClientLine> line);
  void Hear(const std::string& bytes);
  // A line has ended; one that was replaced before makes no difference. `closeCode` is the client's, 0 when
  // it broke.
  void LoseLine(const ClientLine& line, uint16_t closeCode);
  // Nobody can take it up any more.
  bool isOver() const { return _isOver; }

  // Unasked, as the back end that the client connected to first.
  void Say(const std::string& message, const Json& args);

 private:
  // Bytes to whatever line there is.
  struct Wire final : IDataConnection<std::string> {
    explicit Wire(const Trouble& trouble) : trouble(trouble) {}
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

  TownHall& _hall;
  const Trouble& _trouble;
  std::string _key;
  Wire _wire;
  MessageConnectionFactory _connection;
  MessageResender _resender;
  WMessageConnection _messages;  // channel 0
  PingProvider _pings;
  TimeoutModule _lifetime;  // without a line
  bool _isOver = false;

  OrderedMap<uint16_t, Channel> _channels;  // to the back ends
  uint16_t _lastChannelId = 0;
  std::vector<WaitingAnswer> _answers;
};

}  // namespace demo
