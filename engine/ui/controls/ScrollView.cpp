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

// The further it is pulled beyond its end, the less it follows.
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
  _dragging = false;
  StopMovement();
}

// ---- measures

Rect ScrollView::ContentArea() const {
  Rect area = _content->rect(), seen = ViewArea();
  const SceneObject* view = &viewport()->object();
  for (Ref<SceneObject> at = &_content->object(); at && at != view; at = at->parent()) {
    Vector2 place(at->transform().localPosition()), scale(at->transform().localScale());
    area = Rect::Between(place + area.min() * scale, place + area.max() * scale);
  }
  Vector2 missing{std::max(seen.width - area.width, 0.0f), std::max(seen.height - area.height, 0.0f)};
  Vector2 before = missing * _content->pivot();
  return {area.x - before.x, area.y - before.y, area.width + missing.x, area.height + missing.y};
}

Vector2 ScrollView::GapAfter(Vector2 delta) const {
  Rect area = ContentArea(), seen = ViewArea();
  auto gap = [](float min, float max, float seenMin, float seenMax) {
    if (max < seenMax - 0.001f) return seenMax - max;
    return min > seenMin + 0.001f ? seenMin - min : 0;
  };
  return {_horizontal ? gap(area.x + delta.x, area.xMax() + delta.x, seen.x, seen.xMax()) : 0,
          _vertical ? gap(area.y + delta.y, area.yMax() + delta.y, seen.y, seen.yMax()) : 0};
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

// ---- dragged

void ScrollView::OnBeginDrag(PointerEvent& event) {
  std::optional<Vector2> point = ScreenPointToLocal(*viewport(), event.position, event.pressCamera());
  if (!_content || !point) return;
  _pointerStart = *point;
  _contentStart = _content->anchoredPosition();
  _dragging = true;
}

void ScrollView::OnDrag(PointerEvent& event) {
  std::optional<Vector2> point = ScreenPointToLocal(*viewport(), event.position, event.pressCamera());
  if (!_dragging || !_content || !point) return;
  Vector2 to = _contentStart + *point - _pointerStart;
  Vector2 gap = GapAfter(to - _content->anchoredPosition());
  to += gap;
  if (_movement == ScrollMovement::elastic)
    to -= Vector2{Rubber(gap.x, ViewArea().width), Rubber(gap.y, ViewArea().height)};
  MoveTo(to);
}

void ScrollView::OnScroll(PointerEvent& event) {
  if (!_content) return;
  // One wheel serves either direction.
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
  Vector2 gap = GapAfter({});
  if (!_dragging && (gap.x != 0 || gap.y != 0 || _velocity.x != 0 || _velocity.y != 0)) {
    Vector2 to = _content->anchoredPosition();
    for (int axis : {0, 1}) {
      float& speed = At(_velocity, axis);
      if (_movement == ScrollMovement::elastic && At(gap, axis) != 0) {
        // A spring that comes to rest without swinging.
        float stiffness = 2 / _elasticity, beyond = -At(gap, axis);
        float pull = (speed + stiffness * beyond) * seconds, left = std::exp(-stiffness * seconds);
        speed = (speed - stiffness * pull) * left;
        float rest = (beyond + pull) * left;
        if (std::abs(rest) < 0.1f && std::abs(speed) < 1) rest = speed = 0;
        At(to, axis) += rest - beyond;
      } else if (_inertia) {
        speed *= std::pow(_decelerationRate, seconds);
        if (std::abs(speed) < 1) speed = 0;
        At(to, axis) += speed * seconds;
      } else {
        speed = 0;
      }
    }
    if (_movement == ScrollMovement::clamped) to += GapAfter(to - _content->anchoredPosition());
    MoveTo(to);
  }
  Vector2 position = _content->anchoredPosition();
  if (_dragging && _inertia) {
    Vector2 speed = (position - _positionBefore) / seconds;
    _velocity = Lerp(_velocity, speed, std::min(seconds * 10, 1.0f));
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

}  // namespace engine
