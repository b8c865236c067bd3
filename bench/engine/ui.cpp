// Measures the layout and the drawing list of a screen with 2,000 elements.
#include <algorithm>
#include <cstdio>
#include <string>
#include <vector>

#include "bench/Timing.h"
#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/drawing/DrawingList.h"

using namespace engine;

namespace {

// With both anchors and the pivot at zero, `place` reads directly as a rectangle inside the
// parent: its minimum becomes the position and its size the size delta. The component is returned,
// and callers reach the new object through `object()`.
template <class Thing>
Ref<Thing> Make(const Ref<SceneObject>& parent, Rect place) {
  Ref<Thing> made = SceneObject::Create("part", parent)->Add<Thing>();
  RectTransform& rect = *made->transform().rect();
  rect.SetAnchors({0, 0}, {0, 0});
  rect.SetPivot({0, 0});
  rect.SetAnchoredPosition(place.min());
  rect.SetSizeDelta(place.size());
  return made;
}

template <class Work>
double Milliseconds(Work work) {
  // The change and the drawing are timed together, so a frame's time covers what `work` does and
  // the rebuilding of the list that follows from it.
  return Median(SortedTimes(500, [&](int frame) {
    work(frame);
    DrawCanvases();
  }));
}

}  // namespace

int main() {
  TheScreen().SetSize(1080, 1920);
  Ref<SceneObject> canvas = SceneObject::Create("canvas");
  canvas->Add<Canvas>();
  Ref<SceneObject> table = &Make<RectTransform>(canvas, {0, 0, 1080, 1920})->object();
  std::vector<Ref<RichText>> counts;
  std::vector<Ref<SceneObject>> rows;
  // 250 cards with 8 elements each.
  for (int i = 0; i < 250; ++i) {
    // Ten cards to a row, 108 apart, and 25 rows, 76 apart. Card 37 is in column 7 and row 3, so
    // it starts at (756, 228). The last card ends at (1078, 1898), just inside the table of 1080
    // by 1920.
    Ref<SceneObject> card = &Make<Image>(table, {float(i % 10) * 108, float(i / 10) * 76, 106, 74})->object();
    card->Get<Image>()->SetSprite(Sprite::Named("panel"));
    Make<Image>(card, {4, 34, 36, 36})->SetSprite(Sprite::Named("coin"));
    Ref<SceneObject> row = &Make<HorizontalGroup>(card, {44, 44, 60, 24})->object();
    Make<Image>(row, {0, 0, 20, 20});
    counts.push_back(Make<RichText>(row, {0, 0, 40, 24}));
    counts.back()->SetFontSize(14);
    Ref<Text> name = Make<Text>(card, {4, 2, 60, 28});
    name->SetFontSize(12);
    name->SetText("Sword " + std::to_string(i));
    Ref<Image> button = Make<Image>(card, {66, 4, 38, 26});
    button->SetSprite(Sprite::Named("button"));
    Make<Text>(&button->object(), {0, 0, 38, 26})->SetText("+");
    rows.push_back(row);
  }
  // Eight for each card: the card itself, the coin, the row, its image and its count, the name,
  // the button and the plus sign.
  size_t elements = 250 * 8;
  double still = Milliseconds([](int) {});
  // Only the table's own position is set, and it differs from that of the frame before, so all
  // elements below it move along.
  double moving =
      Milliseconds([&](int frame) { table->transform().rect()->SetAnchoredPosition({float(frame % 7), 0}); });
  double counting = Milliseconds([&](int frame) {
    // Each frame changes every fifth counter, which makes 50 of 250. Frame 3 starts at counter 3
    // and goes on with 8, 13 and so on up to 248. The number depends on the frame, so a counter
    // gets a new text each time its turn comes.
    for (size_t i = size_t(frame) % 5; i < counts.size(); i += 5)
      counts[i]->SetText("<color=#FFF9EE>" + std::to_string(frame * 37 + int(i)) + "</color>");
  });
  std::printf(
      "Layout and drawing list of %zu visible elements, %zu vertices: %.2f ms a frame while they stand "
      "still, "
      "%.2f while all move, %.2f while 50 counters run (aim: below 2)\n",
      elements, DrawCanvases().vertices.size(), still, moving, counting);
}
