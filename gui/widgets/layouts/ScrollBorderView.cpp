/*
 * Fades two shades in and out with the scroll position. Follow subscribes Evaluate to one view at
 * a time and also runs it at once, so that the shades fit before the first scroll. Evaluate relies
 * on `_followed` being set.
 */
#include "gui/widgets/layouts/ScrollBorderView.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/controls/ScrollView.h"

namespace gui {

void BaseScrollBorderView::Follow(const Ref<ScrollView>& scrollRect) {
  if (_followed) _followed->onValueChanged.Remove(this, &BaseScrollBorderView::Evaluate);
  _followed = scrollRect;
  if (!scrollRect) return;
  scrollRect->onValueChanged.Add(this, &BaseScrollBorderView::Evaluate);
  Evaluate(scrollRect->normalizedPosition());
}

void BaseScrollBorderView::Evaluate(Vector2 normalizedPosition) {
  const ScrollView& scroll = *_followed;
  auto length = [&](const RectTransform& rect) { return scroll.isVertical() ? rect.height() : rect.width(); };
  float content = length(*scroll.content());
  bool canScroll = (scroll.isEnabled() || !isEnabled()) && (scroll.isVertical() || scroll.isHorizontal()) &&
                   (!_needCheckContentSize || length(*scroll.viewport()) < content);
  float range = _fullAlphaPosition - _hideAlphaPosition;
  if (!canScroll || range == 0) return HideShades();
  // A vertical view has its top at 1, so the value is reversed. With a content of 1000, limits of
  // 100 and 200 and 15 % scrolled, `position` is 150 and the start gets 0.5 * 0.7 = 0.35, while
  // the end with 850 gets the full 0.7.
  float position = content * Clamp01(scroll.isVertical() ? 1 - normalizedPosition.y : normalizedPosition.x);
  auto shade = [&](float beyond) { return MaxAlpha * Clamp01((beyond - _hideAlphaPosition) / range); };
  SetShades(shade(position), shade(content - position));
}

void BaseScrollBorderView::SetShades(float start, float end) {
  _startGroup->SetAlpha(start);
  _endGroup->SetAlpha(end);
}

void ScrollBorderView::SetActive(bool isActive) {
  if (isActive) return Activate();
  Deactivate();
  HideShades();
}

void ScrollBorderView::Activate() {
  if (!_followed) Follow(_scrollRect);
}

// A view that was activated before the start stays followed; without the check of `_followed`,
// SetActive would drop it.
void ScrollBorderView::Started() { SetActive(_activateOnStart || _followed); }

void ScrollBorderView::Frame() {
  if (!_scrollRect->isEnabled()) HideShades();
}

void ScrollBorderViewDynamic::SetCurrentScrollRect(const Ref<ScrollView>& scrollRect) {
  Follow(scrollRect);
  if (!scrollRect) HideShades();
}

}  // namespace gui
