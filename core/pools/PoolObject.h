#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace core {

// An effect, or a part of a window, that is reused. SimplePoolManager::Spawn returns it, and Release gives it
// back.
class PoolObject : public Component {
 public:
  ~PoolObject() override { _use.End(); }

  bool isReleased() const { return !_use.alive(); }
  // Deactivates the object and gives it back to its pool. Later calls do nothing.
  void Release();
  // Destroys the object, instead of giving it back.
  virtual void SelfDestroy();

  // A reference to this object that becomes none when the object is released. So a late callback, such as a
  // timeout, can't change it while it is used again elsewhere.
  Ref<PoolObject> thisUse() { return {this, _use}; }

  // ---- called by its pool
  bool isFree() const { return _isFree; }
  Ref<PoolObject> Spawn(const Ref<SceneObject>& parent, const Vector3& position, const Quaternion& rotation);

 protected:
  // Override it to clean up when the object is released.
  virtual void ReleaseImpl() {}
  void Destroyed() override;

 private:
  SETTING(bool, _useReleaseImpl, true);
  bool _isFree = true;
  AliveFlag _use;
  Ref<SceneObject> _root;  // its parent while it isn't used
};

}  // namespace core
