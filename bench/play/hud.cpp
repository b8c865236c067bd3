// What the HUD adds to a frame of the shop in which nothing happens to it, the drawing list included.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

#include "demo/tour/Tour.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/drawing/DrawingList.h"

using namespace demo;

int main() {
  Tour tour({.name = "hud"});
  tour.Play("as veteran \n wait 3 \n expect mainPanel/soft");
  Ref<SceneObject> hud = SceneObject::FindByName("GlobalCanvasView");

  // In turns, for the shop gets busier meanwhile.
  std::vector<double> times[2];
  for (int i = 0; i < 2000; ++i) {
    bool isShown = i / 20 % 2;
    hud->SetActive(isShown);
    auto start = std::chrono::steady_clock::now();
    TheFrameLoop().Step(0.001);
    DrawCanvases();
    times[isShown].push_back(
        std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
  }
  for (std::vector<double>& all : times) std::ranges::sort(all);
  std::printf("the idle HUD costs %.3f ms (aim: below 0.1) of a frame of %.3f ms\n",
              times[1][500] - times[0][500], times[1][500]);
}
