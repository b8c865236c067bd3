#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace core {

// An effect, or a part of a window, that is reused. SimplePoolManager::Spawn takes it from its pool, and
// Release gives it back.
class PoolObject : public Component {
 public:
  ~PoolObject() override { _use.End(); }

  bool isReleased() const { return !_use.alive(); }
  // Deactivates the object and gives it back to its pool. Later calls do nothing.
  void Release();
  // Destroys the object instead of giving it back to its pool.
  virtual void SelfDestroy();

  // A reference that becomes none when this object is released. So a late callback, such as a timeout, can't
  // change the object after other code has taken it from the pool.
  Ref<PoolObject> thisUse() { return {this, _use}; }

  // ---- called by its pool
  bool isFree() const { return _isFree; }
  Ref<PoolObject> Spawn(const Ref<SceneObject>& parent, const Vector3& position, const Quaternion& rotation);

 protected:
  // Override it to clean up before the object goes back to its pool.
  virtual void ReleaseImpl() {}
  void Destroyed() override;

 private:
  SETTING(bool, _useReleaseImpl, true);
  bool _isFree = true;
  AliveFlag _use;
  Ref<SceneObject> _root;  // the object's parent while it isn't in use
};

}  // namespace core
