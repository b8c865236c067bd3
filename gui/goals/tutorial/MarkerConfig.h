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

// One pointer of the tutorial, as defined in the tutorial's file.
struct MarkerConfig {
  std::string ident;
  // What must be open: a window, a popup or a bubble by its template, or the menu of areas.
  ConditionType conditionsType = ConditionType::windowOpen;
  std::string conditionsId;
  // The kind of target that the marker points at.
  TargetType targetType = TargetType::button;
  std::string context;  // the only furniture that the player may place meanwhile; empty allows any
  std::string targetId;
  bool uiLock = false;  // whether the player can touch nothing else meanwhile
  bool overrideCanvasSortingOrder = false;
  // The condition under which the player needn't tap the target any more.
  InterruptType interruptType = InterruptType::none;
  std::string interruptId;
  // The marker's looks: the kind of pointer, the object at which it is drawn, and the part that stays bright
  // when everything else is darkened.
  std::string customMarkerType, customMarkerVisualAnchor, customMarkerVisualFadingRoot;
  bool uiFading = false;

  FIELDS(ident, conditionsType, conditionsId, targetType, context, targetId, uiLock,
         overrideCanvasSortingOrder, interruptType, interruptId, customMarkerType, customMarkerVisualAnchor,
         customMarkerVisualFadingRoot, uiFading)
};

}  // namespace goals_gui
