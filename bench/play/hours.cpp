// Simulates two hours of play. Prints how fast a new player makes progress, and whether the use of memory
// grows.
#include <algorithm>
#include <cstdio>
#include <set>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "demo/tour/Census.h"
#include "demo/tour/Tour.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "libs/base/Clock.h"

namespace {

double Minutes() { return base::TheClock().realTime() / 60; }

// Runs after each step and looks through the client's commands. The set is touched only once a
// command was found; the other way round, a command would count as printed before it ever
// happened.
void PrintFirsts(const demo::PlayedClient& client, std::set<std::string>& printed) {
  constexpr const char* firsts[][2] = {{"xserver.quest_customer_deal", "the first sale (aim: within 1)"},
                                       {"xserver.create_hero", "a hero is hired (aim: within 15)"},
                                       {"xserver.start_dungeon_run", "the first dungeon (aim: within 15)"}};
  for (auto [command, what] : firsts)
    if (std::ranges::any_of(client.commands, [&](const auto& line) { return line.starts_with(command); }) &&
        printed.insert(command).second)
      std::printf("minute %5.1f: %s\n", Minutes(), what);
}

}  // namespace

int main() {
  demo::Tour tour({.name = "hours"});
  tour.Play("lively");
  std::set<std::string> printed;
  int32_t level = 1;
  // `next` is the minute of the next report. It moves on by 15 only after a report, so there are
  // eight of them, at 15 to 120 minutes or shortly after.
  for (int next = 15; next <= 120;) {
    tour.Play("tend 3");
    PrintFirsts(tour.client(), printed);
    // Remembers the level while printing it. If one round brings two levels, only the higher is
    // reported.
    if (int32_t now = core::TheGame::ioc().Require<player::IPlayerManager>().GetPlayer().level(); now > level)
      std::printf("minute %5.1f: level %d%s\n", Minutes(), level = now, now == 2 ? " (aim: within 5)" : "");
    if (Minutes() < next) continue;
    demo::Census held = demo::Census::Take(tour.client());
    std::printf("minute %5.1f: %.2f MB, %ld components, %ld listeners (aim: flat)\n", Minutes(),
                double(held.bytes) / 1e6, held.components, held.listeners);
    // Shows the lines at once, even if the output goes to a file or a pipe.
    std::fflush(stdout);
    next += 15;
  }
}
