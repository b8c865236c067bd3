/*
 * Estimates the server's current time between its answers and measures the connection's delay. An
 * answer stores a pair of server time and device second; GetTime adds the device seconds that have
 * passed since then and keeps the result until _nowTime is reset, as TickTack does at each call.
 * TickTack also sends time requests and pings, but only while the dispatcher reports a completed
 * sync. OnPreConnect discards the state of the old connection.
 */
#include "core/commands/time/ServerTimeModel.h"

#include <cmath>

#include "core/application/IApplicationStatusService.h"
#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/session/SessionCommands.h"
#include "core/commands/time/TimeCommands.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/statistics/GameEventsStatFlow.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {
namespace {

// These times are in seconds.
constexpr double MAX_TIME_PING_PONG_INTERVAL = 5;  // slower answers are too inaccurate
constexpr double PING_INTERVAL = 5;
constexpr double TIME_REQUEST_INTERVAL = 30;
constexpr float SHORT_PAUSE = 30;  // after a longer pause the client reconnects
constexpr double CALENDAR_LEAP = 2;

// Changes only when somebody sets the device's clock, or when the device sleeps.
double CalendarOffset() { return TheClock().utcNow() - TheClock().realTime(); }

}  // namespace

// The stored pair starts as 0 and 0, so before the first answer GetTime returns the device's own
// second. IsInit tells whether a server time has arrived on this connection.
ServerTimeModel::ServerTimeModel(IRKCommandDispatcher& dispatcher, core::IHomeThreadHelper& homeThread,
                                 core::IApplicationStatusService& application,
                                 core::LazyInjection<IRKCommandServer> server)
    : _dispatcher(dispatcher),
      _server(server),
      _calendarOffset(CalendarOffset()),
      _timeRequestTime(TheClock().realTime()),
      _nextPingTime(TheClock().realTime()) {
  application.OnApplicationPauseEvent.Add(this, &ServerTimeModel::OnPause);
  homeThread.OnTick.Add(this, &ServerTimeModel::TickTack);
  dispatcher.onPreConnect.Add(this, &ServerTimeModel::OnPreConnect);
  dispatcher.onSyncReady.Add(this, &ServerTimeModel::OnSyncCompleted);
}

void ServerTimeModel::BindHandlers(Handlers& on) {
  on(&ServerTimeModel::OnSyncServerTime);
  on(&ServerTimeModel::OnPong);
}

// A changed offset is added to _leaps and subtracted from the clock. If the clock is set 3600 s
// ahead, utcNow grows by 3600 and so does _leaps, and the result runs on without a jump.
// _calendarOffset takes the new value, so each jump counts once.
double ServerTimeModel::ClientSecond() {
  if (double leap = CalendarOffset() - _calendarOffset; std::abs(leap) >= CALENDAR_LEAP) {
    _calendarOffset += leap;
    _leaps += std::round(leap);
    _hasLeapt = true;
  }
  return std::floor(TheClock().utcNow()) - _leaps;
}

double ServerTimeModel::GetTime() {
  if (!_nowTime) _nowTime = _lastServerTime + (ClientSecond() - _lastClientTime);
  return *_nowTime;
}

// Restarts the round-trip measurement here, because TickTack requests no time until an answer has
// set _timeReady. Callbacks from WhenHeard that still wait are dropped without being called.
void ServerTimeModel::OnPreConnect() {
  _timeRequestTime = TheClock().realTime();
  _timeReady = false;
  _pingReady = false;
  _nowTime.reset();
  _pingTimeBuffer.Clear();
  _unheard.clear();
}

void ServerTimeModel::OnSyncCompleted() {
  _pingReady = true;
  _nextPingTime += 1;
}

void ServerTimeModel::OnPause(bool paused, float seconds) {
  _nowTime.reset();
  if (paused)
    _pingTimeBuffer.Clear();
  else if (seconds <= SHORT_PAUSE && _dispatcher.syncComplete())
    RequestServerTime();
}

void ServerTimeModel::TickTack() {
  _nowTime.reset();
  if (!_dispatcher.syncComplete()) return;
  double now = TheClock().realTime();
  GetTime();  // also detects a jump of the device's clock
  if (_timeReady && (_hasLeapt || now - _timeRequestTime > TIME_REQUEST_INTERVAL)) RequestServerTime();
  if (_pingReady && now > _nextPingTime) SendPing(now);
}

// ---- the server's time

void ServerTimeModel::RequestServerTime() {
  _hasLeapt = false;
  _timeRequestTime = TheClock().realTime();
  _server->SendCommandToServer(RKGameGetSyncTimeCommand());
}

void ServerTimeModel::OnSyncServerTime(const RKGameSyncTimeCommand& command) {
  _nowTime.reset();
  if (command.srv_time <= 0) throw FormatError("The server's answer has no time");
  double roundTrip = TheClock().realTime() - _timeRequestTime;
  CustomLog::Log(Format("Sync: server time = {0}, clientTime = {1} delta {2}, ping_pong time {3}",
                        command.srv_time, GetTime(), _lastClientTime - _lastServerTime, roundTrip));
  // A slow answer triggers a new request, but it is still used if this connection has no time yet,
  // so IsInit becomes true.
  if (roundTrip > MAX_TIME_PING_PONG_INTERVAL) {
    CustomLog::LogWarning(Format("PingPong time {0} is too big,  requesting another time stamp", roundTrip));
    RequestServerTime();
    if (_timeReady) return;  // an earlier answer's time stays in use
  }
  _lastServerTime = command.srv_time;
  _lastClientTime = ClientSecond();
  _timeReady = true;
  // The log above has cached a time from the old pair.
  _nowTime.reset();
}

// ---- pings

uint32_t ServerTimeModel::SendPing(double now) {
  _nextPingTime = now + PING_INTERVAL;
  const uint32_t key = _pingTimeBuffer.Ping(now);
  _server->SendCommandToServer(RKPingCommand{.key = key});
  return key;
}

// This ping also moves the next regular one to 5 s from now.
void ServerTimeModel::WhenHeard(Delegate<> then) {
  _unheard[SendPing(TheClock().realTime())] = std::move(then);
}

void ServerTimeModel::OnPong(const RKPongCommand& command) {
  _lastRawPing = _pingTimeBuffer.Pong(command.key, TheClock().realTime());
  if (_lastRawPing >= 0)  // -1: forgotten, for example because of a pause
    core::StatHelper::GetCustomFlow<core::GameEventsStatFlow>().SendPing(uint32_t(_lastRawPing));
  // The entry leaves the map before the call, so the callback runs once. It runs even if a pause
  // has cleared the ping's time.
  if (auto heard = _unheard.extract(command.key)) heard.mapped()();
}

}  // namespace commands
