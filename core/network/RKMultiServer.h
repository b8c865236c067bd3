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

// The back ends of the game. It opens a channel to each, waits until one of them accepts the player, and
// takes messages to and from them.
class RKMultiServer final : public Tracked {
 public:
  // The facade must outlive it.
  explicit RKMultiServer(BrambleServerFacade& facade) : _facade(facade) {
    // Subscribes at once: the back end's acknowledgement follows immediately.
    facade.OnBackConnectionOpened.Add(this, &RKMultiServer::SubscribeToBack);
  }

  // The main one comes first.
  void Initialize(std::vector<std::string> backIds);

  // Succeeds once the main back end is there. Back ends that take longer join later.
  IBrambleTask<> Connect();
  // Asks those that are missing once more.
  void OpenMissing() { OpenChannels(); }
  // Restores a lost session; an error unless it was ready.
  IBrambleTask<> Reconnect();
  void Disconnect();
  // Ignores all back ends until the next Connect.
  void Reset();
  bool ready() const;

  // Sends a message to the back end that `destBackId` names. Dropped with a warning while the connection is
  // not ready; an error when there is no such back end, or it is missing.
  void Send(const RKMessage& message);
  // Sends the message as soon as its back end is there again, before anything else.
  void SendLater(std::shared_ptr<RKMessage> message) { _unsent.push_back(std::move(message)); }

  // The texts are the back end's id.
  Event<const std::string&, const std::shared_ptr<RKMessage>&> onRecieve;
  Event<const std::string&, const RKErrorBase&> onError;
  Event<const std::string&> onOpened;

 private:
  // The first task is that of the main back end, if it was missing.
  std::vector<IBrambleTask<std::string>> OpenChannels();
  void SubscribeToBack(const std::string& backId);
  void HandleMessage(const std::string& backId, const WMessagePtr& message);
  void HandleError(const std::string& backId, const ErrorPtr& error);

  BrambleServerFacade& _facade;
  RKServerStatus _state = RKServerStatus::WaitForInitialize;
  std::vector<std::string> _backIds;
  OrderedMap<std::string, std::array<Subscription, 2>> _subscriptions;  // by back end
  std::vector<std::shared_ptr<RKMessage>> _unsent;
};

}  // namespace network
