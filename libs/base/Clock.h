#pragma once

#include <cstdint>
#include <string>

#include "libs/base/Namespaces.h"

namespace base {

// A date and time, in the time zone of `utcOffset`.
struct DateTime {
  int year = 1970, month = 1, day = 1;
  int hour = 0, minute = 0, second = 0, millisecond = 0;
  int weekday = 4;    // 0 is Sunday
  int utcOffset = 0;  // seconds ahead of UTC

  static DateTime FromUnix(double seconds, int utcOffset = 0);
  double ToUnix() const;
  // Replaces the letters yyyy MM dd HH mm ss fff in `pattern` by this date and time. Other characters are
  // copied.
  std::string ToText(std::string_view pattern) const;
  bool operator==(const DateTime&) const = default;
};

// The game's clock. All times are in seconds.
class Clock {
 public:
  // These values change only when a new frame begins.
  double time() const { return _time; }  // game time: `timeScale` makes it faster or slower
  float deltaTime() const { return _deltaTime; }
  double unscaledTime() const { return _unscaledTime; }
  float unscaledDeltaTime() const { return _unscaledDeltaTime; }
  int64_t frame() const { return _frame; }
  float timeScale() const { return _timeScale; }
  void SetTimeScale(float scale) { _timeScale = scale < 0 ? 0 : scale; }

  // The time at the moment of the call: it also changes during a frame.
  double realTime() const;  // since this clock was made; never decreases, and ignores `timeScale`
  double utcNow() const;    // Unix time with fractions
  DateTime localNow() const;
  int utcOffset() const;

  // Begins the next frame. The main loop calls this.
  void NextFrame();

  // For tests: after SetByHand, time moves only with Advance.
  void SetByHand(double utc = 1'700'000'000, int utcOffset = 0);
  void Advance(double seconds) { _handMoved += seconds; }
  bool isByHand() const { return _byHand; }

 private:
  double _time = 0, _unscaledTime = 0, _lastReal = 0;
  float _deltaTime = 0, _unscaledDeltaTime = 0, _timeScale = 1;
  int64_t _frame = 0;
  double _start = MachineTime();
  bool _byHand = false;
  double _handUtc = 0, _handMoved = 0;
  int _handOffset = 0;

  static double MachineTime();
};

Clock& TheClock();

}  // namespace base
