/*
 * Turns the ratio of count to limit into a colour from the settings and writes it, with both
 * numbers, into a text pattern.
 */
#include "gui/controls/panels/InventoryGuiHelper.h"

#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "libs/base/Text.h"

namespace gui {

Color InventoryGuiHelper::GetIndicatorColor(float progress, const Color& defaultColor) {
  Color found = defaultColor;
  // The last match wins, so limits must rise: with 0, 0.5 and 0.9, progress 0.7 takes the colour
  // of 0.5. At about 1 the last entry is taken, whatever its limit.
  for (const auto& entry : GUIConstants::settings().inventoryIndicatorSettings.indicatorColor)
    if (entry.limit <= progress || Approximately(progress, 1))
      found = entry.notOverrideColor ? defaultColor : entry.color;
  return found;
}

std::string InventoryGuiHelper::ConstructInventoryIndicatorText(int64_t currentCount, int64_t currentLimit,
                                                                std::string_view pattern,
                                                                const Color& defaultColor) {
  // A limit of 0 counts as full, which also avoids a division by 0.
  float progress = currentLimit == 0 ? 1 : float(currentCount) / float(currentLimit);
  return Format(pattern, GUIUtils::ColorToHex(GetIndicatorColor(progress, defaultColor)), currentCount,
                currentLimit);
}

}  // namespace gui
