#pragma once

#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Slider;
class Text;
}  // namespace engine

namespace gui {

// A slider with a title and its value in percent, or "off" for 0. In templates it is `settingsSlider`.
class SettingsSliderWidget final : public UIElement {
 public:
  static constexpr std::string_view ON_STATE = "gui/window/settings/toggle/on",
                                    OFF_STATE = "gui/window/settings/toggle/off";

  Event<float> onSliderValueChanged;  // raised when the player moves the slider

  void SetTitle(std::string title);
  void SetValueText(std::string text);
  // SetSliderValue and ClampSliderToStart don't raise onSliderValueChanged.
  void SetSliderValue(float value);
  void ClampSliderToStart();

 private:
  void Created() override;
  void OnSlid(float value) { onSliderValueChanged.Raise(value); }

  AUTHORED(Slider, _slider);
  AUTHORED(Text, _title);
  AUTHORED(Text, _value);
};

}  // namespace gui
