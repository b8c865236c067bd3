/*
 * Tests scrolling lists at three levels: a controller that decides which elements exist, lists on
 * a simulated screen, and sample windows and a sheet that hold lists. The first test drives a
 * ScrollController without a view and compares it with a plain recount. The later ones share the
 * Lists fixture: most build a view with MakeView(), bind a Carousel or a presenter to it, give it
 * items and move it by scroll calls or by hand. Scroll calls are followed by Wait() before
 * PlaceOf() reads where a cell ended up.
 */
#include <doctest/doctest.h>

#include <numeric>
#include <set>

#include "engine/ui/Canvas.h"
#include "engine/ui/controls/InputField.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/widgets/lists/Carousel.h"
#include "gui/widgets/lists/CarouselBuilders.h"
#include "gui/widgets/lists/CarouselScrollRect.h"
#include "gui/widgets/lists/samples/SimpleListViewPresenter.h"
#include "libs/base/Random.h"
#include "tests/support/TestWindows.h"

using namespace gui;
using doctest::Approx;

namespace {

struct Crate {
  int id = 0;
  float length = 100;
};

struct CrateCell : BaseScrollElement {
  void SetModel(const Crate& crate) {
    id = crate.id;
    rectTransform().SetSize({crate.length, crate.length});
  }
  void OnCreated() override { tap->AddClickListener(this, onTap); }

  int id = -1;
  Event<> onTap;
  AUTHORED(ButtonProxy, tap);
};

std::vector<Crate> Crates(int count, float length = 100) {
  std::vector<Crate> crates;
  for (int id = 0; id < count; ++id) crates.push_back({id, length});
  return crates;
}

// Makes lists of 600 by 600 pixels, whose cells are 10 pixels apart.
struct Lists : TestWindows {
  Lists() {
    TheComponentList().Add<CrateCell>();
    TheTemplates().Put("Crate", R"({ "use": "tap card", "size": 100, "CrateCell": { "tap": "." } })");
  }

  void MakeView(std::string_view pieces, int columns = 1) {
    view = Make(Format(R"({{ "use": "carousel {0}", "size": 608,
      "ScrollRectCarouselView": {{ "cell": "Crate", "padding": 0, "spacing": 10, "columns": {1} }},
      "/mask/viewport": {{ "fill": 0 }} }})",
                       pieces, columns))
               ->Get<ScrollRectCarouselView>();
  }
  // Returns how far a cell is from the edge where the list has its first item.
  float PlaceOf(const BaseScrollElement& cell) {
    const RectTransform &own = cell.rectTransform(), &window = *view->itemsRoot()->transform().rect();
    Vector2 low = own.localPosition() + own.rect().min() - window.rect().min();
    float fromLow = view->isHorizontal() ? low.x : low.y,
          length = view->isHorizontal() ? own.width() : own.height();
    // Sideways lists with a positive direction and vertical ones with a negative direction count
    // from the low edge, the others from the high one. In a vertical list with a positive
    // direction, a cell 100 long whose low side is at 500 gives 600 - 500 - 100 = 0. A negative
    // result means that the cell starts before the window.
    return view->isHorizontal() == (view->directionValue() > 0) ? fromLow : 600 - fromLow - length;
  }

  Ref<ScrollRectCarouselView> view;
  Carousel<Crate, CrateCell> crates;
};

// Holds the ScrollController to two rules: no index has two live elements, and each disposal must
// match exactly one live element. Elements are found by address, which works because std::map
// never moves its nodes.
struct CountingFactory : IScrollElementFactory {
  struct Element final : IScrollElement, Tracked {
    float Position() const override { return position; }
    void SetPosition(float to) override { position = to; }
    float position = 0;
  };

  Ref<IScrollElement> CreateElement(int index) override {
    REQUIRE(!live.contains(index));
    return &live[index];
  }
  void DisposeElement(const Ref<IScrollElement>& element) override {
    REQUIRE(std::erase_if(live, [&](const auto& one) { return &one.second == element.get(); }) == 1);
  }

  std::map<int, Element> live;
};

}  // namespace

