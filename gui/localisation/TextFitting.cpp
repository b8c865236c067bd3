/*
 * Fits labels and their containers to texts of different lengths. LimitSizeText limits the width
 * it reports and its text area, TextFitContainer sizes itself around its longest active label, and
 * TextSizeLimit chooses between two font sizes. After a label's text changes, UpdateTextFit must
 * be called again, while TextSizeLimit::SetText does its own update.
 */
#include "gui/localisation/TextFitting.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace gui {

void LimitSizeText::Created() {
  Text::Created();
  Init();
}

void LimitSizeText::Init() {
  SetFontSize(minFontSize());
  SetBestFit(true);
  SetWrapping(true);
}

float LimitSizeText::preferredWidth() const { return std::min(Text::preferredWidth(), _maxWidth); }

// Cuts the excess width off according to the pivot. With a width of 500, a maximum of 400 and a
// pivot of 0.5, each side loses 50; with a pivot of 0, the right side loses all 100.
Rect LimitSizeText::TextArea() const {
  Rect area = Text::TextArea();
  float excess = std::max(rectTransform().width() - _maxWidth, 0.0f);
  float left = excess * rectTransform().pivot().x;
  return Rect::Between({area.x + left, area.y}, {area.xMax() - (excess - left), area.yMax()});
}

void TextFitContainer::UpdateTextFit() {
  if (_fitForText.empty()) return;
  float width = 0;
  for (const Ref<Text>& label : _fitForText)
    if (label && label->object().isActive()) width = std::max(width, label->preferredWidth());

  // With content 40 wide and a spacing of 8, the labels start at 48. A longest text of 100 and a
  // right border of 10 then give a total width of 158.
  float offset = (additionalContent ? additionalContent->width() : 0) + spacing;
  for (const Ref<Text>& label : _fitForText) {
    if (!label) continue;
    RectTransform& rect = label->rectTransform();
    rect.SetWidth(width);
    rect.SetAnchoredPosition({offset, rect.anchoredPosition().y});
  }
  if (additionalContent) additionalContent->SetAnchoredPosition({1, 0});
  object().GetOrAdd<RectTransform>()->SetWidth(width + offset + rightBorder);
  if (autoResetPosition) transform().SetLocalPosition({});
}

Text& TextSizeLimit::label() const { return *object().Get<Text>(); }

// The width is measured at the first use, because a window may call SetText before Created is called.
float TextSizeLimit::initialWidth() {
  if (!_initialWidth) _initialWidth = label().rectTransform().width();
  return *_initialWidth;
}

void TextSizeLimit::SetText(std::string text) {
  label().SetText(std::move(text));
  UpdateSize();
}

void TextSizeLimit::UpdateSize() {
  Text& text = label();
  text.SetBestFit(false);  // best fit would override the font size
  text.SetWrapping(true);
  // Starts from the larger size each time, so that a short text after a long one gets it back. The
  // height comes last, because it depends on the chosen size.
  text.SetFontSize(float(_oneLineSize));
  if (text.preferredWidth() > initialWidth()) text.SetFontSize(float(_multiLineSize));
  text.rectTransform().SetHeight(text.preferredHeight());
}

}  // namespace gui
