// Measures a frame of a scene with 10,000 objects, and copies of a window's template.
#include <algorithm>
#include <cstdio>
#include <vector>

#include "bench/Timing.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"

using namespace engine;

namespace {

// Overrides no callback, so half of the objects show what a frame costs for components that don't
// need one.
class Idler : public Component {};

class Walker : public Component {
 public:
  // Counts the calls, so that main can check that none was left out.
  int steps = 0;

 protected:
  void Frame() override { ++steps; }
};

// Holds only settings, so a copy of it has values to take over but no behaviour to run.
class Picture : public Component {
  SETTING(std::string, _sprite, "gui/common/button_green_background");
  SETTING(Color, _color);
  SETTING(bool, _clickable, true);
};

class Caption : public Component {
  SETTING(std::string, _text, "Hello");
  SETTING(float, _size, 24);
  SETTING(Color, _color);
};

class BuyButton : public Component {
  AUTHORED(Picture, _background);
  AUTHORED(Caption, _caption);
  SETTING(float, _pause, 0.3);
};

class Card : public Component {
  AUTHORED(Picture, _icon);
  AUTHORED(Caption, _price);
  AUTHORED(BuyButton, _buy);
};

// A copy of this template has 50 objects.
class Shop : public Component {
  // A card has 6 objects: itself, the icon, the price, and the button with its own two. Seven
  // cards make 42. The shop itself, the title, the background, the 3 objects of the closing button
  // and the 2 marks add 8, which gives 50.
  AUTHORED_LIST(Card, _cards, 7);
  AUTHORED(Caption, _title);
  AUTHORED(Picture, _background);
  AUTHORED(BuyButton, _close);
  AUTHORED_LIST(SceneObject, _marks, 2);
};

// Takes the median, so that a few interrupted runs don't distort the result.
template <class Work>
double Milliseconds(int runs, Work work) {
  return Median(SortedTimes(runs, [&](int) { work(); }));
}

// Counts the object itself as well, so one without children gives 1.
size_t Count(const SceneObject& object) {
  size_t count = 1;
  for (const SceneObject* child : object.childList()) count += Count(*child);
  return count;
}

}  // namespace

int main() {
  Ref<SceneObject> field = SceneObject::Create("field");
  Ref<SceneObject> row;
  for (int i = 0; i < 10'000; ++i) {
    // Begins a new row for every 100 objects, so the field has 100 rows rather than 10,000 direct
    // children.
    if (i % 100 == 0) row = SceneObject::Create("row", field);
    Ref<SceneObject> object = SceneObject::Create("object", row);
    if (i % 2)
      object->Add<Walker>();
    else
      object->Add<Idler>();
  }
  // This frame isn't measured, but it counts for the check below: 1 + 1,000 frames give 1,001
  // steps for each walker.
  TheFrameLoop().RunFrame();
  double frame = Milliseconds(1000, [] { TheFrameLoop().RunFrame(); });
  std::printf("A frame with 10,000 objects, 5,000 of them with a callback: %.3f ms (aim: below 0.5)\n",
              frame);
  int64_t steps = 0;
  for (const Ref<Walker>& walker : SceneObject::FindAll<Walker>()) steps += walker->steps;
  if (steps != 5000 * 1001) return 1;  // some calls of Frame are missing
  // Removes the field at once, so that its objects don't slow down the frames in the next
  // measurement.
  field->DestroyNow();

  TheComponentList().Add<Picture, Caption, BuyButton, Card, Shop>();
  Ref<SceneObject> shop = TheTemplates().Find("Shop");
  // Makes and destroys many copies at once, as happens when windows open and close.
  constexpr int batch = 100;
  double copies = Milliseconds(200, [&] {
    std::vector<Ref<SceneObject>> all;
    for (int i = 0; i < batch; ++i) all.push_back(shop->Copy());
    for (const Ref<SceneObject>& copy : all) copy->Destroy();
    // The frame belongs to the measured work, so that anything Destroy leaves for later is counted
    // too.
    TheFrameLoop().RunFrame();
  });
  // If 100 copies take 12.5 ms, this gives 8,000 a second.
  std::printf("Copies of a template of %zu objects, destroyed as well: %.0f a second (aim: 8,000)\n",
              Count(*shop), batch * 1000 / copies);
}
