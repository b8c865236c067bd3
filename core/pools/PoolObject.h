#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace core {

// An effect, or a part of a window, that is used again and again. The SimplePoolManager lends it out, and
// Release gives it back.
class PoolObject : public Component {
 public:
  ~PoolObject() override { _use.End(); }

  bool isReleased() const { return !_use.alive(); }
  // Switches it off and gives it back, once.
  void Release();
  // Leaves its pool for good.
  virtual void SelfDestroy();

  // This object until it is released. Then the reference reads as none, so that a latecomer, such as a
  // time-out, can't touch it while somebody else uses it.
  Ref<PoolObject> thisUse() { return {this, _use}; }

  // ---- for its pool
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
  Ref<SceneObject> _root;  // where it rests
};

}  // namespace core