// `sizes` is a plain copy of what the holder should contain. Both are changed in the same way, and
// after each step the visible items are worked out again from the copy.
TEST_CASE("after random changes exactly the visible elements exist, and each is returned once") {
  Random random(7);
  std::vector<float> sizes;
  CarouselDynamicSizeElementsHolder holder(50, 0, 10);
  CountingFactory factory;
  ScrollController controller(holder, factory);
  float position = 0, window = 400;
  for (int step = 0; step < 4000; ++step) {
    int count = int(sizes.size()), index = random.Range(0, std::max(count, 1)), what = random.Range(0, 8);
    auto size = float(random.Range(5, 300));
    if (what == 0) position = float(random.Range(-200, count * 170 + 200));
    if (what == 1) position += float(random.Range(-150, 150));
    if (what == 2) controller.SetWindowSize(window = size * 3);
    // No Reload() follows a new size, so the controller must have noticed it when SetPosition()
    // returns.
    if (what == 3 && count > 0) holder.UpdateSize(sizes[size_t(index)] = size, index);
    if (what == 4 && count < 60) holder.Insert(index, *sizes.insert(sizes.begin() + index, size));
    if (what == 5 && count < 60) holder.AddLast(sizes.emplace_back(size));
    if (what == 6 && count > 0) sizes.erase(sizes.begin() + index), holder.Remove(index);
    if (what == 7 && count > 0) sizes.pop_back(), holder.RemoveLast(), index = count - 1;
    // This comes before Reload(), so the removal alone must dispose of the element.
    if (what >= 6 && count > 0) REQUIRE(!factory.live.contains(index));  // the cell of a removed item is gone
    // Step 0 comes here too, which gives the controller a first window size even if no action has
    // set one.
    if (step % 50 == 0) controller.Reset(), controller.SetWindowSize(window);
    if (what >= 4) controller.Reload();
    controller.SetPosition(position);

    std::map<int, float> wanted, found;
    float begin = 0;
    for (size_t i = 0; i < sizes.size(); begin += sizes[i++] + 10) {
      // An item is passed once its end and the spacing lie at or before the position; the last
      // item never counts as passed. With three items of 100 and position 110, item 0 is passed
      // since 0 + 100 + 10 <= 110, and items 1 and 2 are wanted at 0 and 110.
      bool isPassed = i + 1 < sizes.size() && begin + sizes[i] + 10 <= position;
      // Item 0 is wanted even if the window ends before it, so a list with items never has zero
      // elements.
      if (!isPassed && (i == 0 || begin <= position + window)) wanted[int(i)] = begin - position;
    }
    for (const auto& [at, element] : factory.live) found[at] = element.position;
    CAPTURE(step);
    // Comparing floats exactly works here because sizes, positions and windows are whole numbers.
    REQUIRE(found == wanted);
  }
  controller.Reset();
  CHECK(factory.live.empty());
}

TEST_CASE_FIXTURE(Lists, "the right cells are in place in every direction, and only few are created") {
  struct Case {
    const char* pieces;
    int columns;
    bool ownLengths;
  };
  Random random(3);
  for (Case it : {Case{"", 1, true},
                  {"upwards", 1, true},
                  {"sideways", 1, true},
                  {"sideways upwards", 1, false},
                  {"", 3, false}}) {
    INFO(std::string(it.pieces));
    MakeView(it.pieces, it.columns);
    crates.Init(view);
    for (int step = 0, subject = 0; step < 25; ++step) {
      // Step 0 has to show something first. Later, 0 shows new content, 1 new items under the old
      // subject, 2 scrolls and 3 flings.
      int what = step == 0 ? 0 : random.Range(0, 4);
      if (what <= 1) {
        std::vector<Crate> items =
            Crates(random.Range(0, 4) == 0 ? random.Range(0, 4) : random.Range(20, 200));
        // Ids differ from step to step, so a cell that still shows an earlier step's item is
        // caught below.
        for (Crate& item : items)
          item = {item.id + step * 1000, it.ownLengths ? float(random.Range(60, 200)) : 100};
        if (what == 0) subject = step;
        crates.Show(items, subject);
      }
      if (what == 2) crates.ScrollTo(random.Range(0, 200), AnyCarousel::ScrollAlign::Center);
      if (what == 3) hand.Fling({540, 960}, {random.Range(300.0f, 800.0f), random.Range(700.0f, 1200.0f)});
      Wait(0.2);
      view->rawScrollRect()->StopMovement();
      Wait(1.5);

      // Cells fill the visible part of the list without a gap.
      int count = int(crates.items().size()), first = 0, last = count - 1;
      if (count == 0) continue;
      while (first < count && !crates.CellOf(first)) ++first;
      while (last >= 0 && !crates.CellOf(last)) --last;
      REQUIRE(first <= last);
      float place = PlaceOf(*crates.CellOf(first));
      CHECK(place < 0.5f);
      CHECK(crates.presenter().GetScrollControllerPosition() ==
            Approx(view->scrollPosition()).epsilon(0.001));
      for (int i = first; i <= last; ++i) {
        REQUIRE(crates.CellOf(i)->id == crates.items()[size_t(i)].id);
        REQUIRE(std::abs(PlaceOf(*crates.CellOf(i)) - place) < 0.5f);
        // The place moves on only after a row's last column. With three columns and lengths of
        // 100, items 0 to 2 share a place and item 3 lies 110 further.
        if ((i + 1) % it.columns == 0) place += crates.items()[size_t(i)].length + 10;
      }
      // `place` is now where the next row would begin, so it must have reached the window's end at
      // 600 unless the list ends first.
      CHECK((place > 599.5f || last == count - 1));
    }
    CHECK(view->object().GetAllInChildren<CrateCell>().size() <= size_t(24 * it.columns));
    view->object().DestroyNow();
  }
}

