#pragma once

#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Text;
}

namespace gui {

class QVSlicedFilledImage;

// A progress bar without a text. In templates it is `simpleBar`.
class SimpleProgressBar : public UIElement {
 public:
  void SetProgress(float progress);

 private:
  AUTHORED(QVSlicedFilledImage, _progress);
};

// A progress bar with a text such as "5/10", whose first number changes its colour as the bar gets full. In
// templates it is `simpleBarWithText`.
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
