/*
 * Fills a bar by a ratio and can write the two numbers beside it, coloured by the same ratio.
 */
#include "gui/controls/panels/SimpleProgressBar.h"

#include "engine/ui/Text.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/panels/InventoryGuiHelper.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/graphics/SlicedFilledImage.h"

namespace gui {

void SimpleProgressBar::SetProgress(float progress) { _progress->SetFillAmount(progress); }

void SimpleProgressBarWithText::SetProgressWithText(int32_t current, int32_t max) {
  // A maximum of 0 gives an empty bar, whereas ConstructInventoryIndicatorText treats a limit of 0
  // as full.
  float fill = max == 0 ? 0 : float(current) / float(max);
  SetProgress(fill);
  // The plain pattern skips argument 0, so the colour is dropped and 5 of 10 reads "5/10".
  _text->SetText(Format(_useDefaultColorPreset ? DefaultPresetFormat : "{1}/{2}",
                        GUIUtils::ColorToHex(InventoryGuiHelper::GetIndicatorColor(fill, defaultColor())),
                        TextValueFormatter::FormatNumerical(current),
                        TextValueFormatter::FormatNumerical(max)));
}

void SimpleProgressBarWithText::SetTextColor(const Color& color) {
  // Called to store the template's colour before it is overwritten; otherwise a later call would
  // take the new colour for the original.
  defaultColor();
  _text->SetColor(color);
}

// Returns the text's original colour, from the template.
Color SimpleProgressBarWithText::defaultColor() {
  if (!_defaultColor) _defaultColor = _text->color();
  return *_defaultColor;
}

}  // namespace gui
