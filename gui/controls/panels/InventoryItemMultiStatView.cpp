/*
 * Shows one value beside a stat's icon and explains it in a tooltip. Each Init method loads the
 * icons first and then calls Show, which stores the stat, sets the value and rebuilds the layout.
 * ShowToolTip later picks its content by that stored stat, so the icons and the stat have to be
 * changed together.
 */
#include "gui/controls/panels/InventoryItemMultiStatView.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace gui {

void InventoryItemMultiStatView::Created() {
  if (_tooltipButton) _tooltipButton->onClick.Add(this, &InventoryItemMultiStatView::ShowToolTip);
}

void InventoryItemMultiStatView::Init(Stats stat, std::string_view value) {
  if (stat == Stats::primary)
    InitAsPrimary(value);
  else
    InitAsDefault(stat, value);
}

void InventoryItemMultiStatView::InitAsPrimary(std::string_view value) {
  // Sets every bound icon, the first included, because InitAsDefault and InitAsBreakDown put
  // another picture into that one.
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
  // The extra icons belong to the primary view alone, so a view that is used again for another
  // stat must hide them.
  _primaryAdditionalIconsRoot->SetActive(stat == Stats::primary);
  SetValue(value);
  RebuildLayout(object());
}

// Doesn't rebuild the layout, unlike the Init methods, which do it in Show.
void InventoryItemMultiStatView::SetValue(std::string_view value) {
  _statValue->SetText(TextValueFormatter::FormatNumerical(value));
}

void InventoryItemMultiStatView::ShowToolTip() {
  // A view without a button can still be asked for its tooltip, which then points at the view
  // itself.
  Ref<SceneObject> target = _tooltipButton ? &_tooltipButton->object() : &object();
  auto icon = [](Stats stat) { return Format(GUIConstants::STAT_SPRITE_PATH, stat); };
  if (_stat == Stats::breakChance) return TooltipLibrary::ShowBreakdownChanceTooltip(target);
  if (_stat != Stats::primary)
    return TooltipLibrary::ShowDescription(target, LocalizationUtils::GetStatTitleKey(_stat), icon(_stat),
                                           LocalizationUtils::GetStatDescriptionKey(_stat));
  auto title = [](Stats stat) { return Localized(LocalizationUtils::GetStatTitleKey(stat)); };
  TooltipRows rows{TooltipTextData(title(Stats::primary)), TooltipSpaceData(9)};
  // One row for each of the three stats that the primary value stands for, below the common title.
  for (Stats stat : {Stats::combat, Stats::perception, Stats::wits})
    rows.push_back(TooltipTextIconDataLeftAlignment(TooltipLibrary::Gray(title(stat)), icon(stat)));
  Tooltip::ShowTooltip(target, rows);
}

}  // namespace gui
