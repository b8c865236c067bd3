#pragma once

#include <array>
#include <memory>

#include "core/network/RKErrorBase.h"
#include "libs/base/Enums.h"
#include "libs/wprotocol/BrambleServerFacade.h"

namespace network {

struct RKMessage;

FLAG_ENUM(RKServerStatus, int32_t, WaitForInitialize = 0, Initiazlied = 1, AckRecieved = 2,
          SubscribedToBack = 4)

// The game's back ends. Opens a channel to each, waits until one of them accepts the player, and sends and
// receives their messages.
class RKMultiServer final : public Tracked {
 public:
  // The facade must outlive this object.
  explicit RKMultiServer(BrambleServerFacade& facade) : _facade(facade) {
    // Subscribes at once, because the back end's acknowledgement follows immediately.
    facade.OnBackConnectionOpened.Add(this, &RKMultiServer::SubscribeToBack);
  }

  // The main back end must be the first.
  void Initialize(std::vector<std::string> backIds);

  // Succeeds when the main back end is connected. Slower back ends are added later.
  IBrambleTask<> Connect();
  // Tries again to connect to missing back ends.
  void OpenMissing() { OpenChannels(); }
  // Restores a lost session. Raises an error if the connection wasn't ready before.
  IBrambleTask<> Reconnect();
  void Disconnect();
  // Ignores all back ends until the next Connect.
  void Reset();
  bool ready() const;

  // Sends a message to the back end in `destBackId`. While the connection isn't ready, the message is dropped
  // with a warning. Raises an error if the back end is unknown or missing.
  void Send(const RKMessage& message);
  // Sends the message as soon as its back end is connected again, before any other message.
  void SendLater(std::shared_ptr<RKMessage> message) { _unsent.push_back(std::move(message)); }

  // The first argument is the back end's id.
  Event<const std::string&, const std::shared_ptr<RKMessage>&> onRecieve;
  Event<const std::string&, const RKErrorBase&> onError;
  Event<const std::string&> onOpened;

 private:
  // Connects to all missing back ends, and returns a task for each. The task for the main one comes first.
  std::vector<IBrambleTask<std::string>> OpenChannels();
  void SubscribeToBack(const std::string& backId);
  void HandleMessage(const std::string& backId, const WMessagePtr& message);
  void HandleError(const std::string& backId, const ErrorPtr& error);

  BrambleServerFacade& _facade;
  RKServerStatus _state = RKServerStatus::WaitForInitialize;
  std::vector<std::string> _backIds;
  OrderedMap<std::string, std::array<Subscription, 2>> _subscriptions;  // by back end id
  std::vector<std::shared_ptr<RKMessage>> _unsent;
};

}  // namespace network
