// The fake servers as a program of their own. It prints its address and runs until it is killed.
#include <chrono>
#include <cstdio>
#include <exception>
#include <thread>

#include "demo/FakeServers.h"
#include "engine/device/Device.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/ProgramFolder.h"
#include "libs/base/Text.h"
#include "libs/utils/ITickProvider.h"

namespace {

demo::FakeServerSettings ReadArguments(int count, char** words, bool& logsAll) {
  demo::FakeServerSettings settings{.save = engine::TheDevice().persistentFolder + "/shop.json"};
  for (int i = 1; i < count; ++i) {
    std::string_view word = words[i];
    if (word == "--new")
      settings.beginAs = "";
    else if (word == "--as" && i + 1 < count)
      settings.beginAs = words[++i];
    else if (word == "--log")
      logsAll = true;
    else if (std::optional<int> port = base::ParseNumber<int>(word))
      settings.port = *port;
    else
      throw base::FormatError("demo-town [PORT] [--new | --as NAME] [--log]");
  }
  return settings;
}

[[noreturn]] void Run(demo::FakeServerSettings settings) {
  utils::SimpleTickProvider ticks;
  demo::FakeServers town(ticks, std::move(settings));
  std::printf("The fake servers are at %s\n", town.address().c_str());
  std::fflush(stdout);
  for (;;) {
    base::TheClock().NextFrame();
    base::MainThread::RunPosted();
    ticks.Update();
    std::this_thread::sleep_for(std::chrono::milliseconds(4));
  }
}

}  // namespace

int main(int count, char** words) {
  engine::Device::program = "demo-town";
  base::EnterProgramFolder();
  // Only the address goes to the standard output: ./play reads just that one line.
  bool logsAll = false;
  base::TheConsole().printing = false;
  base::Subscription listening = base::TheConsole().onLine.Add([&](const base::ConsoleLine& line) {
    if (logsAll || line.kind != base::ConsoleKind::plain)
      std::fprintf(stderr, "Town: %s\n", line.text.c_str());
  });
  try {
    Run(ReadArguments(count, words, logsAll));
  } catch (const std::exception& error) {  // for example, if the port is taken
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
