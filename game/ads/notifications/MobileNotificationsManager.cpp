/*
 * Plans local notifications whenever the app goes to the background, and handles the permission
 * for push messages. For each group, the pending notifications are cancelled and new ones are
 * computed from the current state. The siege and battle pass groups read the player's state, so
 * they plan nothing until Init has been called. Each planned time goes through the day-time
 * decorator, which may move it.
 */
#include "game/ads/notifications/MobileNotificationsManager.h"

#include "core/application/IApplicationStatusService.h"
#include "core/commands/time/Timer.h"
#include "core/localisation/ILocalization.h"
#include "core/statistics/GameEventsStatFlow.h"
#include "external/IFirebaseBridge.h"
#include "external/IMobileNotificationsBridge.h"
#include "game/player/IFeatureManager.h"
#include "game/rewards/IBattlePassManager.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/towndefence/TownDefenceMetaDataWrapper.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace ads {
namespace {

using external::PermissionState;

constexpr double Hour = 3600;
// Reminders of a siege: seconds before the time to prepare ends.
constexpr double SiegeOffsets[] = {2 * Hour, 900};

// The default reminders: four within the first 8 hours, and four more from 32 to 38 hours.
// GenerateDebugBackToGamePushIntervals overwrites this list in place.
struct BackToGameIntervals {
  std::vector<double> seconds{2 * Hour,  4 * Hour,  6 * Hour,  8 * Hour,
                              32 * Hour, 34 * Hour, 36 * Hour, 38 * Hour};
};

// The notification's data. core::PushFlow reads it for the statistics, and expects JSON text in "stat_data".
std::string PushData(const std::string& localeKey) {
  const Json stat = Json::Object{{"push_init_by", "client"}, {"localization_key", localeKey}};
  return Json(Json::Object{{"SchemeVersion", "0"}, {"stat_data", stat.ToText()}}).ToText();
}

}  // namespace

std::vector<double>& MobileNotificationsSettings::backToGamePushDeliveryIntervals() {
  return ResettableSingleton<BackToGameIntervals>().seconds;
}

void MobileNotificationsSettings::GenerateDebugBackToGamePushIntervals(double newDeliveryInterval,
                                                                       double newRepeatInterval) {
  // The number of intervals stays the same. With 10 and 5, the eight defaults become 10, 15, 20
  // and so on up to 45.
  for (int i = 0; double& interval : backToGamePushDeliveryIntervals())
    interval = newDeliveryInterval + i++ * newRepeatInterval;
}

// The bridge is used directly for cancelling and for the permission, while scheduling goes through
// the decorator.
MobileNotificationsManager::MobileNotificationsManager(external::IMobileNotificationsBridge& bridge,
                                                       INativeBindingsBridge& nativeBindings,
                                                       localisation::ILocalization& localization,
                                                       IApplicationStatusService& applicationStatus)
    : _bridge(bridge), _localization(localization), _dayTime(bridge, nativeBindings) {
  applicationStatus.onApplicationGoingToBackground.Add(
      this, &MobileNotificationsManager::OnApplicationGoingToBackground);
}

// ---- scheduling

void MobileNotificationsManager::OnApplicationGoingToBackground() {
  // Exceptions are caught for each group separately, so that a failure in one doesn't keep the
  // others from being planned.
  for (InGameGroup group : EnumValues<InGameGroup>())
    CatchAndLog("planning notifications", [&] {
      // This must come first: cancelling goes by the group's name and would also remove the
      // notifications just planned.
      CancelAllInGroup(group);
      ScheduleGameNotification(group);
    });
}

// Adds notifications without cancelling pending ones. To plan a group anew, call CancelAllInGroup
// before.
void MobileNotificationsManager::ScheduleGameNotification(InGameGroup type) {
  switch (type) {
    // Needs nothing from the player's state, so these reminders are planned even before Init.
    case InGameGroup::BackToGame:
      CustomLog::Log("Scheduling back to game notifications");
      return ScheduleNotification(
          type, MobileNotificationsSettings::backToGamePushDeliveryIntervals(),
          {"push/back_to_game_1", "push/back_to_game_2", "push/back_to_game_3", "push/back_to_game_4"});
    case InGameGroup::Siege:
      return ScheduleSiege();
    case InGameGroup::BattlePass:
      return ScheduleBattlePass();
  }
  // All cases above return, so only a value outside the enumeration gets here.
  CustomLog::LogError(Format("Unexpected notification type {0}, skipping", type));
}

void MobileNotificationsManager::ScheduleSiege() {
  // `_inited` is tested first, so that the defence manager isn't used before Init.
  if (!_inited || _defence->defenceStatus() != DefenceStatus::prepare || !_defence->metaData()) return;
  CustomLog::Log("Scheduling siege notifications");
  // Computed with the server's time but passed on as a duration, because ScheduleNotification
  // counts from TheClock().
  const double left =
      _defence->metaData()->started_at + _defence->metaData()->duration - _serverTime->GetTime();
  std::vector<double> intervals;
  // A reminder is left out if its moment has passed. With 10000 seconds left, the intervals are
  // 2800 and 9100; with 5000 left, there is only 4100.
  for (double offset : SiegeOffsets)
    if (left > offset) intervals.push_back(left - offset);
  ScheduleNotification(InGameGroup::Siege, intervals, {"push/siege_1", "push/siege_2"});
}

