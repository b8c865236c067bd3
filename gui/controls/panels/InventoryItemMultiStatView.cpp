#include "gui/controls/panels/InventoryItemMultiStatView.h"

#include "engine/ui/Controls.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"

namespace gui {

void InventoryItemMultiStatView::Created() {
  if (_tooltipButton) _tooltipButton->onClick.Add(this, &InventoryItemMultiStatView::ShowToolTip);
}

void InventoryItemMultiStatView::Init(Stats stat, std::string_view value) {
  stat == Stats::primary ? InitAsPrimary(value) : InitAsDefault(stat, value);
}

void InventoryItemMultiStatView::InitAsPrimary(std::string_view value) {
  for (const StatIconsBindings& binding : _statIconsBindings)
    GOUtils::LoadAddressableIcon(binding.icon, binding.defaultSprite);
  Show(Stats::primary, value);
}

void InventoryItemMultiStatView::InitAsDefault(Stats stat, std::string_view value) {
  GUIConstants::LoadStatIcon(mainIcon(), stat);
  Show(stat, value);
}

void InventoryItemMultiStatView::InitAsBreakDown(int32_t value) {
  GUIConstants::LoadStatIcon(mainIcon(), "broken_armor");
  Show(Stats::breakChance, LocalizationUtils::GetBreakDownValueText(value));
}

void InventoryItemMultiStatView::Show(Stats stat, std::string_view value) {
  _stat = stat;
  _primaryAdditionalIconsRoot->SetActive(stat == Stats::primary);
  SetValue(value);
  RebuildLayout(object());
}

void InventoryItemMultiStatView::SetValue(std::string_view value) {
  _statValue->SetText(TextValueFormatter::FormatNumerical(value));
}

void InventoryItemMultiStatView::ShowToolTip() {}

}  // namespace gui
