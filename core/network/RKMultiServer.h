#pragma once

#include <memory>

#include "core/network/RKErrorBase.h"
#include "libs/base/Enums.h"
#include "libs/wprotocol/BrambleServerFacade.h"

namespace network {

struct RKMessage;

FLAG_ENUM(RKServerStatus, int32_t, WaitForInitialize = 0, Initiazlied = 1, AckRecieved = 2,
          SubscribedToBack = 4)

// The back ends of the game. It opens a channel to each, waits until the first one accepts the player, and
// takes messages to and from them.
class RKMultiServer final : public Tracked {
 public:
  // The facade must outlive it.
  explicit RKMultiServer(BrambleServerFacade& facade) : _facade(facade) {}

  void Initialize(std::vector<std::string> backIds, std::string mainBackId);

  // Succeeds without some back ends, but not without the main one.
  IBrambleTask<> Connect();
  // Takes up a lost session again; an error unless it was ready.
  IBrambleTask<> Reconnect();
  void Disconnect();
  // Hears no back end any more, until the next Connect.
  void Reset();
  bool ready() const;

  // To the back end that `destBackId` names. Dropped with a warning while the connection is not ready or
  // there is no such back end; an error when the sending fails.
  void Send(const RKMessage& message);
  // To any back end that is connected.
  void SendWMessage(const std::string& backId, const IWMessage& message);

  // With the back end's id.
  Event<const std::string&, const std::shared_ptr<RKMessage>&> onRecieve;
  Event<const std::string&, const RKErrorBase&> onError;

 private:
  void SubscribeToBack(const std::string& backId);
  void HandleMessage(const std::string& backId, const WMessagePtr& message);
  void HandleError(const std::string& backId, const ErrorPtr& error);

  BrambleServerFacade& _facade;
  RKServerStatus _state = RKServerStatus::WaitForInitialize;
  std::vector<std::string> _backIds;
  std::string _mainBackId;
  std::vector<Subscription> _subscriptions;
};

}  // namespace network
