/*
 * Answers the calls of scene::IWindowLooks from GUIUtils and from GUIConstants::settings(), which
 * is read anew at each call.
 */
#pragma once

#include "game/scene/IWindowLooks.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"

namespace gui {

// Gives 3D previews and portraits the settings of the user interface.
class WindowLooks final : public scene::IWindowLooks {
 public:
  float screenAdjustRatio() const override { return GUIUtils::screenAdjustRatio(); }
  float previewAutoRotationSpeed() const override {
    return GUIConstants::settings().customAnimationSettings.previewAutoRotationSettings.speed;
  }
  std::optional<Pattern> pattern(PatternName name) const override {
    const PatternColors* colors = GUIConstants::settings().patternPalette.GetColor(name);
    // A null from GetColor becomes an empty optional, so callers must check the result before they
    // use the colours.
    if (!colors) return {};
    return Pattern{colors->forwardPatternColor, colors->backwardPatternColor, colors->patternBackColor};
  }
};

}  // namespace gui
