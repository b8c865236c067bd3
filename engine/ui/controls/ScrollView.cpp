#include "engine/ui/controls/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/FrameLoop.h"
#include "engine/ui/ScreenPoint.h"
#include "libs/base/Clock.h"

namespace engine {
namespace {

float& At(Vector2& v, int axis) { return axis == 0 ? v.x : v.y; }
float At(const Vector2& v, int axis) { return axis == 0 ? v.x : v.y; }

// In units per second. If the content glides faster than this, a touch only stops it and clicks nothing.
constexpr float StoppingSpeed = 100;
constexpr float GlideStep = 1 / 240.0f;
constexpr float MaxGlideTime = 10;  // seconds, after which all content is at rest

// How far content moves beyond its end when a finger pulls it by `beyond`: less than the finger, and at most
// by `view`, the viewport's size.
float Rubber(float beyond, float view) {
  if (view <= 0) return 0;
  return std::copysign((1 - 1 / (std::abs(beyond) * 0.55f / view + 1)) * view, beyond);
}

}  // namespace

void ScrollView::SetDirections(bool horizontal, bool vertical) {
  _horizontal = horizontal;
  _vertical = vertical;
}

Ref<RectTransform> ScrollView::viewport() const {
  if (_viewport) return _viewport;
  return &rectTransform();
}

void ScrollView::Enabled() {
  TheFrameLoop().at(FramePhase::scroll).Add(this, &ScrollView::Run);
  if (_content) _positionBefore = _content->anchoredPosition();
}

void ScrollView::Disabled() {
  TheFrameLoop().at(FramePhase::scroll).Remove(this, &ScrollView::Run);
  _finger = nullptr;
  StopMovement();
}

// ---- areas and positions

Rect ScrollView::ContentArea() const {
  Rect area = _content->rect(), seen = ViewArea();
  const SceneObject* view = &viewport()->object();
  for (const SceneObject* at = &_content->object(); at && at != view; at = at->above()) {
    Vector2 place(at->transform().localPosition()), scale(at->transform().localScale());
    area = Rect::Between(place + area.min() * scale, place + area.max() * scale);
  }
  Vector2 missing{std::max(seen.width - area.width, 0.0f), std::max(seen.height - area.height, 0.0f)};
  Vector2 before = missing * _content->pivot();
  return {area.x - before.x, area.y - before.y, area.width + missing.x, area.height + missing.y};
}

ScrollView::Room ScrollView::RoomAlong(int axis) const {
  Rect area = ContentArea(), seen = ViewArea();
  auto exact = [](float way) { return std::abs(way) < 0.001f ? 0 : way; };
  return {exact(At(seen.max(), axis) - At(area.max(), axis)),
          exact(At(seen.min(), axis) - At(area.min(), axis))};
}

Vector2 ScrollView::GapAfter(Vector2 way) const {
  auto gap = [&](int axis) { return RoomAlong(axis).Keep(At(way, axis)) - At(way, axis); };
  return {_horizontal ? gap(0) : 0, _vertical ? gap(1) : 0};
}

float ScrollView::NormalizedAlong(int axis) const {
  if (!_content) return 0;
  Rect area = ContentArea(), seen = ViewArea();
  float hidden = At(area.size(), axis) - At(seen.size(), axis),
        passed = At(seen.min(), axis) - At(area.min(), axis);
  return hidden > 0.001f ? passed / hidden : passed > 0 ? 1 : 0;
}

void ScrollView::SetNormalizedAlong(int axis, float position) {
  if (!_content) return;
  Rect area = ContentArea(), seen = ViewArea();
  float hidden = At(area.size(), axis) - At(seen.size(), axis);
  float way = At(seen.min(), axis) - position * hidden - At(area.min(), axis);
  if (std::abs(way) < 0.01f) return;
  Vector2 to = _content->anchoredPosition();
  At(to, axis) += way;
  _content->SetAnchoredPosition(to);
  At(_velocity, axis) = 0;
}

void ScrollView::ShiftContent(Vector2 way) {
  _content->SetAnchoredPosition(_content->anchoredPosition() + way);
  _contentStart += way;
  _positionBefore += way;
}

// ---- dragging

void ScrollView::OnPotentialDrag(PointerEvent& event) {
  if (isDragged() || _velocity.length() > StoppingSpeed) event.eligibleForClick = false;
  StopMovement();
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
  // Further fingers are ignored during a drag.
  if (isDragged() && _finger != &event) {
    event.dragTarget = nullptr;
    return;
  }
  // The drag starts from the finger's position in the previous frame, because a quick flick may begin and end
  // within one frame.
  std::optional<Vector2> point =
      ScreenPointToLocal(*viewport(), event.position - event.delta, event.pressCamera());
  if (!_content || !point) return;
  _pointerStart = *point;
  _contentStart = _content->anchoredPosition();
  _finger = &event;
  _dragSpeed = {};
}

void ScrollView::OnDrag(PointerEvent& event) {
  std::optional<Vector2> point = ScreenPointToLocal(*viewport(), event.position, event.pressCamera());
  if (_finger != &event || !_content || !point) return;
  Vector2 to = _contentStart + *point - _pointerStart;
  Vector2 gap = GapAfter(to - _content->anchoredPosition());
  to += gap;
  if (_movement == ScrollMovement::elastic)
    to -= Vector2{Rubber(gap.x, ViewArea().width), Rubber(gap.y, ViewArea().height)};
  MoveTo(to);
}

void ScrollView::OnScroll(PointerEvent& event) {
  if (!_content) return;
  // The vertical wheel also scrolls a list that only moves horizontally.
  Vector2 lines = event.scroll;
  if (_horizontal && !_vertical && lines.x == 0) lines = {-lines.y, 0};
  Vector2 way = Vector2{lines.x, -lines.y} * _sensitivity;
  MoveTo(_content->anchoredPosition() + way + GapAfter(way));
}

void ScrollView::MoveTo(Vector2 position) {
  Vector2 now = _content->anchoredPosition();
  _content->SetAnchoredPosition({_horizontal ? position.x : now.x, _vertical ? position.y : now.y});
}

// ---- every frame

void ScrollView::ScrollFrame() {
  float seconds = TheClock().unscaledDeltaTime();
  if (!_content || seconds <= 0) return;
  if (!isDragged()) Glide(std::min(seconds, MaxGlideTime));
  Vector2 position = _content->anchoredPosition();
  if (isDragged() && _inertia) {
    _dragSpeed.Add(position - _positionBefore);
    _velocity = _dragSpeed.perSecond();
  }
  Rect area = ContentArea(), seen = ViewArea();
  auto differs = [](const Rect& a, const Rect& b) {
    return Distance(a.min(), b.min()) > 0.001f || Distance(a.max(), b.max()) > 0.001f;
  };
  bool changed = differs(area, _areaBefore) || differs(seen, _viewBefore);
  _positionBefore = position;
  _areaBefore = area;
  _viewBefore = seen;
  if (changed) onValueChanged.Raise(normalizedPosition());
}

// Lets the content glide after a fling, and spring back from beyond its end. Small steps make the result
// almost independent of the frame rate.
void ScrollView::Glide(float seconds) {
  if (_velocity == Vector2() && GapAfter({}) == Vector2()) return;
  Vector2 way;
  for (int axis : {0, 1}) {
    float &speed = At(_velocity, axis), &moved = At(way, axis);
    if (!(axis == 0 ? _horizontal : _vertical)) {
      speed = 0;
      continue;
    }
    Room room = RoomAlong(axis);
    for (float rest = seconds; rest > 0; rest -= GlideStep) {
      float step = std::min(rest, GlideStep), beyond = moved - room.Keep(moved);
      if (_movement == ScrollMovement::elastic && beyond != 0) {
        // A critically damped spring moves the content back without swinging.
        float stiffness = 2 / _elasticity, pull = (speed + stiffness * beyond) * step;
        float left = std::exp(-stiffness * step);
        speed = (speed - stiffness * pull) * left;
        float stays = (beyond + pull) * left;
        if (std::abs(stays) < 0.1f && std::abs(speed) < 1) stays = speed = 0;
        moved += stays - beyond;
      } else if (_inertia) {
        speed *= std::pow(_decelerationRate, step);
        if (std::abs(speed) < 1) speed = 0;
        moved += speed * step;
      } else {
        speed = 0;
      }
    }
    if (_movement == ScrollMovement::clamped && moved != room.Keep(moved)) {
      moved = room.Keep(moved);
      speed = 0;
    }
  }
  MoveTo(_content->anchoredPosition() + way);
}

}  // namespace engine