void MobileNotificationsManager::ScheduleBattlePass() {
  if (!_inited) return;
  const rewards::BattlePassPtr pass = _battlePass->current();
  const std::shared_ptr<Timer> day = _battlePass->dayTimer();
  if (!pass || !day || day->completed()) return;
  CustomLog::Log("Scheduling battle pass notifications");
  // One notification at the moment the current day's timer ends. If `current_day` is 30 of 30
  // days, the text is "push/battle_pass_new", at 29 it is "push/battle_pass_new_day".
  // std::cmp_equal compares integers of different signedness correctly.
  ScheduleNotification(InGameGroup::BattlePass, {day->ExpiredTime - _serverTime->GetTime()},
                       {std::cmp_equal(pass->current_day, pass->days.size()) ? "push/battle_pass_new"
                                                                             : "push/battle_pass_new_day"});
}

// Schedules a notification for each interval. The notifications use the texts `keys` in turn. If a
// notification is moved to the next morning, all later ones are delayed by the same time.
void MobileNotificationsManager::ScheduleNotification(InGameGroup group, const std::vector<double>& intervals,
                                                      const std::vector<std::string>& keys) {
  // The final time of the latest notification that was scheduled, after any move by the decorator.
  std::optional<double> last;
  for (size_t i = 0; i < intervals.size(); ++i) {
    // With four texts, the fifth notification uses the first text again. `keys` must not be empty,
    // because the remainder of a division by 0 is undefined.
    const std::string& key = keys[i % keys.size()];
    // The first notification counts from now, later ones keep their distance from the one before.
    // If the player leaves at 19:00 with the default intervals, the first comes at 21:00. The
    // second would come at 23:00 and moves to 08:00, so the next two follow at 10:00 and 12:00.
    const double planned =
        last ? *last + intervals[i] - intervals[i - 1] : TheClock().utcNow() + intervals[i];
    const std::optional<LocalNotification> scheduled = _dayTime.TryScheduleNotification(
        {.title = _localization.LocalizedOrKey("push/title"),
         .body = _localization.LocalizedOrKey(key),
         .group = NameOf(group),
         .data = PushData(key),
         .deliveryTime = DateTime::FromUnix(planned, TheClock().utcOffset())},
        DayTimeOnlyMobileNotificationSchedulingDecorator::OperatingMode::RescheduleOnNextDay);
    // Until one notification has been scheduled, `last` stays empty and the next interval still
    // counts from now.
    if (!scheduled) continue;
    last = scheduled->deliveryTime.ToUnix();
    CustomLog::Log(Format("scheduled {0} notification:: {1}", group, external::ToString(*scheduled)));
  }
}

// ScheduleNotification stores the group as NameOf(group), so the comparison here must use the same
// text.
void MobileNotificationsManager::CancelAllInGroup(InGameGroup type) {
  for (const LocalNotification& pending : _bridge.pendingNotifications())
    if (pending.group == NameOf(type)) Cancel(pending);
}

void MobileNotificationsManager::CancelAll() {
  for (const LocalNotification& pending : _bridge.pendingNotifications()) Cancel(pending);
}

void MobileNotificationsManager::Cancel(const LocalNotification& notification) {
  CustomLog::Log("cancelling notification:: " + external::ToString(notification));
  _bridge.Cancel(notification);
}

// ---- the player's permission

void MobileNotificationsManager::Init() {
  // Set before the early return below, because planning the siege and battle pass groups depends
  // on the state, not on the permission.
  _inited = true;
  const bool hasPushFeature =
      _featureManager->IsFeatureUnlockedForceImmediateCheck(FeatureType::push_notification);
  const PermissionState state = _bridge.IsNotificationPermissionGranted();
  CustomLog::Log(Format("[PushPermission] _hasPushFeature:: {0} IsNotificationPermissionGranted():: {1}",
                        hasPushFeature, state));
  // Goes on only if the permission has been granted already, so that loading the player's state
  // doesn't bring up the question.
  if (!hasPushFeature || state != PermissionState::Granted) return;
  CustomLog::Log("[PushPermission] try silent enable notifications");
  TryRequestPushPermissions();
}

void MobileNotificationsManager::TryRequestPushPermissions() {
  switch (_bridge.IsNotificationPermissionGranted()) {
    case PermissionState::Granted:
      CustomLog::Log("[PushPermission] Already has push permissions");
      return OnPermissionGranted();
    case PermissionState::NeedToAsk:
      CustomLog::Log("[PushPermission] Need to ask for push permissions");
      // Sent before the request, so that this event precedes the one with the result, even if the
      // bridge answers at once.
      StatHelper::GetCustomFlow<GameEventsStatFlow>().SendPushPermissionRequested();
      return _bridge.RequestPermission({this, &MobileNotificationsManager::OnPermissionAnswered});
    case PermissionState::NotGranted:
      return CustomLog::Log("[PushPermission] User previously declined permission for push permissions");
  }
}

void MobileNotificationsManager::OnPermissionAnswered(bool granted) {
  StatHelper::GetCustomFlow<GameEventsStatFlow>().SendPushPermissionRequestResult(granted);
  if (granted) OnPermissionGranted();
}

// Runs after a fresh consent, and also whenever a request finds the permission already granted, so
// Firebase can be told more than once.
void MobileNotificationsManager::OnPermissionGranted() {
  CustomLog::Log("[PushPermission] Fire PushPermissionGranted()");
  _firebase->PushPermissionGranted();
}

}  // namespace ads
