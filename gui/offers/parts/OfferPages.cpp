/*
 * Slides one page out while another slides in, and keeps a row of dots in step with the selected
 * page. Dots are found by page index, so their list must stay in the order of the pages. The arrow
 * buttons only raise `onRotate`; the selection changes when the owner calls back with the new
 * index.
 */
#include "gui/offers/parts/OfferPages.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "gui/controls/ButtonProxy.h"

namespace offers_gui {

Sequence PageSlide::Play(const Tracked* owner, const Ref<CanvasGroup>& from, const Ref<CanvasGroup>& to,
                         bool forward) const {
  Sequence slide(owner);
  auto move = [&](const Ref<CanvasGroup>& page, const RectTransform& start, const RectTransform& end,
                  float alpha) {
    RectTransform* rect = &page->rectTransform();
    rect->SetAnchoredPosition(start.anchoredPosition());
    page->transform().SetLocalScale(start.transform().localScale());
    page->SetAlpha(1 - alpha);
    slide.Insert(0, TweenAnchored(rect, end.anchoredPosition(), duration).SetEase(ease))
        .Insert(0, TweenScale(page, end.transform().localScale(), duration).SetEase(ease))
        .Insert(0, TweenAlpha(page, alpha, duration).SetEase(ease));
  };
  // Forward, the new page comes from `next` and the old one leaves to `previous`. Backward, it is
  // the other way round.
  move(to, forward ? *next : *previous, *current, 1);
  move(from, *current, forward ? *previous : *next, 0);
  return slide;
}

// ---- the pages' dots

void PageIndicator::SetSelected(bool isSelected) { _light->SetAlpha(isSelected ? 1 : 0); }

void OfferHudPageContollWidget::Init(int32_t selectedPage, int32_t pageCount) {
  // The template is itself the first dot, so 4 pages need only 3 copies.
  if (_indicators.empty()) _indicators.push_back(_pageIndicatorTemplate);
  while (std::ssize(_indicators) < pageCount)
    _indicators.push_back(Copy(_pageIndicatorTemplate, _pageIndicatorTemplate->object().parent()));
  for (int32_t page = 0; page < std::ssize(_indicators); ++page)
    _indicators[page]->object().SetActive(page < pageCount);
  UpdateSelected(selectedPage);
}

void OfferHudPageContollWidget::UpdateSelected(int32_t selectedPage) {
  _currentSelected = selectedPage;
  for (int32_t page = 0; page < std::ssize(_indicators); ++page)
    _indicators[page]->SetSelected(page == selectedPage);
}

void OffersPagesControlWidget::Created() {
  _leftButton->AddClickListener(this, [this] { onRotate.Raise(false); });
  _rightButton->AddClickListener(this, [this] { onRotate.Raise(true); });
}

void OffersPagesControlWidget::UpdateSelectedAnimated(int32_t selectedPage, float duration,
                                                      bool withAnimation) {
  int32_t old = _currentSelected;
  if (selectedPage == old) return;
  // A fade that is still running would overwrite the alpha that UpdateSelected() sets.
  _animationWatcher.KillAll();
  UpdateSelected(selectedPage);
  auto fade = [&](int32_t page, float to, Ease ease) {
    if (!withAnimation || page < 0 || page >= std::ssize(_indicators)) return;
    // UpdateSelected() has already set the final alpha, so the fade first goes back to the
    // opposite value.
    _indicators[page]->indicatorLight()->SetAlpha(1 - to);
    _animationWatcher.RegisterTween(
        TweenAlpha(_indicators[page]->indicatorLight(), to, duration).SetEase(ease));
  };
  fade(old, 0, Ease::outQuart);
  fade(selectedPage, 1, Ease::inQuart);
}

void OffersPagesControlWidget::RemovePageIndicator(int32_t pageToRemove) {
  if (pageToRemove < 0 || pageToRemove >= std::ssize(_indicators)) return;
  _animationWatcher.KillAll();
  // Hidden and not destroyed, because it may be the template, which Init() copies.
  _indicators[pageToRemove]->object().SetActive(false);
  _indicators.erase(_indicators.begin() + pageToRemove);
  // With dot 2 selected, removing dot 0 gives 1, as the later dots move down. Removing the
  // selected dot keeps the number, which now belongs to the next page.
  int32_t selected = _currentSelected - (pageToRemove < _currentSelected ? 1 : 0);
  UpdateSelected(selected < std::ssize(_indicators) ? selected : 0);
}

}  // namespace offers_gui
