#pragma once

#include <string>

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Records.h"

namespace goals_gui {

ENUM(ConditionType, int32_t, windowOpen = 0, messageOpen, bubbleOpen, navigationMenuOpen)
ENUM(TargetType, int32_t, button = 0, blueprintItemView, furniture, tab, character, dungeon, bubble,
     shopExpand, equip, inventoryItem)
ENUM(InterruptType, int32_t, none = 0, windowOpen, craftClaim, windowClosed, questCompleted, expandStart,
     craftSlotFree)

// A marker points at a control that the player should tap. All are defined in tutorial_markers.txt.
struct MarkerConfig {
  std::string ident;
  // The marker waits until a window, popup or bubble made from the template `conditionsId` is open, or the
  // navigation menu, for which `conditionsId` may be empty.
  ConditionType conditionsType = ConditionType::windowOpen;
  std::string conditionsId;
  TargetType targetType = TargetType::button;
  // The furniture that the player should place. If he begins to place another type, the previous marker is
  // shown again. Empty allows all types.
  std::string context;
  std::string targetId;
  bool uiLock = false;  // blocks all touches except those on the target, unless that is locked itself
  bool overrideCanvasSortingOrder = false;
  // When this condition is met, the marker ends without a tap on the target.
  InterruptType interruptType = InterruptType::none;
  std::string interruptId;
  // The kind of pointer, the name of the object at which it is drawn, and that of the object that stays
  // bright if `uiFading` darkens the screen.
  std::string customMarkerType, customMarkerVisualAnchor, customMarkerVisualFadingRoot;
  bool uiFading = false;

  FIELDS(ident, conditionsType, conditionsId, targetType, context, targetId, uiLock,
         overrideCanvasSortingOrder, interruptType, interruptId, customMarkerType, customMarkerVisualAnchor,
         customMarkerVisualFadingRoot, uiFading)
};

}  // namespace goals_gui
