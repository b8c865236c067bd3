#pragma once

#include <span>

#include "game/outposts/OutpostState.h"
#include "gui/core/GUIView.h"
#include "gui/town/TownForward.h"

namespace town_gui {

// Shows a resource that was claimed on the global map. The widget rises from the outpost, and then destroys
// itself.
class GlobalMapResourcesAnimationWidget final : public GUIView {
 public:
  // Creates a widget for each resource of which the outpost has at least 1. The widgets appear one after the
  // other, gems last.
  static void CreateClaimAnimation(std::span<const Vector3> positions,
                                   const outposts::OutpostState& outpostState, IGUILoader& guiLoader,
                                   const Ref<SceneObject>& parent);

 private:
  void Init(float extraDelay, const std::string& icon, int64_t count);

  SETTING(float, _animationStepDelay, 0.15f);
  AUTHORED(GUIAnimationSetter, _animationSetter);
  AUTHORED(Image, _image);
  AUTHORED(Text, _countText);
};

}  // namespace town_gui
