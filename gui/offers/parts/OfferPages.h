#pragma once

#include "engine/motion/Tween.h"
#include "gui/offers/parts/OfferParts.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"
#include "libs/base/Event.h"

namespace offers_gui {

// How one page slides out while the next slides in.
struct PageSlide {
  // The position and scale of the visible page, and of the hidden pages after and before it.
  Ref<RectTransform> current, next, previous;
  float duration = 0.35f;
  Ease ease = Ease::outCubic;
  FIELDS(current, next, previous, duration, ease)

  Sequence Play(const Tracked* owner, const Ref<CanvasGroup>& from, const Ref<CanvasGroup>& to,
                bool forward) const;
};

// A dot that stands for one page. The dot is lit while the page is shown.
class PageIndicator final : public UIElement {
 public:
  const Ref<Image>& indicatorLight() const { return _light; }
  void SetSelected(bool isSelected);

 private:
  AUTHORED(Image, _light);
};

// Shows a dot for each page. The dot of the current page is lit.
class OfferHudPageContollWidget : public UIElement {
 public:
  void Init(int32_t selectedPage, int32_t pageCount);
  void UpdateSelected(int32_t selectedPage);
  int32_t currentSelected() const { return _currentSelected; }

 protected:
  std::vector<Ref<PageIndicator>> _indicators;  // the dots; those without a page are inactive
  int32_t _currentSelected = 0;

 private:
  AUTHORED(PageIndicator, _pageIndicatorTemplate);  // the first dot; the others are copies of it
};

// Shows the dots of the pages, with an arrow button on either side.
class OffersPagesControlWidget final : public OfferHudPageContollWidget {
 public:
  Event<bool /* to the right */> onRotate;
  void UpdateSelectedAnimated(int32_t selectedPage, float duration, bool withAnimation);
  // Removes the dot of a page. If the page was selected, selects the next page, or the first page if there is
  // no next one.
  void RemovePageIndicator(int32_t pageToRemove);

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _leftButton);
  AUTHORED(ButtonProxy, _rightButton);
  TweenAnimationWatcher _animationWatcher;
};

}  // namespace offers_gui
