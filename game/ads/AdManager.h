#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/store/AdPayloads.h"
#include "core/container/LazyInjection.h"
#include "game/ads/IAdManager.h"

namespace commands {
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace core {
class IApplicationHoldService;
class ICancellableRequest;
class IGameController;
class IGameSettingsManager;
class IKinswayConnect;
}  // namespace core
namespace economy {
class PendingPurchases;
}
namespace external {
class IIronSourceBridge;
class IRewardedVideo;
}  // namespace external
namespace offers {
class IOffersShowCaseManager;
}
namespace payments {
class ISubscriptionManager;
}
namespace player {
class IFeatureManager;
struct Feature;
}  // namespace player

namespace ads {

// Handles each video from the tap to the reward: the server allows the video, the SDK plays it, the client
// reports that it was watched, and the server grants the reward. Meanwhile the screen is blocked, unless the
// player cancels. The service is created at the login, before the game's data is loaded.
class AdManager final : public IAdManager, public BaseRKCommandSubscriber {
 public:
  AdManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server, external::IIronSourceBridge& sdk,
            IApplicationHoldService& holdService, ISchedulerService& scheduler,
            IGameSettingsManager& gameSettings);
  static void BindHandlers(Handlers& on);

  bool IsAdAvailable(AdActionType type) const override;
  AdPlacementInfo GetPlacementInfo(AdActionType type) const override;
  std::optional<std::string> GetPlacementNameForAction(const AdAction& action) const override;
  void ShowAdForAction(std::shared_ptr<AdAction> action) override;
  void UpdateKinswayData() override;

  std::vector<Offer> GetAdOffers() const override;
  Offer GetAdOffer(std::string_view ident) const override;
  bool CanShowAdOffer() const override;
  void HandleShowAdSucceed(std::string_view ident) override;

 private:
  using Action = std::shared_ptr<AdAction>;

  void SyncSettings(const RKSyncAdSettingsCommand& command);
  void SyncSingleAdSettings(const RKSyncSingleAdSettingsCommand& command);
  void UpdateAdTimer(AdActionType type, const RKAdSettings& settings);
  void ShowAvailabilityTimeWarning(const RKAdSettings& settings);
  void OnAvailabilityChanged();
  bool isPremium() const;

  void SyncRequests(const RKSyncAdRequestsCommand& command);
  void AdRequested(const RKAdRequestedCommand& command);
  void Ask(const Action& action);
  void GiveUp();
  void ShowAd(const Action& action);
  void Watch(external::IRewardedVideo& video, const Action& action);
  void RestoreAudio();
  void SendShownRequest(const Action& action);
  void CompleteRequest(const RKAdRequestCompleteCommand& command);
  void Fail(const Action& action, const std::string& error);
  void RemoveFromPending(const Action& action);

  void SyncOffers(const RKSyncAdOfferCommand& command);
  void OnFeatureStatusChanged(const player::Feature& feature);
  void UpdateAdForHardNotification();
  std::vector<std::string> OfferBadges() const;

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  external::IIronSourceBridge& _sdk;
  IApplicationHoldService& _holdService;
  ISchedulerService& _scheduler;
  IGameSettingsManager& _gameSettings;
  LazyInjection<IGameController> _gameController;
  LazyInjection<IKinswayConnect> _kinsway;
  LazyInjection<IServerTimeModel> _serverTime;
  LazyInjection<player::IFeatureManager> _features;
  LazyInjection<payments::ISubscriptionManager> _subscriptions;
  LazyInjection<offers::IOffersShowCaseManager> _showCase;
  LazyInjection<economy::PendingPurchases> _purchases;

  OrderedMap<std::string, Action> _pending;  // actions whose requests aren't completed, by request id
  Subscription _givingUp;                    // calls GiveUp if the player cancels the request
  Action _watched;                           // the action that waits for its reward after the video, or null
  std::string _toldIdent;                    // the request_id of the last RKAdRequestShowedCommand
  OrderedMap<std::string, std::string> _serverParams;
  OrderedMap<AdActionType, RKAdSettings> _adSettings;
  Offer _adOffer;
};

}  // namespace ads
