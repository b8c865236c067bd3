#pragma once

#include "engine/motion/Tween.h"
#include "gui/offers/parts/OfferParts.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"
#include "libs/base/Event.h"

namespace offers_gui {

// How one page slides out while the next slides in.
struct PageSlide {
  Ref<RectTransform> current, next, previous;  // each gives a place and a scale
  float duration = 0.35f;
  Ease ease = Ease::outCubic;
  FIELDS(current, next, previous, duration, ease)

  Sequence Play(const Tracked* owner, const Ref<CanvasGroup>& from, const Ref<CanvasGroup>& to,
                bool forward) const;
};

// The dot of one page.
class PageIndicator final : public UIElement {
 public:
  const Ref<Image>& indicatorLight() const { return _light; }
  void SetSelected(bool isSelected);

 private:
  AUTHORED(Image, _light);
};

// A dot for each page, of which one is lit.
class OfferHudPageContollWidget : public UIElement {
 public:
  void Init(int32_t selectedPage, int32_t pageCount);
  void UpdateSelected(int32_t selectedPage);
  int32_t currentSelected() const { return _currentSelected; }

 protected:
  std::vector<Ref<PageIndicator>> _indicators;  // those beyond the pages are switched off
  int32_t _currentSelected = 0;

 private:
  AUTHORED(PageIndicator, _pageIndicatorTemplate);  // the first dot
};

// The dots between two arrows.
class OffersPagesControlWidget final : public OfferHudPageContollWidget {
 public:
  Event<bool /* to the right */> onRotate;
  void UpdateSelectedAnimated(int32_t selectedPage, float duration, bool withAnimation);
  // The same offer stays lit; if it is removed, the one that takes its place.
  void RemovePageIndicator(int32_t pageToRemove);

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _leftButton);
  AUTHORED(ButtonProxy, _rightButton);
  TweenAnimationWatcher _animationWatcher;
};

}  // namespace offers_gui
