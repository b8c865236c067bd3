/*
 * Passes the player's moves on through onSliderValueChanged, and writes the value as text when
 * code sets it. A move by the player leaves the text alone, so the listener has to update it.
 */
#include "gui/controls/switches/SettingsSliderWidget.h"

#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "gui/localisation/Texts.h"

namespace gui {

void SettingsSliderWidget::Created() { _slider->onValueChanged.Add(this, &SettingsSliderWidget::OnSlid); }

void SettingsSliderWidget::SetTitle(std::string title) { _title->SetText(std::move(title)); }

void SettingsSliderWidget::SetValueText(std::string text) { _value->SetText(std::move(text)); }

void SettingsSliderWidget::SetSliderValue(float value) {
  if (Approximately(value, 0)) return ClampSliderToStart();
  _slider->SetValueSilently(value);
  // The cast cuts off the fraction, so 0.559 shows as 55%.
  SetValueText(Format("{0}%", int(value * 100)));
}

void SettingsSliderWidget::ClampSliderToStart() {
  _slider->SetValueSilently(0);
  SetValueText(Localized(OFF_STATE));
}

}  // namespace gui
