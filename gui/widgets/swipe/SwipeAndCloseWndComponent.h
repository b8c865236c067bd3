#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "libs/base/Event.h"

namespace engine {
class RectTransform;
struct PointerEvent;
}  // namespace engine

namespace gui {

class BaseSwipeHandler;
class DragAndClickEventCatcher;

// Lets the player swipe away a window that is a panel at the side of the screen. It closes if the panel is
// released more than halfway out, or at a tap beside it. In templates it is `drawerWindow`.
class SwipeAndCloseWndComponent final : public Component {
 public:
  struct AnimationSettings {
    float animationTime = 0.3f;
    Ease ease = Ease::outSine;
    FIELDS(animationTime, ease)
  };

  Event<float> onTargetPositionChanged;
  Event<> onDragBegin;  // really raised at every step that moves the panel
  Event<> onDragEnded;  // after a drag, if the panel stays open
  Event<> onClick;

  float openPos() const { return _rightLeftSwipe ? _maxPosX : _minPosX; }
  float closePos() const { return _rightLeftSwipe ? _minPosX : _maxPosX; }

 private:
  void Created() override;
  void OnShown();
  void Drag(PointerEvent& event);
  void EndDrag(PointerEvent& event);
  void Click(PointerEvent& event);
  void SlideTo(float x, bool closes);
  void MoveTo(float x);

  AUTHORED_LIST(DragAndClickEventCatcher, _dragAndClickEventCatchers, 0);
  OPTIONAL(RectTransform, _targetRectTransform);
  SETTING(AnimationSettings, _animationSettings);
  AUTHORED_LIST(BaseSwipeHandler, _baseSwipeHandlers, 0);
  SETTING(float, _swipeDelta, 20);       // a swipe begins with a sideways step of at least this length
  SETTING(bool, _rightLeftSwipe, true);  // true: the panel closes to the left, false: to the right

  bool _initialized = false, _isInputEnabled = false, _isDragging = false, _isSwipeStarted = false;
  float _defaultYPos = 0, _minPosX = 0, _maxPosX = 0;
};

// The base of components that react when a SwipeAndCloseWndComponent moves its panel.
class BaseSwipeHandler : public Component {
 public:
  virtual void Init(const Ref<SwipeAndCloseWndComponent>& component, float minPos, float maxPos);
  virtual void Dispose() {}

 protected:
  Ref<SwipeAndCloseWndComponent> _swipeAndCloseWndComponent;
  float _minPos = 0, _maxPos = 0;
};

// Keeps the list on the same object from scrolling while the panel moves.
class CarouselBlockerSwipeHandler final : public BaseSwipeHandler {
 public:
  void Init(const Ref<SwipeAndCloseWndComponent>& component, float minPos, float maxPos) override;

 private:
  void Block();
  void Unblock();
};

// Fades out the image on the same object while the panel slides out.
class FadeOnSwipeHandler final : public BaseSwipeHandler {
 public:
  void Init(const Ref<SwipeAndCloseWndComponent>& component, float minPos, float maxPos) override;
  void Dispose() override;

 private:
  void Created() override;
  void Fade(float x);

  float _startAlpha = 1;
};

}  // namespace gui
