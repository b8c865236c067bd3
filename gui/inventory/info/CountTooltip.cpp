/*
 * Writes amounts for cards and explains them in tooltips. FillLevel decides the colour, so text
 * and progress bar agree on how full something is.
 */
#include "gui/inventory/info/CountTooltip.h"

#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/Tooltip.h"

namespace inventory_gui {

std::string FillLevelText(int64_t quantity, int64_t maxQuantity) {
  const ResourceIcons& looks = GUIConstants::settings().resourceIcons;
  std::string count = TextValueFormatter::FormatNumerical(quantity);
  // If the threshold is 0.2, 3 of 20 (0.15) is red and 5 of 20 (0.25) isn't. The "/20" is added
  // later and stays uncoloured.
  if (FillLevel(quantity, maxQuantity) <= looks.minProgressToUseRedColor)
    count = Format("<color=#{0}>{1}</color>", GUIUtils::ColorToHexWithoutAlpha(looks.NoEnoughColor), count);
  return maxQuantity > 0 ? count + "/" + TextValueFormatter::FormatNumerical(maxQuantity) : count;
}

void ShowCountTooltip(ButtonProxy& button, std::string_view key) {
  Tooltip::ShowTooltip(&button.object(), {TooltipTextData(Localized(key))},
                       {.canReopen = true, .minWidth = 540});
}

// The listener outlives this call, so it keeps its own copy of the key's text.
void ExplainCount(const Ref<ButtonProxy>& button, std::string_view key) {
  button->AddClickListener(button.get(),
                           [button, key = std::string(key)] { ShowCountTooltip(*button, key); });
}

}  // namespace inventory_gui
