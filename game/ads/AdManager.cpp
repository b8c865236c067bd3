/*
 * Carries a video from the tap to its reward, and keeps the store's video offer and its badges
 * current. An action enters _pending under PendingId, moves to the server's id when the permission
 * arrives, and leaves when the request is completed, given up or failed. _watched holds the action
 * once its video counts as watched, so that the report can be repeated after a missing answer or a
 * reconnect without playing the video again. Ad settings from the server must have arrived before
 * a video counts as available.
 */
#include "game/ads/AdManager.h"

#include "core/application/ApplicationHoldService.h"
#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/TimeUtils.h"
#include "core/login/IKinswayConnect.h"
#include "core/settings/GameSettingsManagerHelper.h"
#include "core/settings/IGameSettingsManager.h"
#include "core/start/IGameController.h"
#include "external/IIronSourceBridge.h"
#include "game/ads/AdActions.h"
#include "game/ads/VideoAdsFlow.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/offers/IOffersShowCaseManager.h"
#include "game/payments/ISubscriptionManager.h"
#include "game/player/IFeatureManager.h"
#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace ads {
namespace {

// Seconds until the client tells the server again that a video was watched.
constexpr double SayAgainAfter = 5;

// The key in _pending of the action that waits for the server's permission. As there is one such
// key, a second tap is refused until the first is answered or given up.
const std::string PendingId(AdAction::PendingId);

// The callback is empty because a request from the server doesn't tell which feature waits for the
// outcome.
template <class Kind>
std::shared_ptr<AdAction> Restore(const RKAdRequest& request) {
  return std::make_shared<Kind>(request, AdAction::Callback());
}

// Creates the action for a request that the server hasn't completed yet. Returns null if requests of this
// type can't be resumed.
std::shared_ptr<AdAction> CreateAction(const RKAdRequest& request) {
  switch (request.action_type) {
    case AdActionType::rarity_up:
      return Restore<AdActionUpgradeRarity>(request);
    case AdActionType::skip_map_item_upgrade:
      return Restore<AdActionSkipUpgradeMapItemTime>(request);
    case AdActionType::skip_map_extend_upgrade:
      return Restore<AdActionSkipExtentTime>(request);
    case AdActionType::skip_character_recovery:
      return Restore<AdActionSkipRestTime>(request);
    case AdActionType::skip_dungeon_run_duration:
      return Restore<AdActionDungeonRunTime>(request);
    case AdActionType::mock_empty_action:
      return Restore<AdActionEmptyMock>(request);
    case AdActionType::home_screen:
      return Restore<AdRewardAction>(request);
    case AdActionType::guild_help:
      return Restore<AdActionGuildHelpRequest>(request);
    case AdActionType::free_repair:
      return Restore<AdActionRepairItem>(request);
    case AdActionType::up_level_up_reward:
      return Restore<AdActionPlayerLevelUp>(request);
    case AdActionType::increase_run_game_offline_reward:
      return Restore<AdActionIncreaseRunGameReward>(request);
    default:
      // For example outpost_skip: SyncRequests leaves such a request out of _pending.
      return nullptr;
  }
}

}  // namespace

AdManager::AdManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                     external::IIronSourceBridge& sdk, IApplicationHoldService& holdService,
                     ISchedulerService& scheduler, IGameSettingsManager& gameSettings)
    : _dispatcher(dispatcher),
      _server(server),
      _sdk(sdk),
      _holdService(holdService),
      _scheduler(scheduler),
      _gameSettings(gameSettings) {
  sdk.onRewardedVideoStatusChanged.Add(this, &AdManager::OnAvailabilityChanged);
  // If the connection was lost before the server granted a reward, asks for it again.
  dispatcher.onAfterSync.Add(this, [this] {
    // The copy is needed: SendShownRequest takes a reference and can reach RemoveFromPending,
    // which resets _watched. A reference to _watched itself would become null halfway.
    if (Action watched = _watched) SendShownRequest(watched);
  });
}

void AdManager::BindHandlers(Handlers& on) {
  on(&AdManager::SyncSettings);
  on(&AdManager::SyncSingleAdSettings);
  on(&AdManager::SyncRequests);
  on(&AdManager::SyncOffers);
  on(&AdManager::AdRequested);
  on(&AdManager::CompleteRequest);
}

