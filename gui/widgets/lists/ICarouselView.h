#pragma once

#include "gui/core/IGUIView.h"

namespace engine {
class SceneObject;
}

namespace gui {

class GUIDialog;
class ScrollRectCarouselView;

// The area of a window in which a list scrolls. The scroll position is 0 at the beginning of the list, even
// if that is at the bottom or at the right.
class ICarouselView : public virtual IGUIView {
 public:
  Event<float> onScrollPositionChanged, onScrollWindowSizeChanged;
  Event<int, float> onElementSizeChanged;
  // Raised in each frame: onUpdate before the view measures itself, onAfterLateUpdate after it has scrolled.
  Event<> onUpdate, onAfterLateUpdate;

  // The parent of the cells. It doesn't move when the list scrolls, but the cells do.
  virtual Ref<SceneObject> itemsRoot() = 0;
  virtual float windowSize() const = 0;
  // Includes the `delta` of CompensateScrollPosition even before the view has scrolled by it.
  virtual float scrollPosition() const = 0;
  virtual float normalizedScrollPosition() const = 0;  // 0 at the left or the bottom, 1 at the other end
  virtual bool isHorizontal() const = 0;
  virtual int directionValue() const = 0;  // -1 if the list begins at the bottom or at the right, otherwise 1

  virtual void SetContentSize(float contentSize) = 0;
  // Goes back to the beginning. The cells are invisible for a few frames. If Reset is called again meanwhile,
  // only the new handler is called.
  virtual void Reset(Delegate<> completionHandler) = 0;
  virtual void OnElementSizeChanged(int index, float newSize) = 0;
  // Scrolls by `delta` later in this frame, without interrupting a drag or a running scroll movement.
  virtual void CompensateScrollPosition(float delta) = 0;
  // Jumps to the position. `onComplete` is called a few frames later, or at once if the view is already
  // there. If another jump begins before that, `onComplete` isn't called.
  virtual void SetScrollPosition(float position, Delegate<> onComplete) = 0;
  // Raises onScrollPositionChanged with the current position.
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
