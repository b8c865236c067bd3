#pragma once

#include "gui/core/IGUIView.h"

namespace engine {
class SceneObject;
}

namespace gui {

class GUIDialog;
class ScrollRectCarouselView;

// The area of a window in which a list scrolls, for its presenter and its cells. Positions are measured from
// the beginning of the content, whichever way it runs on the screen.
class ICarouselView : public virtual IGUIView {
 public:
  Event<float> onScrollPositionChanged, onScrollWindowSizeChanged;
  Event<int, float> onElementSizeChanged;
  // Raised in each frame: before the view measures itself, and after it has scrolled.
  Event<> onUpdate, onAfterLateUpdate;

  // The parent of the cells. It stands still: the cells themselves are moved.
  virtual Ref<SceneObject> itemsRoot() = 0;
  virtual float windowSize() const = 0;
  virtual float scrollPosition() const = 0;            // including the compensation that was asked for
  virtual float normalizedScrollPosition() const = 0;  // 0 at the left or the bottom
  virtual bool isHorizontal() const = 0;
  virtual int directionValue() const = 0;  // -1 when the list begins at the bottom, or at the right

  virtual void SetContentSize(float contentSize) = 0;
  // Goes back to the beginning; the cells are invisible for a moment. A later call replaces this one.
  virtual void Reset(Delegate<> completionHandler) = 0;
  virtual void OnElementSizeChanged(int index, float newSize) = 0;
  // Scrolls by `delta` late in this frame; a drag or a fling goes on.
  virtual void CompensateScrollPosition(float delta) = 0;
  // Jumps to the position. `onComplete` is called a frame later, or at once when the view is there already,
  // and never when another jump follows first.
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