// ShowAd passes these values to the SDK with each video. Until this method is called, the map is
// empty.
void AdManager::UpdateKinswayData() {
  _serverParams = {{"user_id", _kinsway->stringUserId()},
                   {"platform", std::to_string(int32_t(_kinsway->platform()))},
                   {"instance_id", std::to_string(_kinsway->instanceId())}};
}

// ---- available videos

bool AdManager::isPremium() const { return _subscriptions->IsActive(SubscriptionType::ads_premium); }

bool AdManager::IsAdAvailable(AdActionType type) const {
  if (!_features->IsFeatureUnlocked(FeatureType::main_tutorial_completed)) return false;
  const RKAdSettings* settings = _adSettings.Find(type);
  // A subscriber needs no loaded video, because ShowAd skips the playing for him. The server's
  // `available` still limits him like other players.
  if (settings && settings->available)
    return isPremium() || _sdk.CanShowRewardedVideo(settings->placement_name);
  if (settings)
    CustomLog::LogWarning(Format("Ad {0} is unavailable", type));
  else
    CustomLog::LogErrorWithRovlogs(Format("No ad found for type {0}", type));
  return false;
}

// The result's `settings` points into _adSettings, so use it at once and don't keep it: the next
// sync replaces the entries. It is null if no video can be shown, even if the type has settings;
// only charge_limits is filled in then.
AdPlacementInfo AdManager::GetPlacementInfo(AdActionType type) const {
  const RKAdSettings* settings = _adSettings.Find(type);
  if (IsAdAvailable(type)) return {.canShow = true, .value = settings->rewardValue(), .settings = settings};
  return {.charge_limits = settings ? settings->chargesLimit() : 0};
}

std::optional<std::string> AdManager::GetPlacementNameForAction(const AdAction& action) const {
  const RKAdSettings* settings = _adSettings.Find(action.adActionType());
  return settings ? std::optional(settings->placement_name) : std::nullopt;
}

void AdManager::SyncSettings(const RKSyncAdSettingsCommand& command) {
  _adSettings = command.data;
  for (const auto& [type, settings] : command.data) UpdateAdTimer(type, settings);
  onRewardedVideoStatusChanged.Raise();
}

void AdManager::SyncSingleAdSettings(const RKSyncSingleAdSettingsCommand& command) {
  // Stored before the event is raised below, because listeners that call IsAdAvailable must see
  // the new settings.
  _adSettings.Set(command.type, command.data);
  UpdateAdTimer(command.type, command.data);
  CustomLog::Log("Ad settings override: " + command.data.ToString());
  OnAvailabilityChanged();
  ShowAvailabilityTimeWarning(command.data);
}

void AdManager::OnAvailabilityChanged() {
  onRewardedVideoStatusChanged.Raise();
  UpdateAdForHardNotification();
}

void AdManager::UpdateAdTimer(AdActionType type, const RKAdSettings& settings) {
  const std::string name = "ad_timer_" + NameOf(type);
  // There is one timer for each type. Killing it first lets a new ready_at replace the old one,
  // and leaves no timer for an ad that is available again.
  _scheduler.ForceKillTimer(name);
  if (settings.available) return;
  if (settings.ready_at == 0) return CustomLog::LogError(Format("ready_at for ad {0} is 0!", type));
  _scheduler.Register(name, settings.ready_at, 0,
                      {this, [this, type](const std::string&) {
                         // When the time comes, the client doesn't set `available` itself; it asks
                         // the server to check the ad.
                         _server.SendCommandToServer(RKCheckAdActionCommand{.ad_type = type});
                       }});
}

// Subscribers get rewards without watching videos. Tells them how long they have to wait for the next reward.
void AdManager::ShowAvailabilityTimeWarning(const RKAdSettings& settings) {
  if (settings.available || settings.ready_at <= 0 || !isPremium()) return;
  _dispatcher.DispatchCommand(gui::ShowWarningTrigger{
      .code = "skip_ads_cooldawn",
      .customColor = "FFFFFF",
      .localizedInjections = {TimeUtils::ToTimeString(settings.ready_at - _serverTime->GetTime(), true)}});
}

