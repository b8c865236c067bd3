#pragma once

#include "engine/scene/SceneObject.h"
#include "gui/hud/TopBarMode.h"

namespace gui {

// Gives access to a few objects of the HUD, for example for tutorials. To change what the HUD shows, send the
// commands of GUITriggers.h. A window chooses its top bar by overriding `uiTopBarMode`.
class IGlobalCanvas {
 public:
  virtual ~IGlobalCanvas() = default;

  virtual TopBarModeSetName GetCurrentTopBarModeSet() const = 0;
  // The slot that can show `element`, or the quest bar for `quests`; empty if there is none.
  virtual Ref<SceneObject> GetSlotTransform(TopBarMode element) const = 0;
  Ref<SceneObject> GetAnchorResourceSlot() const { return GetSlotTransform(TopBarMode::hard); }
  // The card that announces progress in an achievement; empty if the HUD no longer exists.
  virtual Ref<SceneObject> GetAchievementIndicatorView() const = 0;
};

}  // namespace gui