TEST_CASE_FIXTURE(Lists, "visible rows don't move when rows before them change") {
  for (const char* pieces : {"", "sideways", "upwards"}) {
    INFO(std::string(pieces));
    MakeView(pieces);
    auto source = std::make_shared<ListDataSource<Crate>>(
        Crates(50), std::make_unique<CarouselDynamicSizeElementsHolder>(100, 50, 10));
    auto presenter = CreateListViewPresenter(view, source, "Crate", [&](BaseScrollElement& cell, int index) {
      static_cast<CrateCell&>(cell).SetModel(source->GetData(index));
    });
    Wait();
    // Row 20 starts 30 pixels before the edge and ends at 70, so after the spacing row 21 begins
    // at 80, the place that standsStill() expects.
    presenter->InstantScrollToLine(20, {}, CarouselPresenter::ScrollAlign::Top, 30);
    Wait();
    auto standsStill = [&](int index) {
      for (int frame = 0; frame < 6; ++frame) {
        hand.Frames();
        CHECK(PlaceOf(*presenter->visibleViews().at(index)) == Approx(80).epsilon(0.01));
      }
    };
    // Row 20 grows from 100 to 170 while row 21 stays at 80, so row 20 has to grow backwards and
    // now begins at 80 - 10 - 170 = -100.
    presenter->visibleViews().at(20)->rectTransform().SetSize({170, 170});
    standsStill(21);
    Ref<BaseScrollElement> row = presenter->visibleViews().at(21);
    source->InsertData({99, 100}, 3);
    presenter->ReloadData();
    CHECK(presenter->visibleViews().at(22) == row);  // a new index, but the same cell
    standsStill(22);
    view->object().DestroyNow();
  }
}

TEST_CASE_FIXTURE(Lists, "a list can scroll to an item whose neighbours weren't measured yet") {
  using enum CarouselPresenter::ScrollAlign;
  MakeView("");
  crates.Init(view);
  // An item of 160 in a window of 600 is centred at (600 - 160) / 2 = 220 and touches the bottom
  // from 600 - 160 = 440. Item 1 can't get that far, as the list would have to scroll to before
  // its start, so it stays at 160 + 10 = 170.
  for (auto [index, align, place] :
       {std::tuple{40, Top, 0.0f}, {70, Center, 220}, {99, Bottom, 440}, {1, Bottom, 170}}) {
    crates.Show(Crates(100, 160), index);
    crates.ScrollTo(index, align);
    Wait();
    CAPTURE(index);
    CHECK(PlaceOf(*crates.CellOf(index)) == Approx(place).epsilon(0.01));
  }

  // ScrollTo() also works before the list is visible.
  MakeView("");
  view->object().SetActive(false);
  crates.Init(view);
  crates.Show(Crates(100, 160));
  crates.ScrollTo(70, Center);
  Wait();
  view->object().SetActive(true);
  Wait();
  CHECK(PlaceOf(*crates.CellOf(70)) == Approx(220).epsilon(0.01));
}

TEST_CASE_FIXTURE(Lists, "a list scrolls to its top only if it gets other content") {
  MakeView("");
  crates.Init(view);
  crates.Show(Crates(90), "goods", 1);
  crates.ScrollTo(40);
  Wait();
  crates.Show(Crates(80), "goods", 1);
  Wait();
  CHECK(PlaceOf(*crates.CellOf(40)) == Approx(0));
  crates.Show(Crates(80), "goods", 2);
  Wait();
  CHECK(PlaceOf(*crates.CellOf(0)) == Approx(0));
}

