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
  // In each frame: before it measures itself, and after it has scrolled.
  Event<> onUpdate, onAfterLateUpdate;

  // Where the cells lie. It stands still: they move by themselves.
  virtual Ref<SceneObject> itemsRoot() = 0;
  virtual float windowSize() const = 0;
  virtual float scrollPosition() const = 0;            // with the compensation that is asked for
  virtual float normalizedScrollPosition() const = 0;  // 0 at the left or the bottom
  virtual bool isHorizontal() const = 0;
  virtual int directionValue() const = 0;  // -1: it begins at the bottom, or at the right

  virtual void SetContentSize(float contentSize) = 0;
  // Back to the beginning; the cells are unseen for a moment. A later call takes over.
  virtual void Reset(Delegate<> completionHandler) = 0;
  virtual void OnElementSizeChanged(int index, float newSize) = 0;
  // Scrolls by `delta` late in this frame; a drag or a fling goes on.
  virtual void CompensateScrollPosition(float delta) = 0;
  // Jumps. `onComplete` comes a frame later, or at once when it is there already, and never when another jump
  // follows first.
  virtual void SetScrollPosition(float position, Delegate<> onComplete) = 0;
  // Tells its position again.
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
