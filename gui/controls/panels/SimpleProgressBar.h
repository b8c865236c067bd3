#pragma once

#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Text;
}

namespace gui {

class QVSlicedFilledImage;

// A bar that only fills. The kit has it as `simpleBar`.
class SimpleProgressBar : public UIElement {
 public:
  void SetProgress(float progress);

 private:
  AUTHORED(QVSlicedFilledImage, _progress);
};

// A bar with "5/10" on it, whose first number warns as the bar gets full. The kit has it as
// `simpleBarWithText`.
class SimpleProgressBarWithText final : public SimpleProgressBar {
 public:
  static constexpr std::string_view DefaultPresetFormat = "<color=#{0}>{1}</color>/{2}";

  void SetProgressWithText(int32_t current, int32_t max);
  void SetTextColor(const Color& color);

 private:
  Color defaultColor();

  AUTHORED(Text, _text);
  SETTING(bool, _useDefaultColorPreset, true);
  std::optional<Color> _defaultColor;
};

}  // namespace gui
