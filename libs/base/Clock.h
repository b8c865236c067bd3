#pragma once

#include <cstdint>
#include <string>

#include "libs/base/Namespaces.h"

namespace base {

// A moment on a calendar, in some zone.
struct DateTime {
  int year = 1970, month = 1, day = 1;
  int hour = 0, minute = 0, second = 0, millisecond = 0;
  int weekday = 4;    // 0 is Sunday
  int utcOffset = 0;  // seconds east of Greenwich

  static DateTime FromUnix(double seconds, int utcOffset = 0);
  double ToUnix() const;
  // Fills a pattern of letters: yyyy MM dd HH mm ss fff. All other characters stay as they are.
  std::string ToText(std::string_view pattern) const;
  bool operator==(const DateTime&) const = default;
};

// The game reads the time only here. Times are in seconds.
class Clock {
 public:
  // The time of the current frame; it stands still while the frame runs.
  double time() const { return _time; }  // game time, scaled
  float deltaTime() const { return _deltaTime; }
  double unscaledTime() const { return _unscaledTime; }
  float unscaledDeltaTime() const { return _unscaledDeltaTime; }
  int64_t frame() const { return _frame; }
  float timeScale() const { return _timeScale; }
  void SetTimeScale(float scale) { _timeScale = scale < 0 ? 0 : scale; }

  // The time at the moment of the call, which moves on within a frame.
  double realTime() const;  // since the start, never backwards, not scaled
  double utcNow() const;    // Unix time with fractions
  DateTime localNow() const;
  int utcOffset() const;

  // Begins the next frame. The main loop alone calls it.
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

// The clock of this run.
Clock& TheClock();

}  // namespace base