// ---- showing a video

void AdManager::ShowAdForAction(Action action) {
  // While another request waits for permission, the new action gets false at once and the waiting
  // one goes on undisturbed.
  if (!IsAdAvailable(action->adActionType()) || _pending.Contains(PendingId)) {
    CustomLog::LogError("Unable to show ad");
    return action->callBacks(false);
  }
  Ask(action);
}

void AdManager::Ask(const Action& action) {
  // Comes before the action is stored and sent, because ToRequest copies the ident that the action
  // has at that moment.
  action->ResetForTap();
  // Must precede the sending, so that AdRequested and the rollback can find the action.
  _pending.Set(PendingId, action);
  _givingUp = action->onCancel.Add([this] { GiveUp(); });
  _dispatcher.DispatchCommand(gui::SplashScreenShowScreenBlockerTrigger{.cancelHandler = action});
  using Request = RKAdRequestCommand;
  _server.SendTransactionToServer(
      Request{.request = action->ToRequest()},
      {.onCommit = [](const Request&) { CustomLog::Log("Ad request granted by server"); },
       .onRollback = {this,
                      [this, action](const Request&) {
                        // The player may have given up meanwhile, and his callback has then
                        // already received false. If he cancelled action A and tapped B, the late
                        // rollback of A finds B under PendingId and does nothing.
                        if (const Action* asked = _pending.Find(PendingId); asked && *asked == action)
                          Fail(action, "Ad request canceled by server");
                      }},
       .result = RKAdRequestedCommand::COMMAND_NAME});
}

// Called when the player stops waiting for the server's permission to play a video. If the permission arrives
// later, no video starts. A request for a video that the player has already watched isn't given up.
void AdManager::GiveUp() {
  const Action* asked = _pending.Find(PendingId);
  if (!asked || *asked == _watched) return;
  // `asked` points into _pending, so the copy keeps the action alive after the removal. The entry
  // goes before the callback runs, so that a new tap from there isn't refused.
  const Action action = *asked;
  _pending.Remove(PendingId);
  action->callBacks(false);
}

void AdManager::AdRequested(const RKAdRequestedCommand& command) {
  const RKAdRequest& request = command.data;
  const Action* found = _pending.Find(PendingId);
  // The answer may belong to an earlier request that was given up. If the player cancels the video
  // for hero 7 and taps for hero 9, the answer for hero 7 doesn't match the waiting action and, if
  // its id is unknown too, starts no video.
  if (!found || !(*found)->SameRequest(request)) found = _pending.Find(request.id);
  if (!found)  // the player may have cancelled the request
    return CustomLog::LogWarning(Format("No ad found for ad {0} id {1}", request.action_type, request.id));
  const Action action = *found;
  // Moves the action from its old key to the server's id. The removal needs the ident from before
  // Update, and the Set the one from after it.
  _pending.Remove(action->ident);
  action->Update(request);
  _pending.Set(action->ident, action);
  ShowAd(action);
}

void AdManager::ShowAd(const Action& action) {
  // The video was watched before a reconnect and the request had to be made again. The new
  // permission serves only to report it.
  if (action == _watched) return SendShownRequest(action);
  if (isPremium()) {
    CustomLog::Log("Skip Ad for premium");
    AdAction::statEventFlow().SendAdSkip();
    return SendShownRequest(action);
  }
  Ref<external::IRewardedVideo> video =
      _sdk.TryShowRewardedVideo(GetPlacementNameForAction(*action).value_or(""), _serverParams);
  if (!video) return Fail(action, "Ad failed to show");
  Watch(*video, action);
  CustomLog::Log("Showing platform Ad");
  AdAction::statEventFlow().SendAdStart();
}

