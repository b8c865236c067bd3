/*
 * Fills three small widgets: two are handed their icon and value, while the slot counter asks a
 * callback for its number at each UpdateCounter.
 */
#include "gui/controls/panels/InfoWidgets.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"

namespace gui {

void InfoPropertyView::Created() {
  if (_tooltipButton) _tooltipButton->onClick.Add(this, &InfoPropertyView::OnClick);
}

void InfoPropertyView::SetProperty(const std::string& icon, std::string_view value, Delegate<> onClick) {
  // OnClick runs a copy of this delegate, so a handler may call SetProperty and replace it while
  // it runs.
  _onClick = std::move(onClick);
  GUIConstants::LoadStatIcon(_icon, icon);
  _propValue->SetText(TextValueFormatter::FormatNumerical(value));
}

void ParamWidget::SetIcon(const std::string& iconPath) { GOUtils::LoadAddressableIcon(_icon, iconPath); }

void ParamWidget::SetResourceIcon(const std::string& icon) {
  GUIConstants::LoadResourceSprite(_icon, icon, IconSize::small);
}

void ParamWidget::SetValue(std::string valueText) {
  _text->SetText(std::move(valueText));
  RebuildLayout(object());
}

void SlotCounterView::UpdateCounter() {
  int count = _getSlotCountFunc ? _getSlotCountFunc() : 0;
  // A missing count function gives 0 and so hides the counter. The rule isn't asked unless the
  // count is positive.
  bool shows = count > 0 && (!_visibilityRuleFunc || _visibilityRuleFunc());
  if (shows) _slotCount->SetText(count > 99 ? "99+" : std::to_string(count));
  _slotCountGroup->SetAlpha(shows ? 1 : 0);
}

// The last number and alpha stay on the screen until the next UpdateCounter.
void SlotCounterView::Clear() {
  _getSlotCountFunc = {};
  _visibilityRuleFunc = {};
}

bool SlotCounterView::isVisible() const { return _slotCountGroup->alpha() > 0; }

}  // namespace gui
