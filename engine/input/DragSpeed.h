#pragma once

#include <algorithm>
#include <vector>

#include "libs/base/Clock.h"

namespace engine {

// How fast a finger has lately dragged something: the thing glides on at that speed when the finger lets go.
// One frame's step wouldn't do: the last is often only a part of one.
template <class Way>
class DragSpeed {
 public:
  // How far it went in this frame.
  void Add(const Way& step) {
    const Clock& clock = TheClock();
    std::erase_if(_steps, [&](const Step& old) { return !IsRecent(old); });
    _steps.push_back({step, clock.unscaledTime(), clock.unscaledDeltaTime()});
  }
  Way perSecond() const {
    auto first = std::ranges::find_if(_steps, IsRecent);
    if (first == _steps.end()) return Way();
    Way way = Way();
    for (auto step = first; step != _steps.end(); ++step) way += step->way;
    // The frame in which the finger is lifted doesn't count as rest.
    const Clock& clock = TheClock();
    double end = std::max(_steps.back().time, clock.unscaledTime() - clock.unscaledDeltaTime());
    return way * float(1 / (end - first->time + first->seconds));
  }
  Way perFrame() const { return perSecond() * TheClock().unscaledDeltaTime(); }

 private:
  static constexpr double Memory = 0.1;  // seconds

  struct Step {
    Way way;
    double time;  // at its end
    float seconds;
  };
  static bool IsRecent(const Step& step) { return step.time > TheClock().unscaledTime() - Memory; }

  std::vector<Step> _steps;
};

}  // namespace engine
