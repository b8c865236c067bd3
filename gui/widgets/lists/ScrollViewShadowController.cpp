/*
 * Fades two shadow images in and out as a carousel view reports its scroll position. Each Fade
 * remembers the last wanted state, so a new tween starts only when that state changes.
 */
#include "gui/widgets/lists/ScrollViewShadowController.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "gui/widgets/lists/CarouselPresenter.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace gui {

void ScrollViewShadowController::Created() {
  _carousel->onScrollPositionChanged.Add(this, &ScrollViewShadowController::Scrolled);
  _topShadow->SetAlpha(_hideAlpha);
  _bottomShadow->SetAlpha(_hideAlpha);
}

void ScrollViewShadowController::Destroyed() {
  _top.tween.Kill();
  _bottom.tween.Kill();
}

void ScrollViewShadowController::Scrolled(float position) {
  Ref<CarouselPresenter> presenter = _carousel->carouselPresenter();
  if (!presenter) return;
  int last = presenter->GetElementsCount() - 1;
  Show(_topShadow, _top, position > 0);
  // If the last element has position 1000 and size 100 and the offset is 20, the shadow shows
  // below 880. An empty list gives last = -1 and no bottom shadow.
  Show(_bottomShadow, _bottom,
       last >= 0 &&
           position < presenter->GetElementPosition(last) - presenter->GetElementSize(last) - _scrollOffset);
}

void ScrollViewShadowController::Enable(const Ref<Image>& shadow, Fade& fade, bool enable) {
  fade.tween.Kill();
  // Starting from hidden lets the next scroll event fade the shadow in again if it is wanted.
  fade.isShown = false;
  shadow->object().SetActive(enable);
  shadow->SetAlpha(_hideAlpha);
}

void ScrollViewShadowController::Show(const Ref<Image>& shadow, Fade& fade, bool wanted) {
  // An inactive shadow returns before isShown is touched.
  if (!shadow->object().isActive() || std::exchange(fade.isShown, wanted) == wanted) return;
  fade.tween.Kill();
  fade.tween = TweenAlpha(shadow, wanted ? _activeAlpha : _hideAlpha, _showHideDuration);
}

}  // namespace gui