TEST_CASE_FIXTURE(Lists, "a tap reports the item that the cell shows now, once, and may change the list") {
  MakeView("", 3);
  std::vector<int> tapped;
  crates.Init(view);
  crates.On(&CrateCell::onTap, [&](const Crate& crate) {
    // The list is replaced before `crate` is read, so the reference must stay valid although its
    // item has left the list.
    crates.Show(Crates(4));
    tapped.push_back(crate.id);
  });
  crates.Show(Crates(90));
  // Scrolling back and forth lets cells pass from item to item, so a stale item or a doubled
  // listener would show up in `tapped`.
  for (int index : {30, 0, 61}) {
    crates.ScrollTo(index);
    Wait();
  }
  hand.Tap(crates.CellOf(61));
  Wait();
  CHECK(tapped == std::vector{61});
  CHECK(!crates.CellOf(61));
  // A tap on the empty space beside the last item does nothing.
  hand.Tap({540, 960 + 300 - 160});
  hand.Tap(crates.CellOf(3));
  CHECK(tapped == std::vector{61, 3});
}

TEST_CASE_FIXTURE(Lists, "if the list changes while a button animates, the tap still belongs to its item") {
  for (auto [columns, index] : {std::pair{1, 0}, {1, 31}, {3, 0}, {3, 62}}) {
    MakeView("", columns);
    int tapped = -1;
    crates.Init(view);
    crates.On(&CrateCell::onTap, [&](const Crate& crate) { tapped = crate.id; });
    crates.Show(Crates(90));
    crates.ScrollTo(index);
    Wait();
    // As long as `news` exists, the list is shown again at the end of each frame, so refreshes
    // fall between the press and the click.
    Subscription news = TheFrameLoop().at(FramePhase::endOfFrame).Add([&] { crates.Show(Crates(90)); });
    Ref<CrateCell> cell = crates.CellOf(index);
    hand.Frames();
    CHECK(crates.CellOf(index) == cell);
    hand.Tap(cell);
    Wait();
    CHECK(tapped == index);
    view->object().DestroyNow();
  }
}

TEST_CASE_FIXTURE(Lists, "cells of a grid are released once, also those of removed items") {
  MakeView("");
  auto source = std::make_shared<GridDataSource<Crate>>(Crates(7), 100, 3);
  // A multiset keeps a pair twice if its cell is filled again without a release, so the
  // comparisons below notice it.
  std::multiset<std::pair<int, int>> filled;
  auto presenter = CreateGridViewPresenter(
      view, source, "Crate", {},
      [&](BaseScrollElement&, int line, int column) { filled.insert({line, column}); },
      [&](BaseScrollElement&, int line, int column) { CHECK(filled.erase({line, column}) == 1); });
  Wait();
  CHECK(filled.size() == 7);
  for (int i = 0; i < 5; ++i) source->RemoveLast();
  presenter->ReloadData();
  CHECK(filled == std::multiset<std::pair<int, int>>{{0, 0}, {0, 1}});
  CHECK(presenter->visibleViews().size() == 2);
}

TEST_CASE_FIXTURE(
    Lists, "a cell may reload its list while the cell is filled; near its end a list asks once for more") {
  MakeView("");
  int pulls = 0;
  crates.Init(view, [&](CrateCell& cell, const Crate& crate) {
    // Show() is called here from inside the filling that an earlier Show() caused. The new list
    // has 40 items, so the condition turns false and the calls don't nest endlessly. `crate` is
    // still read afterwards and has to survive the change.
    if (crates.items().size() == 10) crates.Show(Crates(40));
    cell.SetModel(crate);
  });
  crates.Show(Crates(10));
  Wait();
  crates.ScrollTo(17);
  Wait();
  REQUIRE(crates.CellOf(17));

  crates.presenter().UnBind();
  crates.presenter().Bind(view);
  crates.presenter().onPullOnRefresh = [&](IPullOnRefreshStrategy&) { ++pulls; };
  // Rows are 110 apart, so 40 of them are 4390 long. At row 20 the window ends at 2200 + 600 =
  // 2800, too early to ask. At rows 33 and 34 it ends at 4230 and 4340, and the second of these
  // must not ask again.
  for (auto [index, wanted] : {std::pair{20, 0}, {33, 1}, {34, 1}}) {
    crates.ScrollTo(index);
    Wait();
    CHECK(pulls == wanted);
  }
}

