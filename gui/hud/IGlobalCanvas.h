#pragma once

#include "engine/scene/SceneObject.h"
#include "gui/hud/TopBarMode.h"

namespace gui {

// The places of the HUD that other code points at or fills. What the HUD shows is changed only by the
// commands of GUITriggers.h; a window says in `uiTopBarMode` what it wants to see.
class IGlobalCanvas {
 public:
  virtual ~IGlobalCanvas() = default;

  virtual TopBarModeSetName GetCurrentTopBarModeSet() const = 0;
  // The first place of the top bar that may show all of these; none when there is none.
  virtual Ref<SceneObject> GetSlotTransform(TopBarMode element) const = 0;
  Ref<SceneObject> GetAnchorResourceSlot() const { return GetSlotTransform(TopBarMode::hard); }
  // The object that has the card of achievements; none when the HUD is gone.
  virtual Ref<SceneObject> GetAchievementIndicatorView() const = 0;
};

}  // namespace gui
