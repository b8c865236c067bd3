// Measures how much longer a frame of the shop takes with the HUD, while nothing in the HUD changes.
#include <algorithm>
#include <cstdio>
#include <vector>

#include "bench/Timing.h"
#include "demo/tour/Tour.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/drawing/DrawingList.h"

using namespace demo;

int main() {
  Tour tour({.name = "hud"});
  tour.Play("as veteran \n wait 3 \n expect mainPanel/soft");
  Ref<SceneObject> hud = SceneObject::FindByName("GlobalCanvasView");

  // The HUD is switched on or off every 20 frames, so that a busier shop slows both measurements equally.
  std::vector<double> times[2];
  for (int i = 0; i < 2000; ++i) {
    bool isShown = i / 20 % 2;
    hud->SetActive(isShown);
    Stopwatch watch;
    TheFrameLoop().Step(0.001);
    DrawCanvases();
    times[isShown].push_back(watch.milliseconds());
  }
  for (std::vector<double>& all : times) std::ranges::sort(all);
  std::printf("the idle HUD costs %.3f ms (aim: below 0.1) of a frame of %.3f ms\n",
              times[1][500] - times[0][500], times[1][500]);
}
