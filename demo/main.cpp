// The town as a program of its own: demo-town [port]. It says its address and runs until it is killed.
#include <chrono>
#include <cstdio>
#include <thread>

#include "demo/Town.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/utils/ITickProvider.h"

int main(int argc, char** argv) {
  utils::SimpleTickProvider ticks;
  int port = argc > 1 ? base::ParseNumber<int>(argv[1]).value_or(0) : 0;
  demo::Town town(ticks, {.port = port});
  std::printf("The town is at %s\n", town.address().c_str());
  std::fflush(stdout);
  for (;;) {
    base::TheClock().NextFrame();
    base::MainThread::RunPosted();
    ticks.Update();
    std::this_thread::sleep_for(std::chrono::milliseconds(4));
  }
}
