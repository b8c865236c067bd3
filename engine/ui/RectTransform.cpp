/*
 * Computes the rectangle from anchors, pivot, anchoredPosition and sizeDelta whenever it is asked
 * for, going up through the parents as far as needed. No result is stored here, so nothing can
 * become outdated when a parent changes. The setters work backwards from the wanted result to
 * these four values and store them through Set, which reports a change only if there is one.
 */
#include "engine/ui/RectTransform.h"

#include <utility>

#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

float& Part(Vector2& v, int axis) { return axis == 0 ? v.x : v.y; }
float Part(const Vector2& v, int axis) { return axis == 0 ? v.x : v.y; }

}  // namespace

// The point of the parent's rectangle from which anchoredPosition is measured: (0, 0) to (1, 1).
Vector2 RectTransform::anchorOfPivot() const { return _anchorMin + (_anchorMax - _anchorMin) * _pivot; }

Rect RectTransform::above() const {
  const Transform* parent = transform().parent();
  return parent && parent->rect() ? parent->rect()->rect() : Rect();
}

// ---- the resulting rectangle

Vector2 RectTransform::size() const {
  Vector2 span = _anchorMax - _anchorMin;
  // With only one stretched axis, the general formula below still holds, as the other axis adds 0
  // * parent size.
  if (span.x == 0 && span.y == 0) return _sizeDelta;  // doesn't depend on the parent
  return above().size() * span + _sizeDelta;
}

// The pivot is the origin: a size of (200, 100) with the pivot (0.5, 0) gives x = -100, y = 0.
Rect RectTransform::rect() const {
  Vector2 own = size(), min = -(own * _pivot);
  return {min.x, min.y, own.x, own.y};
}

Vector2 RectTransform::localPosition() const { return above().At(anchorOfPivot()) + _anchoredPosition; }

std::array<Vector3, 4> RectTransform::worldCorners() const {
  Rect own = rect();
  const Matrix& toWorld = transform().toWorld();
  return {toWorld.Point({own.x, own.y}), toWorld.Point({own.x, own.yMax()}),
          toWorld.Point({own.xMax(), own.yMax()}), toWorld.Point({own.xMax(), own.y})};
}

// ---- setting values

void RectTransform::Changed() { transform().Changed(); }

void RectTransform::Set(Vector2& value, Vector2 to) {
  if (value.x == to.x && value.y == to.y) return;
  value = to;
  Changed();
}

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
  Set(_anchorMin, min);
  Set(_anchorMax, max);
}

// The inverse of offsetMin and offsetMax. _sizeDelta has to be set first, because the position is
// computed from the new one.
void RectTransform::SetOffsets(Vector2 min, Vector2 max) {
  Set(_sizeDelta, max - min);
  Set(_anchoredPosition, min + _sizeDelta * _pivot);
}

void RectTransform::SetSize(Vector2 size) {
  SetWidth(size.x);
  SetHeight(size.y);
}

void RectTransform::SetSizeAlong(int axis, float size) {
  float span = Part(_anchorMax, axis) - Part(_anchorMin, axis);
  Vector2 delta = _sizeDelta;
  // With anchors 0 and 1 in a parent 400 wide, a width of 300 needs a delta of 300 - 400 = -100.
  Part(delta, axis) = span == 0 ? size : size - Part(above().size(), axis) * span;
  Set(_sizeDelta, delta);
}

void RectTransform::SetInsetAndSize(int axis, bool fromEnd, float inset, float size) {
  Vector2 min = _anchorMin, max = _anchorMax, delta = _sizeDelta, position = _anchoredPosition;
  // `fromEnd` becomes the anchor 0 or 1. As both anchors are then equal, the delta is the size
  // itself.
  Part(min, axis) = Part(max, axis) = fromEnd;
  Part(delta, axis) = size;
  float pivot = Part(_pivot, axis);
  // With `fromEnd`, inset 10, size 100 and pivot 0.5, the pivot lies at -10 - 50 = -60 from the
  // parent's edge.
  Part(position, axis) = fromEnd ? -inset - size * (1 - pivot) : inset + size * pivot;
  SetAnchors(min, max);
  Set(_sizeDelta, delta);
  Set(_anchoredPosition, position);
}

void RectTransform::MovePivot(Vector2 pivot) {
  // The pivot's way within the rectangle, which the next line scales and turns into the parent's
  // directions. All of this needs the old _pivot, so it is computed before Set.
  Vector2 way = (pivot - _pivot) * size();
  Vector3 turned = transform().localRotation() * (Vector3(way) * transform().localScale() * _shrink);
  // If the two anchors differ, the point from which anchoredPosition is measured moves with the pivot.
  Vector2 byAnchors = (_anchorMax - _anchorMin) * above().size() * (pivot - _pivot);
  Set(_pivot, pivot);
  Set(_anchoredPosition, _anchoredPosition + Vector2(turned) - byAnchors);
}

// Rotation, scale and shrink aren't copied.
void RectTransform::CopyPlacement(const RectTransform& from) {
  SetAnchors(from._anchorMin, from._anchorMax);
  Set(_pivot, from._pivot);
  Set(_anchoredPosition, from._anchoredPosition);
  Set(_sizeDelta, from._sizeDelta);
}

void RectTransform::Fill(float margin) {
  SetAnchors({0, 0}, {1, 1});
  SetOffsets({margin, margin}, {-margin, -margin});
}

void RectTransform::SetShrink(float shrink) {
  if (std::exchange(_shrink, shrink) != shrink) Changed();
}

// The inverse of localPosition: only anchoredPosition changes, while anchors, pivot and size stay.
void RectTransform::MoveTo(Vector2 position) {
  Set(_anchoredPosition, position - above().At(anchorOfPivot()));
}

}  // namespace engine
