#pragma once

#include <algorithm>
#include <vector>

#include "libs/base/Clock.h"

namespace engine {

// Measures the speed at which a finger drags an object, so that the object can glide on after the finger is
// lifted. The speed is an average over several frames, because the finger often moves during only a part of
// the last frame.
template <class Way>
class DragSpeed {
 public:
  // Adds the distance dragged in this frame.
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
    // Leaves out the frame in which the finger is lifted, because Add isn't called in it.
    const Clock& clock = TheClock();
    double end = std::max(_steps.back().time, clock.unscaledTime() - clock.unscaledDeltaTime());
    return way * float(1 / (end - first->time + first->seconds));
  }
  Way perFrame() const { return perSecond() * TheClock().unscaledDeltaTime(); }

 private:
  static constexpr double Memory = 0.1;  // seconds; older steps are ignored

  struct Step {
    Way way;
    double time;  // when the step ended
    float seconds;
  };
  static bool IsRecent(const Step& step) { return step.time > TheClock().unscaledTime() - Memory; }

  std::vector<Step> _steps;
};

}  // namespace engine
