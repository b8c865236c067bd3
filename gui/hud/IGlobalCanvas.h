#pragma once

#include "engine/scene/SceneObject.h"
#include "gui/hud/TopBarMode.h"

namespace gui {

// Gives access to the parts of the HUD that other code points at or fills. To change what the HUD shows, send
// the commands of GUITriggers.h. A window overrides `uiTopBarMode` instead.
class IGlobalCanvas {
 public:
  virtual ~IGlobalCanvas() = default;

  virtual TopBarModeSetName GetCurrentTopBarModeSet() const = 0;
  // The first place of the top bar that can show all these elements; empty if there is none.
  virtual Ref<SceneObject> GetSlotTransform(TopBarMode element) const = 0;
  Ref<SceneObject> GetAnchorResourceSlot() const { return GetSlotTransform(TopBarMode::hard); }
  // The object with the card of achievements; empty if the HUD no longer exists.
  virtual Ref<SceneObject> GetAchievementIndicatorView() const = 0;
};

}  // namespace gui
