#pragma once

#include <algorithm>
#include <cstdio>

#include "bench/Timing.h"
#include "demo/tour/Tour.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/drawing/DrawingList.h"

// Opens a window with cards several times, and prints how long the longest frame takes. Prints the first time
// separately, because it includes the painting of the window's letters and icons.
inline void MeasureOpening(demo::Tour& tour, const std::string& what, const std::string& card,
                           void (*open)()) {
  engine::DrawCanvases();  // paints the shop's letters and icons, which don't belong to the window
  std::vector<double> times;
  for (int i = 0; i < 11; ++i) {
    Stopwatch watch;
    open();
    double worst = 0;
    for (int frame = 0; frame < 6; ++frame) {  // the cards appear a few frames after the window
      engine::TheFrameLoop().Step(1.0 / 60);
      engine::DrawCanvases();
      worst = std::max(worst, watch.milliseconds());
      watch.Restart();
    }
    times.push_back(worst);
    tour.Play("expect " + card + " \n wait 0.5 \n key back \n wait 0.5");
  }
  double first = times.front();
  std::ranges::sort(times);
  std::printf("%s: the longest frame of opening takes %.1f ms, the first time %.1f ms (aim: below 16)\n",
              what.c_str(), times[times.size() / 2], first);
}
