// The town as a program of its own: demo-town [port]. It says its address and runs until it is killed.
#include <chrono>
#include <cstdio>
#include <exception>
#include <thread>

#include "demo/Town.h"
#include "libs/base/Clock.h"
#include "libs/base/ProgramFolder.h"
#include "libs/base/Text.h"
#include "libs/utils/ITickProvider.h"

namespace {

[[noreturn]] void Run(int port) {
  utils::SimpleTickProvider ticks;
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

}  // namespace

int main(int argc, char** argv) {
  base::EnterProgramFolder();
  try {
    Run(argc > 1 ? base::ParseNumber<int>(argv[1]).value_or(0) : 0);
  } catch (const std::exception& error) {  // the port is taken, say
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
