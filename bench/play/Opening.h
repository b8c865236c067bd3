#pragma once

#include <algorithm>
#include <cstdio>

#include "bench/Timing.h"
#include "demo/tour/Tour.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/drawing/DrawingList.h"

// Opens a window of cards several times, and prints its longest frame, the drawing list included. Only the
// first opening also has to paint the window's letters and icons.
inline void MeasureOpening(demo::Tour& tour, const std::string& what, const std::string& card,
                           void (*open)()) {
  engine::DrawCanvases();  // the player has seen the shop before, so its letters and icons are painted
  std::vector<double> times;
  for (int i = 0; i < 11; ++i) {
    Stopwatch watch;
    open();
    double worst = 0;
    for (int frame = 0; frame < 6; ++frame) {  // the cards come a few frames later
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
