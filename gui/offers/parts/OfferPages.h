#pragma once

#include "engine/motion/Tween.h"
#include "gui/offers/parts/OfferParts.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"
#include "libs/base/Event.h"

namespace offers_gui {

// How one page slides out while the next slides in.
struct PageSlide {
  // The position and scale of the visible page, and of its hidden neighbours.
  Ref<RectTransform> current, next, previous;
  float duration = 0.35f;
  Ease ease = Ease::outCubic;
  FIELDS(current, next, previous, duration, ease)

  Sequence Play(const Tracked* owner, const Ref<CanvasGroup>& from, const Ref<CanvasGroup>& to,
                bool forward) const;
};

// The dot of one page, which is lit while the page is shown.
class PageIndicator final : public UIElement {
 public:
  const Ref<Image>& indicatorLight() const { return _light; }
  void SetSelected(bool isSelected);

 private:
  AUTHORED(Image, _light);
};

// Shows a dot for each page, with the current one lit.
class OfferHudPageContollWidget : public UIElement {
 public:
  void Init(int32_t selectedPage, int32_t pageCount);
  void UpdateSelected(int32_t selectedPage);
  int32_t currentSelected() const { return _currentSelected; }

 protected:
  std::vector<Ref<PageIndicator>> _indicators;  // the dots; those without a page are inactive
  int32_t _currentSelected = 0;

 private:
  AUTHORED(PageIndicator, _pageIndicatorTemplate);  // the first dot, copied for the others
};

// The dots of the pages, between two arrow buttons.
class OffersPagesControlWidget final : public OfferHudPageContollWidget {
 public:
  Event<bool /* to the right */> onRotate;
  void UpdateSelectedAnimated(int32_t selectedPage, float duration, bool withAnimation);
  // Removes the dot of a page. If it was selected, selects the next page, or the first after the last.
  void RemovePageIndicator(int32_t pageToRemove);

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _leftButton);
  AUTHORED(ButtonProxy, _rightButton);
  TweenAnimationWatcher _animationWatcher;
};

}  // namespace offers_gui
