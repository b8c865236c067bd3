// Measures how much longer a frame takes if a message arrives while the chat is open and full.
#include <algorithm>
#include <cstdio>
#include <vector>

#include "bench/Timing.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/container/LazyInjection.h"
#include "demo/tour/Tour.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/drawing/DrawingList.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

using namespace demo;

int main() {
  Tour tour({.name = "chat"});
  tour.Play("as veteran \n tap chatButton \n expect messageText \n wait 1");

  // Index 0 holds the frames without a message, index 1 those with one, since `arrives` serves as
  // the index.
  std::vector<double> times[2];
  for (int i = 0; i < 1200; ++i) {
    // A message comes in every fourth frame. Frames 0 to 399 bring the first 100; the 800 measured
    // ones after them split into 200 with a message and 600 without.
    const bool arrives = i % 4 == 0;
    // Starts before the dispatch, so that the handling of the message counts as part of the frame.
    Stopwatch watch;
    if (arrives)
      core::LazyInjection<commands::IRKCommandDispatcher>()->DispatchCommand(payloads::RKNewMessageCommand{
          .message = {
              .id = Format("b{0}", i),
              .channel_name = "g_town",
              .msg = Format("Duct tape wanted, {0} rolls of it. Any colour will do. Don't ask why.", i),
              .time = TheClock().utcNow() + i,
              .user_id = 1 + i % 7,
              .nickname = Format("Keeper {0}", i % 7),
              .guildname = "Night Shift",
              .isValid = true}});
    TheFrameLoop().Step(0.001);
    DrawCanvases();
    if (i >= 400)  // now the chat has all of its hundred messages
      times[arrives].push_back(watch.milliseconds());
  }
  // Both kinds of frames alternate in one run, so whatever else slows the game is in both medians
  // and largely drops out of the difference.
  std::printf("a message in the open chat adds %.2f ms (aim: below 2) to a frame of %.2f ms\n",
              Median(times[1]) - Median(times[0]), Median(times[0]));
}
