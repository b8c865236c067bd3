#pragma once

#include "bench/Timing.h"
#include "demo/tour/Tour.h"
#include "engine/scene/FrameLoop.h"

// Plays the steps. Returns how many milliseconds the client worked in each frame, the shortest time first.
// This doesn't include the work of the fake servers.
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
