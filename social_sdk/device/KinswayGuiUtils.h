#pragma once

#include <optional>
#include <span>
#include <string>

#include "engine/Math.h"
#include "libs/base/Ref.h"

namespace engine {
class Button;
class SceneObject;
}  // namespace engine

namespace social_sdk {

// Draws the plain boxes and texts of the SDK's dialogs for developers. Rectangles are in pixels from the
// upper left corner of their parent.
struct KinswayGuiUtils {
  using Object = Ref<SceneObject>;

  // Makes a cover above everything else. It catches all touches, and outlives the scene: destroy it yourself.
  static Object CreateInputBlocker();

  // Returns the screen without margins, which are percentages of its size.
  static Rect GetWindowRect(float paddingPercentHor, float paddingPercentVer);
  // Returns one of `elementsCount` rows of equal height. The spacing is a percentage of the screen's width.
  static Rect GetWindowElementRect(int32_t index, int32_t elementsCount, const Rect& windowRect,
                                   float spacingPercent);
  // Returns one of several rows, whose heights are percentages of the window. `heightAbove` is the distance
  // from the window's top to the row. If it is nullopt, it is calculated and stored there.
  static Rect GetWindowElementRect(int32_t index, std::span<const float> elementsSizesPercents,
                                   const Rect& windowRect, float spacingPercent,
                                   std::optional<float>& heightAbove);

  static Object DrawWindow(const Object& parent, const Rect& place,
                           Color backgroundColor = {0.5f, 0.5f, 0.5f, 1});
  static Object DrawLabel(const Object& parent, const Rect& place, const std::string& caption,
                          int32_t fontSize);
  static Ref<Button> DrawButton(const Object& parent, const Rect& place, const std::string& caption,
                                int32_t fontSize);
  // Draws a box with its caption beside it. The object "mark" in the box is active while the box is ticked.
  static Ref<Button> DrawToggle(const Object& parent, const Rect& elementRect, const std::string& caption,
                                float imageSpacingPercent, int32_t fontSize);
};

}  // namespace social_sdk
