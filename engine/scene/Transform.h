#pragma once

#include "engine/Math.h"
#include "libs/base/Ref.h"

namespace engine {

class RectTransform;
class SceneObject;

// The position, rotation and scale of an object, relative to its parent (local) and in the world. If the
// object has a RectTransform, the local position is computed from it, and SetLocalPosition moves the
// RectTransform.
class Transform final : public Tracked {
 public:
  SceneObject& object() const { return _object; }

  // ---- relative to the parent
  const Vector3& localPosition() const { return _rect ? PositionOfRect() : _position; }
  const Quaternion& localRotation() const { return _rotation; }
  const Vector3& localScale() const { return _scale; }
  Vector3 localEuler() const { return _rotation.euler(); }
  void SetLocalPosition(const Vector3& position);
  void SetLocalRotation(const Quaternion& rotation);
  void SetLocalScale(const Vector3& scale);
  void SetLocalEuler(const Vector3& degrees) { SetLocalRotation(Quaternion::FromEuler(degrees)); }

  // ---- in the world
  Vector3 position() const { return toWorld().Point({}); }
  Quaternion rotation() const;
  Vector3 euler() const { return rotation().euler(); }
  Vector3 scale() const;  // not exact if the object is turned and an ancestor is scaled unevenly
  void SetPosition(const Vector3& position);
  void SetRotation(const Quaternion& rotation);
  void SetEuler(const Vector3& degrees) { SetRotation(Quaternion::FromEuler(degrees)); }
  void SetPose(const Vector3& position, const Quaternion& rotation);

  Vector3 forward() const { return rotation() * Vector3::Forward(); }
  Vector3 right() const { return rotation() * Vector3::Right(); }
  Vector3 up() const { return rotation() * Vector3::Up(); }
  void SetForward(const Vector3& direction) { SetRotation(Quaternion::Looking(direction)); }
  void LookAt(const Vector3& point, const Vector3& up = Vector3::Up());
  // Turns the object about one of its own axes.
  void Turn(const Vector3& axis, float degrees) {
    SetLocalRotation(_rotation * Quaternion::FromAxis(axis, degrees));
  }

  // ---- conversions. Points are moved, turned and scaled. Vectors aren't moved. Directions are only turned.
  Vector3 PointToWorld(const Vector3& point) const { return toWorld().Point(point); }
  Vector3 PointToLocal(const Vector3& point) const { return toLocal().Point(point); }
  Vector3 VectorToWorld(const Vector3& vector) const { return toWorld().Direction(vector); }
  Vector3 DirectionToWorld(const Vector3& direction) const { return rotation() * direction; }
  const Matrix& toWorld() const;
  Matrix toLocal() const { return toWorld().Inverse(); }

  // Null if the object has no RectTransform.
  RectTransform* rect() const { return _rect; }

 private:
  friend class RectTransform;
  friend class SceneObject;
  friend class ComponentScheduler;
  explicit Transform(SceneObject& object) : _object(object) {}
  void Changed();
  void SetWorld(const Vector3& position, const Quaternion& rotation, const Vector3& scale);
  const Transform* parent() const;
  const Vector3& PositionOfRect() const;

  SceneObject& _object;
  RectTransform* _rect = nullptr;
  mutable Vector3 _position;
  Quaternion _rotation;
  Vector3 _scale = Vector3::One();
  mutable bool _stale = true;  // whether `_toWorld` is out of date, here and in all objects below
  mutable Matrix _toWorld;
};

}  // namespace engine
