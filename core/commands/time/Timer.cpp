/*
 * Keeps a timer's remaining time and progress, and formats and parses times. Measure computes both
 * values from the start, the end and a given time; Tell passes the progress to the two events. The
 * values don't move by themselves: after construction they change through SetProgress,
 * CompleteProgress, UpdateStartTime or UpdateExpireTime.
 */
#include "core/commands/time/Timer.h"

#include <algorithm>

#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {

Timer::Timer(std::string name, double startedTime, double expiredTime, Action callBack,
             Ref<IServerTimeModel> serverTime, bool checkServer)
    : name(std::move(name)),
      CallBack(std::move(callBack)),
      CheckServer(checkServer),
      StartedTime(startedTime),
      ExpiredTime(expiredTime),
      _serverTime(std::move(serverTime)) {
  double now = _serverTime->GetTime();
  if (StartedTime == 0) StartedTime = now;
  Measure(now);
}

// From 100 to 200, a current time of 150 gives 50 s left and progress 0.5; at 250 it gives -50 s
// and 1. Without a positive length there is nothing to divide by, so progress is 0 before the end
// and 1 from then on.
void Timer::Measure(double currentTime) {
  _duration = ExpiredTime - currentTime;
  double length = startDuration();
  if (length > 0)
    _progress = float(std::min((currentTime - StartedTime) / length, 1.0));
  else
    _progress = _duration > 0 ? 0.f : 1.f;
}

void Timer::Tell() {
  onProgressCallback.Raise(_progress);
  onProgressCallbackWithTimer.Raise(_progress, *this);
}

void Timer::SetProgress(double currentTime) {
  Measure(currentTime);
  Tell();
}

// Leaves _duration at its last measured value.
void Timer::CompleteProgress() {
  _progress = 1;
  Tell();
}

void Timer::UpdateExpireTime(double expireTime) { UpdateStartTime(StartedTime, expireTime); }
// The old length is computed before StartedTime changes, so it is preserved.
void Timer::UpdateStartTime(double startTime) { UpdateStartTime(startTime, startTime + startDuration()); }
void Timer::UpdateStartTime(double startTime, double endTime) {
  StartedTime = startTime;
  ExpiredTime = endTime;
  SetProgress(_serverTime->GetTime());
}

void Timer::Clear() {
  _isDead = true;
  onProgressCallback.Clear();
  onProgressCallbackWithTimer.Clear();
}

void Timer::Log() const {
  CustomLog::LogWarning("Timer name: " + name);
  CustomLog::LogWarning(Format("Timer duration: {0}", _duration));
  CustomLog::LogWarning(Format("Timer start: {0}", StartedTime));
  CustomLog::LogWarning(Format("Timer expire: {0}", ExpiredTime));
}

std::string TimeFormat(const Timer& timer) {
  int64_t seconds = ToInt64(timer.duration());
  return Format("{0:d2}:{1:d2}:{2:d2}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

// "1h30min" gives 3600 + 1800 = 5400. "30min1h" gives 0, because the search starts after the last
// unit found, and so does "10", which has no unit.
double ParseRawTime(std::string_view text) {
  struct Unit {
    std::string_view name;
    double seconds;
  };
  static constexpr Unit units[] = {{"m", 2'592'000}, {"d", 86'400}, {"h", 3'600}, {"min", 60}, {"s", 1}};
  double sum = 0;
  const Unit* next = std::begin(units);  // each may occur once, in this order
  while (!text.empty()) {
    size_t digits = std::min(text.find_first_not_of("0123456789"), text.size());
    std::string_view name = text.substr(digits, text.find_first_of("0123456789", digits) - digits);
    const Unit* unit =
        std::find_if(next, std::end(units), [&](const Unit& unit) { return unit.name == name; });
    if (digits == 0 || unit == std::end(units)) return 0;
    sum += ParseNumber<double>(text.substr(0, digits)).value_or(0) * unit->seconds;
    text.remove_prefix(digits + name.size());
    next = unit + 1;
  }
  return sum;
}

}  // namespace commands
