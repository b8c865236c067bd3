/*
 * Shows the amount of a price in a colour that can depend on whether the player can pay. Both
 * versions of Init only choose the colour and leave the rest to Show, which makes the formatter at
 * the first call and then reuses it.
 */
#include "gui/localisation/PriceText.h"

#include "engine/scene/SceneObject.h"
#include "game/data/PriceContainer.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"

namespace gui {

using localisation::NumberStyle;

void PriceText::Init(const PriceContainer& price, bool useNotEnoughColor, NumberStyle style) {
  Show(price.count, GUIConstants::settings().resourceIcons.GetPriceColor(price, useNotEnoughColor), style);
}

void PriceText::Init(const PriceContainer& price, const Color& normalColor, const Color& notEnoughColor,
                     NumberStyle style) {
  // GetPriceColor is called only to fill `canPay`; the colour it returns is not used.
  bool canPay = false;
  GUIConstants::settings().resourceIcons.GetPriceColor(price, &canPay);
  Show(price.count, canPay ? normalColor : notEnoughColor, style);
}

Ref<Text> PriceText::rawText() const {
  return _text ? _text : object().GetInChildren<Text>(Inactive::included);
}

void PriceText::Show(int64_t count, const Color& color, NumberStyle style) {
  if (!_textFormatted) _textFormatted.emplace(rawText(), style);
  _textFormatted->SetText(count);
  if (const Ref<Text>& label = _textFormatted->rawText()) label->SetColor(color);
}

}  // namespace gui
