#pragma once

#include <algorithm>

#include "engine/input/DragSpeed.h"
#include "engine/input/PointerHandlers.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"

namespace engine {

// Elastic content can be pulled beyond its ends and springs back; clamped content stops at its ends.
ENUM(ScrollMovement, uint8_t, elastic, clamped)

// Shows a part of its content, which may be larger than the view. The player drags or flings the content,
// with one finger at a time. Code may move it at any time, also during a drag.
class ScrollView : public UIElement,
                   public IPotentialDragHandler,
                   public IBeginDragHandler,
                   public IDragHandler,
                   public IEndDragHandler,
                   public IScrollHandler {
 public:
  // The viewport is the area in which the content is visible. By default, it is this object's rectangle.
  const Ref<RectTransform>& content() const { return _content; }
  void SetContent(const Ref<RectTransform>& content) { _content = content; }
  Ref<RectTransform> viewport() const;
  void SetViewport(const Ref<RectTransform>& viewport) { _viewport = viewport; }

  // ---- how the content moves
  bool isHorizontal() const { return _horizontal; }
  bool isVertical() const { return _vertical; }
  void SetDirections(bool horizontal, bool vertical);
  ScrollMovement movement() const { return _movement; }
  void SetMovement(ScrollMovement movement) { _movement = movement; }
  bool inertia() const { return _inertia; }
  void SetInertia(bool inertia) { _inertia = inertia; }

  // ---- the content's position
  // The content's velocity in units per second.
  Vector2 velocity() const { return _velocity; }
  void SetVelocity(Vector2 velocity) { _velocity = velocity; }
  void StopMovement() { _velocity = {}; }
  bool isDragged() const { return _finger && _finger->dragging; }
  // The visible part of the content: (0, 0) is its lower left corner, (1, 1) its upper right one.
  Vector2 normalizedPosition() const { return {NormalizedAlong(0), NormalizedAlong(1)}; }
  float horizontalNormalizedPosition() const { return NormalizedAlong(0); }
  float verticalNormalizedPosition() const { return NormalizedAlong(1); }
  void SetHorizontalNormalizedPosition(float position) { SetNormalizedAlong(0, position); }
  void SetVerticalNormalizedPosition(float position) { SetNormalizedAlong(1, position); }
  // Moves the content by `way`. A drag or a fling continues from there.
  void ShiftContent(Vector2 way);
  // Raised with normalizedPosition() in each frame in which the content has moved, or it or the viewport has
  // changed its size.
  Event<Vector2> onValueChanged;

  // If the content is moving fast, a press only stops it and doesn't click anything.
  void OnPotentialDrag(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override {
    if (_finger == &event) _finger = nullptr;
  }
  void OnScroll(PointerEvent& event) override;

 protected:
  void Enabled() override;
  void Disabled() override;
  // Called each frame. Lets the content glide and raises onValueChanged.
  virtual void ScrollFrame();

 private:
  // The content's area in the viewport's coordinates, at least as large as the viewport.
  Rect ContentArea() const;
  Rect ViewArea() const { return viewport()->rect(); }
  // How far the content may move along an axis without leaving a gap: to the left or down (negative), and to
  // the right or up.
  struct Room {
    float down, up;
    float Keep(float way) const { return std::min(std::max(way, down), up); }
  };
  Room RoomAlong(int axis) const;
  // How far the content would have to move back after moving by `way`, to leave no gap in the viewport.
  Vector2 GapAfter(Vector2 way) const;
  void Glide(float seconds);
  float NormalizedAlong(int axis) const;
  void SetNormalizedAlong(int axis, float position);
  void MoveTo(Vector2 anchoredPosition);
  void Run() { ScrollFrame(); }

  AUTHORED(RectTransform, _viewport);
  AUTHORED(RectTransform, _content);
  SETTING(bool, _horizontal, false);
  SETTING(bool, _vertical, true);
  SETTING(ScrollMovement, _movement, ScrollMovement::elastic);
  SETTING(float, _elasticity, 0.1f);  // about how many seconds content takes to spring back
  SETTING(bool, _inertia, true);
  SETTING(float, _decelerationRate, 0.135f);  // the share of the velocity that is left after a second
  SETTING(float, _sensitivity, 60);           // units per line of the mouse wheel

  Vector2 _velocity;
  Ref<PointerEvent> _finger;  // the finger that drags the content
  DragSpeed<Vector2> _dragSpeed;
  Vector2 _pointerStart, _contentStart;  // at the start of the drag
  Vector2 _positionBefore;               // in the last frame
  Rect _areaBefore, _viewBefore;
};

}  // namespace engine