// The game is in the background while the video plays. Without the IgnoreHoldRequest, it might reconnect.
void AdManager::Watch(external::IRewardedVideo& video, const Action& action) {
  // Both outcome handlers share this hold, and whichever runs cancels it. They also hold the
  // action, which keeps it alive while the video plays.
  auto hold = std::make_shared<IgnoreHoldRequest>();
  _holdService.WaitFor(hold);
  video.onVideoOpened.Add(this, [this] { _gameSettings.raw().SetAllAudioEnabled(false); });
  video.onVideoClosed.Add(this, &AdManager::RestoreAudio);
  video.onFailedToShowVideo.Add(this, [this, hold, action](int32_t code) {
    CustomLog::Log(Format("Ad onFailedToShowVideo error code:: {0}", code));
    hold->Cancel();
    RestoreAudio();  // a video that breaks off never reports that it has closed
    AdAction::statEventFlow().SendAdFinishFailed(code);
    Fail(action, "Ad onFailedToShowVideo");
  });
  // The sound isn't restored here, because onVideoClosed does that.
  video.onSuccessfullyShown.Add(this, [this, hold, action](const std::string& network) {
    CustomLog::Log("Ad onSuccessfullyShown: network:: " + network);
    hold->Cancel();
    AdAction::statEventFlow().SendAdFinish(network);
    SendShownRequest(action);
  });
}

// Applies the player's own settings instead of switching all sound on, so that what he has muted
// stays muted. Without saved settings, the defaults apply.
void AdManager::RestoreAudio() {
  _gameSettings.raw().SetAllAudioWithSettings(
      _gameSettings.CloneCurrentGameSettings().value_or(RKGameSettings()));
}

void AdManager::SendShownRequest(const Action& action) {
  // Set before the check for the connection, so that a video that ends offline is remembered and
  // reported after the next sync.
  _watched = action;
  // After a reconnect, the constructor's onAfterSync handler calls this method again.
  if (!_gameController->inGame() || !_dispatcher.syncComplete()) return;
  if (!_pending.Contains(action->ident)) {
    // The server dropped the request before it heard of the video. Ask gets a new id, and
    // AdRequested leads through ShowAd back here, without a second video because the action is
    // still _watched.
    if (action->ident != _toldIdent) return Ask(action);
    // The server was told of this video before the connection was lost, and no longer lists the request: the
    // player already has the reward. Only help for a guild mate is still unsent: the callback sends it.
    RemoveFromPending(action);
    if (action->adActionType() == AdActionType::guild_help) action->callBacks(true);
    return;
  }
  // Recorded before the sending: if the answer is lost with the connection, a missing request then
  // means that the server has handled the report.
  _toldIdent = action->ident;
  // Called if the server refuses the reward.
  auto fail = [this, action](auto&&...) { Fail(action, "Server failed to confirm that ad showed"); };
  // If the server doesn't answer, tells it again, because the player has earned the reward.
  auto sayAgain = [this, action](auto&&...) {
    _scheduler.Register("ad_showed", SayAgainAfter, {this, [this, action](auto&&...) {
                                                       // During the five seconds the reward may have
                                                       // arrived or been refused, which resets _watched, or
                                                       // another video may have taken its place. Then
                                                       // nothing is repeated.
                                                       if (_watched == action) SendShownRequest(action);
                                                     }});
  };
  // A rollback leads to sayAgain and keeps _watched, while an error from the server ends the
  // action through fail.
  _purchases->Send("video", {}, RKAdRequestShowedCommand{.request_id = action->ident},
                   {.onRollback = {this, sayAgain},
                    .onErrorInfo = {this, fail},
                    .result = RKAdRequestCompleteCommand::COMMAND_NAME});
}

void AdManager::CompleteRequest(const RKAdRequestCompleteCommand& command) {
  CustomLog::Log("Ad request " + command.request_id + " completed by server");
  const Action* found = _pending.Find(command.request_id);
  // A repeated report may be answered twice. The first answer removes the action, so the second
  // ends here and the callback isn't called again.
  if (!found) return CustomLog::Log("Ad request " + command.request_id + " not found locally");
  const Action action = *found;
  // Comes before the callback, which may start the next video with the same action; a later
  // removal would delete that new request.
  RemoveFromPending(action);
  action->callBacks(true);
}

void AdManager::Fail(const Action& action, const std::string& error) {
  CustomLog::LogError(error);
  RemoveFromPending(action);
  if (_gameController->inGame()) action->callBacks(false);
}

