/*
 * Walks the scene tree below each root canvas, parents before children, and gathers the graphics
 * from back to front. Alpha, clip and raycast blocking travel down by value in Around, so siblings
 * don't affect each other. A canvas that overrides sorting starts a list of its own. At the end,
 * the lists are sorted by OrderOf.
 */
#include "engine/ui/drawing/CanvasWalk.h"

#include <algorithm>
#include <tuple>

#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectAround.h"
#include "engine/ui/Text.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

// The values that an object passes on to its children.
struct Around {
  // An index into Walk::_canvases, not a pointer, because that vector may reallocate while the
  // walk adds canvases.
  size_t canvas = 0;
  float alpha = 1;
  bool blocksRaycasts = true;
  Rect clip;
};

class Walk {
 public:
  explicit Walk(std::vector<ShownCanvas>& canvases) : _canvases(canvases) {}

  void Visit(SceneObject& object, Around around) {
    if (!object.isActiveInHierarchy()) return;
    Mask* mask = nullptr;
    Graphic *picture = nullptr, *label = nullptr;  // if an object has both, the label lies on top
    // Reads all components before it adds a graphic, so a CanvasGroup or Canvas counts for the
    // graphics on its own object, whatever the order of the components.
    for (Component* component : object.componentList()) {
      if (!component->isWorking()) continue;
      if (void* found = CastTo::Type<Graphic>()(*component)) {
        (CastTo::Type<Text>()(*component) ? label : picture) = static_cast<Graphic*>(found);
      } else if (void* found = CastTo::Type<CanvasGroup>()(*component)) {
        Apply(*static_cast<CanvasGroup*>(found), around);
      } else if (void* found = CastTo::Type<Canvas>()(*component)) {
        auto* canvas = static_cast<Canvas*>(found);
        // The first canvas gets a list in any case; the walk has to start at one, since graphics
        // need a list to go to. A nested canvas without overrideSorting shares the list of its
        // parent.
        if (_canvases.empty() || canvas->overrideSorting()) {
          around.canvas = _canvases.size();
          // If a canvas sets overrideSorting, the masks around it don't clip it.
          around.clip = ScreenRect();
          _canvases.push_back({canvas, {}});
        }
      } else if (void* found = CastTo::Type<Mask>()(*component)) {
        mask = static_cast<Mask*>(found);
      }
    }
    for (Graphic* graphic : {picture, label}) {
      if (!graphic) continue;
      Rect clip = graphic->isMaskable() ? around.clip : ScreenRect();
      _canvases[around.canvas].graphics.push_back({graphic, around.alpha, clip, around.blocksRaycasts});
    }
    // Comes after the object's own graphics, so a mask clips its children but not itself.
    if (mask) around.clip = around.clip.Overlap(RectAround(mask->rectTransform().worldCorners()));
    for (SceneObject* child : object.childList()) Visit(*child, around);
  }

  static Rect ScreenRect() { return {0, 0, TheScreen().size().x, TheScreen().size().y}; }

 private:
  static void Apply(const CanvasGroup& group, Around& around) {
    // The reset comes first, so the group's own values still count. With 0.5 from outside and a
    // group alpha of 0.8, the result is 0.4, or 0.8 if the group ignores its parents.
    if (group.ignoresParentGroups()) {
      around.alpha = 1;
      around.blocksRaycasts = true;
    }
    around.alpha *= group.alpha();
    around.blocksRaycasts = around.blocksRaycasts && group.blocksRaycasts();
  }

  std::vector<ShownCanvas>& _canvases;
};

// The sorting layers, in the order in which their names were first used. Later ones lie above.
struct SortingLayers {
  std::vector<std::string> names{"Default"};
};

// Adds an unknown name at the end, so the first use of a layer fixes its place. "Default" is at 0.
size_t PlaceOfLayer(const std::string& name) {
  std::vector<std::string>& names = ResettableSingleton<SortingLayers>().names;
  auto place = std::ranges::find(names, name);
  if (place == names.end()) place = names.insert(place, name);
  return size_t(place - names.begin());
}

// The sort is stable: canvases with equal order stay in the order of the walk.
void SortByOrder(std::vector<ShownCanvas>& canvases) {
  std::ranges::stable_sort(canvases, {}, [](const ShownCanvas& shown) { return OrderOf(*shown.canvas); });
}

}  // namespace

std::vector<ShownCanvas> WalkCanvas(Canvas& canvas) {
  std::vector<ShownCanvas> shown;
  Walk(shown).Visit(canvas.object(), {.clip = Walk::ScreenRect()});
  SortByOrder(shown);
  return shown;
}

std::vector<ShownCanvas> WalkCanvases() {
  std::vector<ShownCanvas> all;
  std::vector<Canvas*> canvases = ResettableSingleton<WorkingCanvases>().all;
  // Sorts by id, so that canvases with equal order don't depend on their order in WorkingCanvases.
  std::ranges::sort(canvases, {}, &Canvas::id);
  for (Canvas* canvas : canvases)
    if (canvas->isRootCanvas()) std::ranges::move(WalkCanvas(*canvas), std::back_inserter(all));
  SortByOrder(all);
  return all;
}

uint64_t OrderOf(const Canvas& canvas) {
  uint64_t overCameras = !canvas.worldCamera(), layer = PlaceOfLayer(canvas.sortingLayer());
  // Moves the order into 0 to 0xFFFF, so that it fits below the layer: 0 becomes 0x8000. The
  // highest order in layer 0 gives 0xFFFF, still below layer 1, which begins at 0x10000. The layer
  // has 8 bits, enough for places up to 255, below the bit for canvases without a camera.
  uint64_t order = uint64_t(std::clamp(canvas.sortingOrder(), -0x8000, 0x7FFF) + 0x8000);
  return (overCameras << 24 | layer << 16 | order) << 20;
}

}  // namespace engine
