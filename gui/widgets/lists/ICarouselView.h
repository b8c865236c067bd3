#pragma once

#include "gui/core/IGUIView.h"

namespace engine {
class SceneObject;
}

namespace gui {

class GUIDialog;
class ScrollRectCarouselView;

// The area of a window in which a list scrolls. Its presenter and cells use this interface. Positions are
// measured from the beginning of the content, whatever the list's direction on the screen.
class ICarouselView : public virtual IGUIView {
 public:
  Event<float> onScrollPositionChanged, onScrollWindowSizeChanged;
  Event<int, float> onElementSizeChanged;
  // Raised in each frame: onUpdate before the view measures itself, onAfterLateUpdate after it has scrolled.
  Event<> onUpdate, onAfterLateUpdate;

  // The parent of the cells. It doesn't move when the list scrolls, but the cells do.
  virtual Ref<SceneObject> itemsRoot() = 0;
  virtual float windowSize() const = 0;
  virtual float scrollPosition() const = 0;            // includes requested compensation
  virtual float normalizedScrollPosition() const = 0;  // 0 at the left or the bottom
  virtual bool isHorizontal() const = 0;
  virtual int directionValue() const = 0;  // -1 if the list begins at the bottom or at the right

  virtual void SetContentSize(float contentSize) = 0;
  // Goes back to the beginning. The cells are invisible for a few frames. A later call replaces this one.
  virtual void Reset(Delegate<> completionHandler) = 0;
  virtual void OnElementSizeChanged(int index, float newSize) = 0;
  // Scrolls by `delta` later in this frame, without interrupting a drag or a running scroll movement.
  virtual void CompensateScrollPosition(float delta) = 0;
  // Jumps to the position. `onComplete` is called a few frames later, or at once if the view is already
  // there. If another jump begins before that, `onComplete` isn't called.
  virtual void SetScrollPosition(float position, Delegate<> onComplete) = 0;
  // Reports the position again.
  virtual void Refresh() = 0;
  virtual void SetScrollingEnabled(bool isEnabled) = 0;

 protected:
  ~ICarouselView() = default;
};

// A window that has a list.
class ICarouselRootView {
 public:
  virtual Ref<ScrollRectCarouselView> carouselView() = 0;
  virtual Ref<GUIDialog> carouselRootView() = 0;

 protected:
  ~ICarouselRootView() = default;
};

}  // namespace gui