// `action` must not refer to _watched or to an entry of _pending, because both are cleared while
// it is still in use. Callers pass their own copy.
void AdManager::RemoveFromPending(const Action& action) {
  if (_watched == action) _watched.reset();
  // Searches by action, not by key, because the action may be stored under PendingId or under the
  // server's id.
  _pending.RemoveIf([&](const auto& entry) { return entry.value == action; });
  // Comes last: cancelling can run GiveUp, which must no longer find this action, or the callback
  // would get false before its real outcome.
  action->Cancel();
}

// Called after each connect with the requests that are still open. Their actions are kept if the client has
// them, because the callbacks wait for the outcome.
void AdManager::SyncRequests(const RKSyncAdRequestsCommand& command) {
  // Requests that the server no longer lists drop out here, and SendShownRequest relies on that to
  // see whether the watched one is still open. With a1 and a2 known and a2 and a3 listed, a2 keeps
  // its action, a3 gets a new one and a1 is gone.
  const auto known = std::exchange(_pending, {});
  for (const auto& [id, request] : command.data) {
    const Action* own = known.Find(id);
    if (Action action = own ? *own : CreateAction(request)) _pending.Set(id, action);
  }
}

// ---- the store's offer for a video

void AdManager::SyncOffers(const RKSyncAdOfferCommand& command) {
  _features->onFeatureStatusChanged.AddListener(this, &AdManager::OnFeatureStatusChanged);
  // Cleared first, so that a command with an empty ident withdraws the offer.
  _adOffer = nullptr;
  if (command.ident.empty()) return;

  RKOfferItem::ClientData client = command.client;
  if (!client.layout) client.layout = RKOfferItem::ClientData::LayoutData();
  client.layout->type = OfferType::adv_pack;
  // Must come before As, which looks for the meta in this type. If there is none, the offer has no
  // icon.
  client.layout->meta.ReadAs<AdPackMetaType>();
  const AdPackMetaType* meta = client.layout->meta.As<AdPackMetaType>();
  client.special_icon = meta ? meta->icon : "";
  // Gives each content the offer's icon: three contents get three equal entries.
  client.content_map.assign(command.contents.size(), {.icon = client.special_icon});
  _adOffer = std::make_shared<RKOfferItem>(
      RKOfferItem{.ident = command.ident, .client = client, .contents = command.contents});
  UpdateAdForHardNotification();
}

std::vector<IAdManager::Offer> AdManager::GetAdOffers() const {
  return _adOffer ? std::vector{_adOffer} : std::vector<Offer>();
}

IAdManager::Offer AdManager::GetAdOffer(std::string_view ident) const {
  return _adOffer && _adOffer->ident == ident ? _adOffer : nullptr;
}

bool AdManager::CanShowAdOffer() const { return _adOffer && IsAdAvailable(AdActionType::home_screen); }

void AdManager::HandleShowAdSucceed(std::string_view ident) {
  // If the offer was replaced while the video ran, the ident no longer matches and nothing
  // happens. The copy keeps the offer alive while listeners run, even if one of them causes a new
  // sync.
  const Offer offer = GetAdOffer(ident);
  if (!offer) return;
  onShowAdSucceed.Raise(offer);
  for (const std::string& badge : OfferBadges())
    _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = badge});
  _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = NotificationHelper::MENU_HARD_FOR_AD});
}

// Until the tutorial is completed, IsAdAvailable is false and the badges are held back, so they
// have to be added at this moment.
void AdManager::OnFeatureStatusChanged(const player::Feature& feature) {
  if (feature.type == FeatureType::main_tutorial_completed) UpdateAdForHardNotification();
}

// Only adds badges. HandleShowAdSucceed disposes of them.
void AdManager::UpdateAdForHardNotification() {
  if (!CanShowAdOffer()) return;
  for (const std::string& badge : OfferBadges())
    _dispatcher.DispatchCommand(NewNotificationCommand{.pattern = badge,
                                                       .checkFunc = GameNotificationCheckFunc::AdOfferForHard,
                                                       .forceAddingToActive = true});
}

// Returns the names of the badges that point to the offer: one for each tab of the store that shows it.
std::vector<std::string> AdManager::OfferBadges() const {
  std::vector<std::string> badges;
  if (_adOffer)
    for (const std::string& layout : _showCase->GetContainLayouts(_adOffer->ident))
      badges.push_back(NotificationHelper::GetNameForAdForHard(layout));
  return badges;
}

}  // namespace ads
