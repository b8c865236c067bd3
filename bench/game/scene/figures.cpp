// Measures dressing a figure, and drawing a furnished room in which ten figures walk.
#include <algorithm>
#include <cstdio>

#include "bench/Timing.h"
#include "core/assets/AssetServices.h"
#include "engine/device/FileRoot.h"
#include "engine/render/FrameRenderer.h"
#include "engine/render/GameWindow.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"
#include "game/scene/characters/CharacterComponents.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

using namespace scene;

namespace {

using Wardrobe = OrderedMap<std::string, CustomisationItemTemplate>;

// An outfit with one item for each slot. Another `number` gives other items.
CustomisableHumanView::Items LookNumber(const Wardrobe& wardrobe, size_t number) {
  // Points at the wardrobe's own entries instead of copying them, so the wardrobe must not change
  // while the look is being put together.
  OrderedMap<CustomisationSlot, std::vector<const CustomisationItemTemplate*>> bySlot;
  for (const auto& [name, item] : wardrobe) bySlot[item.client.slot].push_back(&item);
  CustomisableHumanView::Items look;
  // Takes the slots after `None` up to `Feet`, and `Hands`, so the choice depends on the order of
  // the enum's values. The number wraps round within each slot: in a slot with 3 items, number 7
  // picks the item at index 1.
  for (const auto& [slot, items] : bySlot)
    if ((slot != CustomisationSlot::None && slot <= CustomisationSlot::Feet) ||
        slot == CustomisationSlot::Hands)
      look.push_back(std::make_shared<customisation::CustomisationItem>(items[number % items.size()]));
  return look;
}

// The view is a temporary that lasts for one statement. It dresses the copy and starts the walk,
// and the figure is what the caller keeps.
Ref<SceneObject> Dress(const CustomisableHumanView::Items& look) {
  Ref<SceneObject> figure = TheTemplates().Find("Characters/Template/EmptyCharacter")->Copy();
  CustomisableHumanView(figure, {}, look, "dye_teal").SetAnimationKey("walk", true);
  return figure;
}

void Furnish() {
  Json room = Json::Parse(
      R"({"use": "outdoors", "/floor": {"shapes": ["box lightwood 0.7 0.1 12 on -3.5 -0.1 0 bare row 11 0.7 0 0"]},
    "/eye": {"position": [0, 14, -13], "rotation": [48, 0, 0], "Camera": {"fieldOfView": 42}}})");
  std::vector<std::string> pieces =
      Split("counter round_table stool rack keg crate coffer potted_plant round_rug floor_lamp", ' ');
  // Four pieces to a row, and each of the ten kinds twice. `i / 4` is a whole number before it is
  // multiplied: piece 13 is a rack in column 1 and row 3, at x = -1 and z = 2.2.
  for (int i = 0; i < 20; ++i)
    room.Member(Format("/piece{0}", i)) =
        Json::Parse(Format(R"({{"use": "{0}", "position": [{1}, 0, {2}]}})", pieces[size_t(i % 10)],
                           i % 4 * 2 - 3, i / 4 * 2.4 - 5));
  // The finished JSON is stored under the name "room" first, because the next line finds it by
  // that name and copies it into the scene.
  TheTemplates().Put("room", room.ToText());
  TheTemplates().Find("room")->Copy();
}

template <class Work>
void Measure(const char* what, double aim, int rounds, const Work& work) {
  // The times come back sorted, so the middle one is the median and the first is the best.
  const std::vector<double> times = SortedTimes(rounds, work);
  std::printf("%-60s %8.3f ms (at best %.3f; aim: below %g)\n", what, times[times.size() / 2], times[0], aim);
}

}  // namespace

int main() {
  {
    // Services and components are registered before the first figure is copied from its template.
    AssetServices().RegisterServices(TheGame::ioc());
    RegisterCharacterComponents(TheComponentList());
    auto wardrobe = FromJson<Wardrobe>(FileRoot("demo/files/dict").Read("customisation_items.json").value());
    // `LookNumber` passes on pointers to the items without their keys, so each item has to carry
    // its name itself.
    for (auto& [name, item] : wardrobe) item.name = name;
    std::vector<CustomisableHumanView::Items> looks;
    for (size_t i = 0; i < 10; ++i) looks.push_back(LookNumber(wardrobe, i));
    // Destroying is part of the measured work, and it also keeps 1,000 figures from piling up in
    // the scene.
    Measure("making a figure, dressing it and destroying it", 0.5, 1000,
            [&](int i) { Dress(looks[size_t(i % 10)])->DestroyNow(); });

    // Opened after the first measurement, which therefore doesn't include a window.
    GameWindow window({.width = 540, .height = 960, .hidden = true});
    Furnish();
    std::vector<Ref<SceneObject>> people;
    for (const auto& look : looks) people.push_back(Dress(look));
    // A single pixel is enough to wait for the drawing, and copying it back costs next to nothing.
    Ref<Texture> pixel = Texture::Create(1, 1);
    Measure("a frame with 10 walking figures and 20 pieces of furniture", 25, 200, [&](int frame) {
      for (int i = 0; i < 10; ++i) {
        // The figures stand 36 degrees apart on a circle with a radius of 3 and advance one degree
        // a frame: figure 2 is at 82 degrees in frame 10. The same rotation turns the figure, so
        // it looks along the circle.
        Quaternion way = Quaternion::FromEuler(0, float(i * 36 + frame), 0);
        people[size_t(i)]->transform().SetPose(way * Vector3(-3, 0, 0), way);
      }
      TheFrameLoop().Step();
      TheFrameRenderer().Read({}, *pixel);  // waits until the frame is drawn
    });
  }
  // The block above has ended, so the window, the figures and the wardrobe are released before the
  // reset.
  ResetRun();
}
