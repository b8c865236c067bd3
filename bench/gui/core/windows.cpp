// Measures how long a typical window takes to open, from loading to the drawing list of its first frame.
#include <algorithm>
#include <cstdio>

#include "bench/Timing.h"
#include "engine/ui/drawing/DrawingList.h"
#include "game/data/items/InventoryItemTemplate.h"
#include "gui/core/messages/MessageDialogWindow.h"
#include "libs/base/ProgramFolder.h"
#include "tests/support/TestWindows.h"

using namespace gui;

int main() {
  EnterProgramFolder();
  TestWindows game;
  InventoryItemTemplate sword;
  sword.sprite = "sword";

  std::vector<double> times;
  for (int i = 0; i < 500; ++i) {
    // Measures from loading the window up to its drawing list. Closing it and waiting come after
    // the time is taken, so they don't count.
    Stopwatch watch;
    Ref<ItemMessageDialogWindow> window = game.windows().LoadWindow<ItemMessageDialogWindow>();
    window->Initialize("Locked item", "You have locked this item. Use it all the same?", "Use it", "Keep it",
                       {}, true, true);
    window->SetInventoryItemIcon(sword, Rarity::rare);
    window->SetRarity(Rarity::rare);
    window->Show();
    // One step of the frame loop lies between showing the window and drawing it, so the work of
    // its first frame is included.
    TheFrameLoop().Step();
    DrawCanvases();
    times.push_back(watch.milliseconds());
    window->Close();
    game.Wait();
  }
  // Has to be taken before sorting, which loses the order of the rounds. Afterwards index 250 of
  // the 500 times is the median, which the slow first round hardly affects.
  double first = times.front();
  std::ranges::sort(times);
  std::printf(
      "a window opens in %.3f ms (aim: below 5); the very first, with template and letters, in %.1f ms\n",
      times[250], first);
}
