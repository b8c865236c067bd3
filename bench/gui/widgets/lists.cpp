// Measures a frame of a list that scrolls fast. A list of 100,000 rows must be as fast as one of 100.
#include <cstdio>

#include "bench/Timing.h"
#include "gui/widgets/lists/Carousel.h"
#include "gui/widgets/lists/samples/SimpleListViewWindow.h"
#include "libs/base/ProgramFolder.h"
#include "tests/support/TestWindows.h"

using namespace gui;

int main() {
  EnterProgramFolder();
  TestWindows game;
  for (int count : {100, 100'000}) {
    Ref<SimpleListViewWindow> window = game.windows().LoadWindow<SimpleListViewWindow>();
    Carousel<SimpleListViewItemModel, SimpleListViewItem> rows;
    rows.Init(window->carouselView());
    rows.Show(std::vector<SimpleListViewItemModel>(size_t(count), {7, "an item"}));
    // Starts near the middle, at row 10 of 100 or row 49,960 of 100,000, which leaves rows on both
    // sides to scroll through.
    rows.ScrollTo(count / 2 - 40);
    window->Show();
    // Lets the window appear before the stopwatch starts, so that opening it isn't measured.
    game.Wait(1);

    constexpr int frames = 4000, turn = 200;
    ScrollRectCarouselView& view = *window->carouselView();
    Stopwatch watch;
    for (int frame = 0; frame < frames; ++frame) {
      // Moves by 50 a frame and turns round every 200 frames: frames 0 to 199 go forward, 200 to
      // 399 back. The requested path is thus at most 10,000 long in one direction, however many
      // rows there are.
      view.SetCurrentScrollPosition(view.currentScrollPosition() + (frame / turn % 2 ? -50 : 50));
      TheFrameLoop().Step();
    }
    const double time = watch.milliseconds();
    std::printf("a frame of a scrolling list of %d rows takes %.3f ms (aim: below 0.3, however many)\n",
                count, time / frames);
    window->Close();
    game.Wait();
  }
}
