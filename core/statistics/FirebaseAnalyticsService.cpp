/*
 * Adds up the played time over all sessions in the device's preferences and reports once when it
 * reaches 15 minutes. MarkSessionStart loads the saved total, then either reports at once or
 * subscribes to ticks and pauses. While subscribed, OnTick compares the total with the limit every
 * two minutes, and the pause handler collects the time to subtract. MarkSessionEnd unsubscribes
 * and saves the new total. The end of the tutorial is reported separately, through a listener on
 * the player's markers. Played time is in milliseconds, but the clock's values are in seconds.
 */
#include "core/statistics/FirebaseAnalyticsService.h"

#include <algorithm>
#include <utility>

#include "core/application/IApplicationStatusService.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/start/IGameController.h"
#include "core/statistics/IStatSources.h"
#include "engine/device/Preferences.h"
#include "game/player/markers/IPlayerMarkerService.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

namespace {

constexpr std::string_view OverallTimeKey = "OverallTimeKey_FirebaseAnalyticsService";
constexpr std::string_view LogEngagedPlayerEventKey = "LogEngagedPlayerEvent_Sended";
constexpr double _15_min = 900'000;  // milliseconds
constexpr double _2_min = 120;       // seconds

// Cuts off fractions of a second. For example, 3,725,000 ms are 3725 s, which gives 1 hour, 62 %
// 60 = 2 minutes and 5 seconds.
void LogTime(std::string_view what, double overall_ms) {
  int64_t seconds = int64_t(overall_ms / 1000);
  CustomLog::Log(Format("{0} overallTime:: {1:d2}:{2:d2}:{3:d2}", what, seconds / 3600, seconds / 60 % 60,
                        seconds % 60));
}

void SaveOverallTime(double overall_ms) {
  engine::ThePreferences().SetFloat(OverallTimeKey, float(overall_ms));
  engine::ThePreferences().Save();
}

}  // namespace

FirebaseAnalyticsService::FirebaseAnalyticsService(IHomeThreadHelper& homeThread,
                                                   Ref<IApplicationStatusService> application,
                                                   LazyInjection<IGameController> session,
                                                   LazyInjection<player::IPlayerMarkerService> markers,
                                                   LazyInjection<IPlayTimeReport> report)
    : _homeThread(homeThread),
      _application(application),
      _session(session),
      _markers(markers),
      _report(report) {}

// ---- a session

void FirebaseAnalyticsService::MarkSessionStart() {
  _isInSession = true;
  _pauseAccumulator_ms = 0;
  _pauseBegan.reset();
  _overallTimeBeforeCurrentSession = engine::ThePreferences().GetFloat(OverallTimeKey);
  LogTime("MarkSessionStart", _overallTimeBeforeCurrentSession);
  // With the limit already reached there is nothing left to measure, so this session subscribes to
  // nothing. The call still matters: it sends the report if an earlier session couldn't.
  if (_overallTimeBeforeCurrentSession >= _15_min) {
    SendLogEngagedPlayerEventOnce();
    return;
  }
  // The first check comes two minutes into the session, so the report can be late. With 14 minutes
  // saved and no pauses, it is sent at about 16 minutes.
  _nextCheck = TheClock().realTime() + _2_min;
  _homeThread.OnTick.Add(this, &FirebaseAnalyticsService::OnTick);
  if (_application)
    _application->OnApplicationPauseEvent.Add(this, &FirebaseAnalyticsService::OnApplicationPauseEvent);
}

void FirebaseAnalyticsService::MarkSessionEnd(double sessionTime_ms) {
  // Clears the flag while testing it, so a second call for the same session neither counts nor
  // saves again.
  if (!std::exchange(_isInSession, false)) return;
  StopCounting();
  // After a long pause, the game may reconnect before OnApplicationPauseEvent reports the end of the pause.
  if (_pauseBegan) _pauseAccumulator_ms += (TheClock().utcNow() - *_pauseBegan) * 1000;
  double overall = GetOverallTime(sessionTime_ms);
  LogTime("MarkSessionEnd", overall);
  SaveOverallTime(overall);
}