TEST_CASE_FIXTURE(Lists, "if a list jumps or is reset twice in a row, only the second call completes") {
  MakeView("");
  crates.Init(view);
  crates.Show(Crates(50));
  Wait();
  std::string done;
  view->SetScrollPosition(500, [&] { done += "a"; });
  view->SetScrollPosition(99999, [&] { done += "b"; });
  Wait();
  // The jump to 99999 is cut to the furthest position: 50 rows and 49 gaps are 5490 long, less the
  // window's 600 makes 4890.
  CHECK(view->scrollPosition() == Approx(50 * 110 - 10 - 600));
  crates.presenter().Reset([&] { done += "c"; });
  hand.Frames();
  // The items are hidden while a reset runs. The second Reset() starts in this state and still has
  // to bring back alpha, inertia and elastic movement.
  CHECK(view->itemsRoot()->Get<CanvasGroup>()->alpha() == 0);
  crates.presenter().Reset([&] { done += "d"; });
  Wait();
  CHECK(done == "bd");
  CHECK(view->itemsRoot()->Get<CanvasGroup>()->alpha() == 1);
  CHECK(view->rawScrollRect()->inertia());
  CHECK(view->rawScrollRect()->movement() == ScrollMovement::elastic);
  CHECK(TakeComplaints().starts_with("init process already started"));
}

TEST_CASE_FIXTURE(Lists, "sample lists open, adapt to their rows' heights, and insert rows") {
  auto open = [&](auto show) {
    show();
    Wait(0.6);
    auto window = windows().currentWindow().As<SimpleListViewWindow>();
    hand.Tap(window->object().FindDeep("add"));
    Wait();
    return window;
  };
  Ref<SimpleListViewWindow> window = open([] { NewPresenter<SimpleListViewPresenter>()->ShowListView(); });
  CHECK(window->carouselView()->contentSize() == Approx(101 * 150));

  window = open([] { NewPresenter<SimpleGridViewPresenter>()->ShowWindow(); });
  CHECK(window->carouselView()->contentSize() == Approx(34 * 160));

  window = open([] { NewPresenter<SimpleListViewPresenter>()->ShowDynamicHeightListView(); });
  Ref<CarouselPresenter> list = window->carouselView()->carouselPresenter();
  CHECK(list->startActiveItem == 11);
  CHECK(list->GetElementSize(11) > 100);
}

TEST_CASE_FIXTURE(Lists,
                  "a sheet grows before its list scrolls, returns after a short swipe, and can be closed") {
  TheTemplates().Put("GUI/GUIDialog/Sheet", R"({ "use": "sheetWindow", "GUIDialog": {},
    "/board/list": { "use": "carousel", "ScrollRectCarouselView": { "cell": "Crate" } } })");
  struct Case {
    const char* by;
    float way;
    bool flings;
    float height, scrolled;  // a height of 0: the sheet has closed
  };
  constexpr float start = 960, full = 1920 - 313;
  // The sheet can grow by 1607 - 960 = 647, so a drag of 900 on the list grows it fully and
  // scrolls by the other 253, while the same drag on the grip doesn't scroll. Downwards, 300 is
  // too short and the sheet returns, but 600 closes it. A fling needs just 100 either way.
  for (Case it : {Case{"list", 300, false, start + 300, 0},
                  {"list", 900, false, full, 900 - (full - start)},
                  {"list", 100, true, full, 0},
                  {"grip", 900, false, full, 0},
                  {"grip", -300, false, start, 0},
                  {"grip", -600, false, 0, 0},
                  {"list", -100, true, 0, 0}}) {
    CAPTURE(it.way);
    Ref<GUIDialog> window = windows().LoadWindow<GUIDialog>("Sheet");
    crates.Init(view = window->object().GetInChildren<ScrollRectCarouselView>(Inactive::included));
    crates.Show(Crates(50));
    window->Show();
    Wait(0.6);
    // The finger starts inside the list at 500, or on the grip at 890, a little below the sheet's
    // top edge at 960.
    Vector2 from{540, it.by[0] == 'l' ? 500.0f : 890}, to = from + Vector2{0, it.way};
    it.flings ? hand.Fling(from, to) : hand.Drag(from, to, 1);
    Wait(1);
    REQUIRE(bool(window) == (it.height > 0));
    if (!window) continue;
    CHECK(std::abs(window->object().Find("board")->Get<RectTransform>()->height() - it.height) < 20);
    CHECK(std::abs(view->scrollPosition() - it.scrolled) < 20);
    window->Close();
    Wait();
  }
}
