#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The orders in which canvases are drawn, from the back to the front.
ENUM(Sorting, int32_t, Default = 0, UI = 20, Tooltip = 25, TutorialUI = 30, AboveTutorialUI = 31,
     TutorialMarker = 32, TutorialMarkerOverride = 33, SplashScreenUI = 40, DebugUI = 999)

}  // namespace gui