// Also runs at the end of sessions that never subscribed or have already stopped, so Remove can
// meet handlers that aren't registered.
void FirebaseAnalyticsService::StopCounting() {
  _homeThread.OnTick.Remove(this, &FirebaseAnalyticsService::OnTick);
  if (_application)
    _application->OnApplicationPauseEvent.Remove(this, &FirebaseAnalyticsService::OnApplicationPauseEvent);
}

// Subtracts the pauses from the session and adds the total from before it. With 600,000 ms in the
// session, 200,000 ms of pauses and 300,000 ms from before, the result is 700,000 ms. The limit at
// 0 keeps the result from falling below the earlier total if the pauses exceed the session's time.
double FirebaseAnalyticsService::GetOverallTime(double sessionTime_ms) const {
  return std::max(sessionTime_ms - _pauseAccumulator_ms, 0.0) + _overallTimeBeforeCurrentSession;
}
double FirebaseAnalyticsService::GetOverallTime() const {
  // Without a game controller the session counts as 0 ms, so the result is the total from before
  // the session.
  Ref<IGameController> session = _session.instance();
  return GetOverallTime(session ? session->sessionTimeMs() : 0);
}

void FirebaseAnalyticsService::OnTick() {
  if (TheClock().realTime() < _nextCheck) return;
  _nextCheck = TheClock().realTime() + _2_min;
  double overall = GetOverallTime();
  LogTime("current", overall);
  if (overall < _15_min) return;
  // Stops before reporting, because later ticks have nothing more to find in this session.
  StopCounting();
  SendLogEngagedPlayerEventOnce();
}

void FirebaseAnalyticsService::OnApplicationPauseEvent(bool goingToPause, float pauseTime_s) {
  if (goingToPause) {  // saves the time now, because the device may end the game during the pause
    _pauseBegan = TheClock().utcNow();
    LogTime("goingToPause", GetOverallTime());
    // Doesn't change _overallTimeBeforeCurrentSession. Later saves are again computed from the
    // start of the session and replace this value, so no time is counted twice.
    SaveOverallTime(GetOverallTime());
  } else {
    _pauseBegan.reset();
    _pauseAccumulator_ms += pauseTime_s * 1000;
    LogTime("returnFromPause", GetOverallTime());
  }
}

// ---- reports

void FirebaseAnalyticsService::SendLogEngagedPlayerEventOnce() {
  engine::Preferences& preferences = engine::ThePreferences();
  if (preferences.GetInt(LogEngagedPlayerEventKey) != 0) {
    CustomLog::Log("Skip LogEngagedPlayerEvent - already send");
    return;
  }
  Ref<IPlayTimeReport> report = _report.instance();
  // Returns without setting the flag, so a later session that starts above the limit tries again.
  if (!report) return;
  report->LogEngagedPlayerEvent();
  CustomLog::Log("Send LogEngagedPlayerEvent");
  preferences.SetInt(LogEngagedPlayerEventKey, 1);
}

void FirebaseAnalyticsService::SubscribeOnMarkers() {
  if (Ref<player::IPlayerMarkerService> markers = _markers.instance())
    markers->onNewMarkerAdded.AddListener(this, &FirebaseAnalyticsService::OnNewMarker);
}

void FirebaseAnalyticsService::OnNewMarker(const std::string& markerName) {
  if (markerName != "tutorial_ended") return;
  // Stops listening before the report, so further markers don't reach this method until
  // SubscribeOnMarkers is called again.
  if (Ref<player::IPlayerMarkerService> markers = _markers.instance())
    markers->onNewMarkerAdded.RemoveListener(this, &FirebaseAnalyticsService::OnNewMarker);
  if (Ref<IPlayTimeReport> report = _report.instance()) report->LogTutorCompleteEvent();
}

}  // namespace core
