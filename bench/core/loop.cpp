// Measures a frame of the main loop with 10,000 ticking objects and 1,000 coroutines, and look-ups in a
// container of 200 services.
#include <cstdio>
#include <vector>

#include "bench/Timing.h"
#include "core/container/IoC.h"
#include "core/loop/HomeThread.h"
#include "core/loop/TickTackManager.h"

using namespace core;

namespace {

// Gives the measured work a visible result, which the exit code reads.
int64_t sum = 0;

struct Object : ITicktackable, Tracked {
  void TickTack() override { sum += step; }
  int step = 1;
};

// Never ends, and does one addition a frame, so the cost is that of resuming it.
Routine Step() {
  for (;;) {
    ++sum;
    co_yield NextFrame;
  }
}

// Each number makes a type of its own, and so a separate service.
template <int number>
struct Service {};

template <int... numbers>
void Register(IIoC& ioc, std::integer_sequence<int, numbers...>) {
  (ioc.Register<Service<numbers>, Service<numbers>>(), ...);
}

}  // namespace

int main() {
  HomeThread home;
  TickTackManager ticks;
  // Has its full size before the addresses are registered, since growing would move the objects.
  std::vector<Object> objects(10'000);
  for (Object& object : objects) ticks.Register(&object);
  for (int i = 0; i < 1'000; ++i) home.ExecuteCoroutine(Step());
  home.TickTack();
  double frame = MeanSeconds(2'000, [&] {
    home.TickTack();
    ticks.TickTack();
  });
  std::printf("10,000 ticks and 1,000 routines  %7.3f ms a frame\n", frame * 1e3);

  IoC ioc;
  Register(ioc, std::make_integer_sequence<int, 200>());
  // Asks for each service once before the measurement, to keep the cost of first requests out of
  // it.
  for (ServiceType type : ioc.registered()) ioc.GetClass(type);
  double lookUp = MeanSeconds(3'000'000, [&] { sum += ioc.GetClass<Service<100>>() != nullptr; });
  std::printf("look-up of a service             %7.1f ns\n", lookUp * 1e9);
  return sum == 0;
}
