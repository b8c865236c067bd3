/*
 * Picks the screen mode from the ratio of height to width, computed afresh at each call; the
 * configured limits must be in ascending order.
 */
#include "gui/core/canvas/ScreenMode.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "gui/controls/GUIConstants.h"

namespace gui {

GUIScreenMode GUIScreenModeSettings::GetMode(float currentAspect) const {
  // With the limit 1.6, a ratio of 1.33 gives index 0, Tablet; 2.17 exceeds it and gives 1,
  // Reference.
  auto first = std::ranges::find_if(aspects, [&](float aspect) { return aspect >= currentAspect; });
  return GUIScreenMode(first - aspects.begin());
}

GUIScreenMode UIScreenModeManager::screenMode() const {
  Vector2 size = TheScreen().size();
  return GUIConstants::screenModeSetting().GetMode(size.y / size.x);
}

}  // namespace gui
