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
    // Subscribes at once, because a back end's first message follows immediately.
    facade.OnBackConnectionOpened.Add(this, &RKMultiServer::SubscribeToBack);
  }

  // The main back end must be the first.
  void Initialize(std::vector<std::string> backIds);

  // Succeeds when the main back end is connected. Slower back ends are added later.
  IBrambleTask<> Connect();
  // Tries again to connect to missing back ends.
  void OpenMissing() { OpenChannels(); }
  // Restores a lost session. Raises an error if `ready` is false.
  IBrambleTask<> Reconnect();
  void Disconnect();
  // Ignores the back ends until the next Connect. Drops the messages of SendLater.
  void Reset();
  // True after the servers have accepted the player, until Disconnect or Reset.
  bool ready() const;

  // Sends a message to the back end in `destBackId`. If `ready` is false, only logs a warning. Otherwise
  // raises an error if this back end isn't connected.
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
