#include "libs/base/Clock.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>

#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace base {

DateTime DateTime::FromUnix(double seconds, int utcOffset) {
  using namespace std::chrono;
  double limited = std::clamp(std::isnan(seconds) ? 0 : seconds, -6e10, 2.5e11);  // years 68 to 9892
  auto millis = int64_t(std::floor(limited * 1000 + 0.5)) + int64_t(utcOffset) * 1000;
  int64_t dayCount = std::floor(double(millis) / 86'400'000);
  int64_t rest = millis - dayCount * 86'400'000;
  year_month_day date{sys_days{days{dayCount}}};
  DateTime result;
  result.year = int(date.year());
  result.month = int(unsigned(date.month()));
  result.day = int(unsigned(date.day()));
  result.hour = int(rest / 3'600'000);
  result.minute = int(rest / 60'000 % 60);
  result.second = int(rest / 1000 % 60);
  result.millisecond = int(rest % 1000);
  result.weekday = int(std::chrono::weekday(sys_days{days{dayCount}}).c_encoding());
  result.utcOffset = utcOffset;
  return result;
}

double DateTime::ToUnix() const {
  using namespace std::chrono;
  sys_days date =
      std::chrono::year(year) / std::chrono::month(unsigned(month)) / std::chrono::day(unsigned(day));
  return double(date.time_since_epoch().count()) * 86400 + hour * 3600 + minute * 60 + second +
         millisecond / 1000.0 - utcOffset;
}

std::string DateTime::ToText(std::string_view pattern) const {
  std::string text;
  for (size_t i = 0; i < pattern.size();) {
    char letter = pattern[i];
    size_t end = std::min(pattern.find_first_not_of(letter, i), pattern.size());
    int value = letter == 'y'   ? year
                : letter == 'M' ? month
                : letter == 'd' ? day
                : letter == 'H' ? hour
                : letter == 'm' ? minute
                : letter == 's' ? second
                : letter == 'f' ? millisecond
                                : -1;
    if (value < 0)
      text += pattern.substr(i, end - i);
    else
      text +=
          Format("{0:D" + std::to_string(end - i) + "}", letter == 'y' && end - i == 2 ? value % 100 : value);
    i = end;
  }
  return text;
}

double Clock::MachineTime() {
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

double Clock::realTime() const { return _byHand ? _handMoved : MachineTime() - _start; }

double Clock::utcNow() const {
  if (_byHand) return _handUtc + _handMoved;
  return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

int Clock::utcOffset() const {
  if (_byHand) return _handOffset;
  std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  return int(local.tm_gmtoff);
}

DateTime Clock::localNow() const { return DateTime::FromUnix(utcNow(), utcOffset()); }

void Clock::NextFrame() {
  double real = realTime();
  _unscaledDeltaTime = float(std::max(0.0, real - _lastReal));
  // Between two frames, the game's time moves by a third of a second at most. So the game doesn't jump after
  // a break in the background. Tests may make longer steps.
  _deltaTime = (_byHand ? _unscaledDeltaTime : std::min(_unscaledDeltaTime, 1 / 3.0f)) * _timeScale;
  _lastReal = real;
  _unscaledTime += _unscaledDeltaTime;
  _time += _deltaTime;
  ++_frame;
}

void Clock::SetByHand(double utc, int utcOffset) {
  if (!_byHand) {
    _handMoved = 0;
    _lastReal = 0;
  }
  _byHand = true;
  _handUtc = utc - _handMoved;
  _handOffset = utcOffset;
}

Clock& TheClock() { return ResettableSingleton<Clock>(); }

}  // namespace base
