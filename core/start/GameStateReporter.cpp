/*
 * Turns each step of the start into log lines, a statistics event and a few side effects. A state
 * enters through SetGameState, which logs it, ends the session on a reconnect, sends the matching
 * event unless a continued attempt holds it back, and then runs the extra work for that state. The
 * session clock starts at game_sync_started and stops at the next reconnect. The hash from
 * BeginAttempt or ContinueAttempt ties the events of one attempt together, so it has to be set
 * before they are sent.
 */
#include "core/start/GameStateReporter.h"

#include <algorithm>

#include "core/logging/RovlogHelper.h"
#include "core/login/IKinswayConnect.h"
#include "core/native/INativeBindingsBridge.h"
#include "core/start/CallIfPresent.h"
#include "core/start/ISplashScreenHelper.h"
#include "core/statistics/FirebaseAnalyticsService.h"
#include "core/statistics/GameEventsStatFlow.h"
#include "core/statistics/PushFlow.h"
#include "engine/device/Device.h"
#include "engine/device/services/CrashReporter.h"
#include "external/IMobileNotificationsBridge.h"
#include "external/IUniqueAdsIDPermissionBridge.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/JenkinsOneAtTimeCalculator.h"

namespace core {
namespace {

// The listed states have events with other names. The rest are looked up by name, so renaming a
// value of GameState can silently change or lose its event.
std::optional<TavrekStatEvent> EventOf(GameState state) {
  switch (state) {
    case GameState::app_started:
      return TavrekStatEvent::game_start;
    case GameState::reconnect:
      return TavrekStatEvent::game_reconnect;
    case GameState::first_connect:
      return TavrekStatEvent::game_first_connect;
    case GameState::login_started:
      return TavrekStatEvent::kinsway_login_initiated;
    case GameState::login_success:
      return TavrekStatEvent::kinsway_login_success;
    case GameState::login_failed:
      return TavrekStatEvent::kinsway_login_failed;
    default:  // the event has the name of the state; some states have no event
      return ParseEnum<TavrekStatEvent>(NameOf(state));
  }
}

const GameEventsStatFlow& GameEvents() { return StatHelper::GetCustomFlow<GameEventsStatFlow>(); }

}  // namespace

// A continued attempt keeps the hash it was given, so its events still match those sent before the
// restart.
void GameStateReporter::BeginAttempt() {
  if (_isContinued) return;
  // The time is counted in units of 100 nanoseconds from the year one: Unix second 0 becomes
  // 621,355,968,000,000,000.
  constexpr int64_t ticksPerSecond = 10'000'000, secondsFromYearOneTo1970 = 62'135'596'800;
  int64_t ticks = int64_t((TheClock().utcNow() + secondsFromYearOneTo1970) * ticksPerSecond);
  _initTimeHash =
      utils::JenkinsOneAtTimeCalculator::GetHashCode(engine::TheDevice().deviceId + std::to_string(ticks));
}

double GameStateReporter::sessionTimeMs() const {
  // The lower limit matters if the device's clock is set back during a session: the result is then
  // 0, not negative.
  return _sessionStartTime ? std::max((TheClock().utcNow() - *_sessionStartTime) * 1000, 0.0) : 0;
}

void GameStateReporter::SetGameState(GameState state, const GameStateArgs& args) {
  _lastGameState = state;
  std::string name = NameOf(state);
  CustomLog::LogWarning("GameState : " + name);
  engine::TheCrashReporter().Log(name);
  RovlogHelper::AddConnectionStep(name);
  if (state == GameState::reconnect) EndSession();
  // Relies on the order of GameState. In a continued attempt, states up to login_started send no
  // event. The first later one, such as update_requested, clears the flag before the check below,
  // so its own event is sent.
  if (state > GameState::login_started) _isContinued = false;
  if (!_isContinued) SendEvent(state, args);
  // An error in the statistics must not keep the player out of the game.
  CatchAndLog("the additional events of a game state", [&] { OnStateSent(state, args); });
}

void GameStateReporter::EndSession() {
  // Must be read before the reset, after which the session time is 0.
  double time = sessionTimeMs();
  _sessionStartTime.reset();
  Tell(_ioc, &FirebaseAnalyticsService::MarkSessionEnd, time);
}

void GameStateReporter::SendEvent(GameState state, const GameStateArgs& args) const {
  std::optional<TavrekStatEvent> type = EventOf(state);
  if (!type) return;
  BrambleStatEventWrapper event = StatHelper::CreateStandardEvent(*type);
  if (state != GameState::app_started) event.SetInitKey(_initTimeHash);
  if (state == GameState::login_failed)
    event.SetStringPD("error_code", args.error).SetString("error_message", args.errorPlace);
  // The clock started when the sync was requested, so this is the wait for the answer. Longer
  // waits are cut off: 70,000 ms is sent as 65,535.
  if (state == GameState::game_sync_received)
    event.SetUInt("response_time_ms", int32_t(std::min(sessionTimeMs(), 65535.0)));
  event.Send(state == GameState::game_sync_completed ? AnalyticRichData::DefaultWithSessionData
                                                     : AnalyticRichData::Default);
}

// Also runs when no event was sent, so the user id and the session clock stay right in a continued
// attempt.
void GameStateReporter::OnStateSent(GameState state, const GameStateArgs& args) {
  switch (state) {
    case GameState::app_started:
      if (!_isContinued) SendIdfaModeAndDelay(args.delayMs);
      _splash.ResetUserId();
      break;
    case GameState::reconnect:
      // A soft reconnect skips the login, so the id on the splash screen stays.
      if (args.isHard) _splash.ResetUserId();
      break;
    case GameState::update_requested:
      GameEvents().SendAppUpdateRequest(_initTimeHash);
      break;
    case GameState::login_success:
      _splash.UpdateUserId(std::to_string(_kinsway.userId()));
      break;
    case GameState::game_sync_started:
      _sessionStartTime = TheClock().utcNow();
      Tell(_ioc, &FirebaseAnalyticsService::MarkSessionStart);
      break;
    case GameState::game_sync_completed:
      SendPushPermissionStatus();
      SendPushFlowStatEvents();
      break;
    default:
      break;
  }
}

// ---- additional events for some states

void GameStateReporter::SendIdfaModeAndDelay(int64_t delayMs) const {
  if (auto permission = _ioc.TryGetClass<external::IUniqueAdsIDPermissionBridge>()) {
    external::PermissionStatus status = permission->GetAuthorizationTrackingStatus();
    CustomLog::Log(Format("idfa status: {0}", status));
    // Any other status is only logged. The delay below is sent in every case, even without the
    // permission service.
    if (status == external::PermissionStatus::AUTHORIZED || status == external::PermissionStatus::DENIED)
      GameEvents().SendIdfaModeSet(NameOf(status));
  }
  CustomLog::Log(Format("idfa delay: {0}", delayMs));
  GameEvents().SendIdfaDelay(delayMs);
}

void GameStateReporter::SendPushPermissionStatus() const {
  Ref<INativeBindingsBridge> device = _ioc.TryGetClass<INativeBindingsBridge>();
  if (!device) return;
  using Status = GameEventsStatFlow::PushPermissionStatus;
  NativeNotificationPermissionState permission = device->HasNotificationsPermission();
  CustomLog::Log(Format("Sending push permission status: {0}", permission));
  switch (permission) {
    case NativeNotificationPermissionState::Granted:
      return GameEvents().SendPushPermissionStatus(Status::granted);
    case NativeNotificationPermissionState::NotGranted:
      return GameEvents().SendPushPermissionStatus(Status::denied);
    case NativeNotificationPermissionState::Unknown:
      return GameEvents().SendPushPermissionStatus(Status::not_set);
  }
}

// Runs after each completed sync. Each kind has its own set of ids, so one notification can be
// reported once as scheduled, once as shown and once as opened.
void GameStateReporter::SendPushFlowStatEvents() {
  auto notifications = _ioc.TryGetClass<external::IMobileNotificationsBridge>();
  if (!notifications) return;
  const PushFlow& flow = StatHelper::GetCustomFlow<PushFlow>();
  std::vector<engine::LocalNotification> scheduled = notifications->GetAllScheduledNotifications(),
                                         shown = notifications->GetNotificationsWasShownToUser();
  // The device returns all notifications since the program's start. Removes those that were already reported.
  auto isToldIn = [](std::set<int>& told) {
    // Inserting marks the id as reported, and fails if it is already there. With 3 in the set, the
    // ids 3, 5, 5 shrink to a single 5. The set is captured by reference, since a copy would
    // forget the ids before the next sync.
    return [&told](const engine::LocalNotification& push) { return !told.insert(push.id).second; };
  };
  std::erase_if(scheduled, isToldIn(_scheduledNotes));
  std::erase_if(shown, isToldIn(_shownNotes));
  if (!scheduled.empty())
    CustomLog::Log(Format("Sending schedule push event (count: {0})", scheduled.size()));
  for (const engine::LocalNotification& push : scheduled) flow.SendSchedule(push);
  if (!shown.empty()) CustomLog::Log(Format("Sending show push event (count: {0})", shown.size()));
  for (const engine::LocalNotification& push : shown) flow.SendShow(push);
  // The same opening notification may be returned again after a later sync, so its id is checked
  // too. Testing `push` first keeps an empty result from being read.
  if (std::optional<engine::LocalNotification> push = notifications->GetOpenAppNotification();
      push && _openedNotes.insert(push->id).second) {
    CustomLog::Log("Sending app_open push event");
    flow.SendAppOpen(*push);
  }
}

}  // namespace core
