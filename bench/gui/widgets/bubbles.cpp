// Measures 50 bubbles above moving objects. The objects pass each other, so the order of the bubbles changes.
#include <algorithm>
#include <cstdio>

#include "bench/Timing.h"
#include "libs/base/ProgramFolder.h"
#include "tests/support/TestBubbles.h"

using namespace gui;

int main() {
  EnterProgramFolder();
  TestBubbles game;
  std::vector<Ref<Transform>> things;
  for (int i = 0; i < 50; ++i) {
    things.push_back(game.ThingAt({500, 900}));
    // Each bubble is tied to the transform of its own object, so moving the object below is all it
    // takes to move the bubble.
    game.Add({.anchorTransform = things.back()});
  }
  game.Wait();

  std::vector<double> times;
  for (int frame = 0; frame < 2000; ++frame) {
    for (size_t i = 0; i < things.size(); ++i) {
      // Object i circles at i + 1 times the speed of the first: at frame 100, object 0 has turned
      // by 0.2 radians and object 4 by 1. The faster ones keep overtaking the slower.
      float angle = float(frame) * 0.002f * float(i + 1);
      things[i]->SetPosition({5 * std::sin(angle), 0, 5 * std::cos(angle)});
    }
    Stopwatch watch;
    // Raises this one phase by itself to time it alone. The complete step follows after the time
    // is taken.
    TheFrameLoop().at(FramePhase::portraits).Raise();
    times.push_back(watch.milliseconds());
    TheFrameLoop().Step();
  }
  std::ranges::sort(times);
  std::printf("50 bubbles are placed, scaled and stacked in %.3f ms a frame (aim: below 0.2)\n",
              times[times.size() / 2]);
}
