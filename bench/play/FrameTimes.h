#pragma once

#include "bench/Timing.h"
#include "demo/tour/Tour.h"
#include "engine/scene/FrameLoop.h"

// The milliseconds of the client's frames while these steps are played, the shortest first. The fake servers'
// work comes after the layout, and isn't counted.
inline std::vector<double> FrameTimes(demo::Tour& tour, std::string_view steps) {
  using namespace engine;
  std::vector<double> times;
  Stopwatch watch;
  Subscription begin = TheFrameLoop().at(FramePhase::input).Add([&] { watch.Restart(); });
  Subscription end =
      TheFrameLoop().at(FramePhase::layout).Add([&] { times.push_back(watch.milliseconds()); });
  tour.Play(steps);
  std::ranges::sort(times);
  return times;
}
