/*
 * Computes world matrices on demand and caches them. The setters store local values and call
 * Changed, which marks the object and all below it as stale; toWorld later rebuilds the matrix
 * from the parent's. World setters convert their values to the parent's space and then use the
 * local setters.
 */
#include "engine/scene/Transform.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace engine {
namespace {

// The shrink of a RectTransform affects the world matrix and scale, but localScale() doesn't
// include it.
Vector3 DrawnScale(const Transform& transform) {
  return transform.rect() ? transform.localScale() * transform.rect()->shrink() : transform.localScale();
}

}  // namespace

const Transform* Transform::parent() const {
  return _object._parent ? &_object._parent->_transform : nullptr;
}

void Transform::Changed() {
  // If this object is stale, all objects below it are too, so the walk can stop. toWorld keeps
  // this true by refreshing the parents whenever it refreshes a child.
  if (_stale) return;
  _stale = true;
  for (SceneObject* child : _object._children) child->_transform.Changed();
}

const Vector3& Transform::PositionOfRect() const {
  Vector2 place = _rect->localPosition();
  _position.x = place.x;
  _position.y = place.y;
  return _position;
}

void Transform::SetLocalPosition(const Vector3& position) {
  if (_rect) _rect->MoveTo(Vector2(position));
  // Keeps z, which PositionOfRect leaves alone; it overwrites x and y from the RectTransform at
  // each read.
  _position = position;
  Changed();
}

void Transform::SetLocalRotation(const Quaternion& rotation) {
  _rotation = rotation;
  Changed();
}

void Transform::SetLocalScale(const Vector3& scale) {
  _scale = scale;
  Changed();
}

const Matrix& Transform::toWorld() const {
  if (_stale) {
    _toWorld = Matrix::Placing(localPosition(), _rotation, DrawnScale(*this));
    if (const Transform* above = parent()) _toWorld = above->toWorld() * _toWorld;
    _stale = false;
  }
  return _toWorld;
}

// Not cached: each call multiplies the rotations from the root down to this object.
Quaternion Transform::rotation() const {
  const Transform* above = parent();
  return above ? above->rotation() * _rotation : _rotation;
}

Vector3 Transform::scale() const {
  const Transform* above = parent();
  return above ? above->scale() * DrawnScale(*this) : DrawnScale(*this);
}

void Transform::SetPosition(const Vector3& position) {
  const Transform* above = parent();
  SetLocalPosition(above ? above->PointToLocal(position) : position);
}

void Transform::SetRotation(const Quaternion& rotation) {
  const Transform* above = parent();
  // The world rotation is the parent's times the local one, so the parent's inverse must stand on
  // the left.
  SetLocalRotation(above ? above->rotation().inverse() * rotation : rotation);
}

void Transform::SetPose(const Vector3& position, const Quaternion& rotation) {
  SetPosition(position);
  SetRotation(rotation);
}

void Transform::SetWorld(const Vector3& position, const Quaternion& rotation, const Vector3& scale) {
  SetPose(position, rotation);
  // An axis that the parents scale to 0 gets 0 instead of a division by zero. Otherwise, a wanted
  // 6 under a parent scale of 2 gives 3.
  Vector3 above = parent() ? parent()->scale() : Vector3::One();
  auto divide = [](float whole, float part) { return part == 0 ? 0 : whole / part; };
  SetLocalScale({divide(scale.x, above.x), divide(scale.y, above.y), divide(scale.z, above.z)});
}

void Transform::LookAt(const Vector3& point, const Vector3& up) {
  Vector3 way = point - position();
  // A point at the object's own position gives no direction, so the rotation stays.
  if (way.squaredLength() > 0) SetRotation(Quaternion::Looking(way, up));
}

}  // namespace engine
