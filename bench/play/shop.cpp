// Measures frames of the veteran's shop, including the drawing of 540 x 960 pixels, while ten customers walk.
#include <sys/resource.h>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <functional>
#include <vector>

#include "bench/Timing.h"
#include "demo/tour/Tour.h"
#include "engine/render/Camera.h"
#include "engine/render/FrameRenderer.h"
#include "engine/render/Texture.h"
#include "game/scene/camera/CameraManager.h"

using namespace demo;

namespace {

std::string Stroller(int ident) {
  return R"(say xclient.customers.spawn {"data": {"type": "buyer", "speed": 2200, "stamina": 999, "ident": )" +
         std::to_string(ident) + R"(, "target": {"item": {"filters": [{"subtype": ["bow"]}]}},
           "meta": {"customer": {"class": "scout_class_1", "level": 5, "max_tier": 5}}}})";
}

// Runs `change` before each frame and within its measured time, so that the cost of the change
// counts too.
void Measure(Tour& tour, const char* what, int aim, const std::function<void()>& change) {
  Ref<Texture> pixel = Texture::Create(1, 1);
  constexpr int frames = 200;
  std::vector<double> times;
  std::clock_t before = 0;
  // Five extra frames, -5 to -1, run first; their times are thrown away when i reaches 0, and 200
  // are left.
  for (int i = -5; i < frames; ++i) {  // the first frames compile the shaders
    // Both measurements start over together, so that the processor time covers the same 200 frames
    // as the list.
    if (i == 0) times.clear(), before = std::clock();
    Stopwatch watch;
    change();
    tour.client().Frame();
    TheFrameRenderer().Read({}, *pixel);  // waits until the frame is drawn
    times.push_back(watch.milliseconds());
  }
  // std::clock() adds up the time of all threads, so this can exceed the time that a frame takes.
  // For example, 3 seconds over 200 frames are 15 ms each.
  double work = 1000.0 * double(std::clock() - before) / CLOCKS_PER_SEC / frames;
  std::ranges::sort(times);
  std::printf("%s: %.1f ms of all cores a frame (aim: below %d); it takes %.1f ms, one in twenty over %.1f\n",
              what, work, aim, times[frames / 2], times[frames * 19 / 20]);
}

}  // namespace

int main() {
  Tour tour({.name = "shop", .client = {.shown = PlayedClient::Shown::atShots}});
  tour.Play("as veteran \n wait 1");
  for (int i = 1; i <= 10; ++i) tour.Play(Stroller(i) + "\n wait 0.5");

  TheFrameRenderer().skipsFrames = false;
  Measure(tour, "the camera rests", 25, [] {});
  Ref<Camera> camera = scene::CameraManager::instance()->MainCamera();
  // Runs in 205 frames, so the field of view grows by about 2.05 in all.
  Measure(tour, "the camera moves", 60, [&] { camera->SetFieldOfView(camera->fieldOfView() + 0.01f); });
  rusage use{};
  // On Linux ru_maxrss is the peak since the start of the process, in kilobytes, so it is read
  // last and divided by 1024.
  getrusage(RUSAGE_SELF, &use);
  std::printf("most memory at a time: %ld MB with the fake servers (aim: below 230)\n", use.ru_maxrss / 1024);
}
