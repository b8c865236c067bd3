/*
 * Takes a pooled object into use and back. Spawn remembers the current parent, starts a new `_use`
 * flag and shows the object; Release ends the flag, cleans up and puts the object back below that
 * parent.
 */
#include "core/pools/PoolObject.h"

#include "core/assets/GODestroyCatcher.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/CatchAndLog.h"
#include "libs/logging/CustomLog.h"

namespace core {

Ref<PoolObject> PoolObject::Spawn(const Ref<SceneObject>& parent, const Vector3& position,
                                  const Quaternion& rotation) {
  _isFree = false;
  // Each use has its own flag, so references from an earlier use stay none.
  _use = AliveFlag::New();
  _root = object().parent();
  object().SetParent(parent);
  transform().SetLocalPosition(position);
  transform().SetLocalRotation(rotation);
  object().SetActive(true);
  return thisUse();
}

void PoolObject::Release() {
  // The flag is unset until the first Spawn, so this object was never taken from a pool.
  if (!_use) {
    object().SetActive(false);
    return CustomLog::LogWarning("No pool contains the object: " + object().path());
  }
  if (isReleased()) return;
  // Ended before the cleanup, so a nested call of Release returns early.
  _use.End();
  if (_useReleaseImpl) CatchAndLog("the end of a pooled object's use", [this] { ReleaseImpl(); });
  if (Ref<GODestroyCatcher> shown = object().Get<GODestroyCatcher>()) shown->OnPoolRelease();
  object().SetActive(false);
  transform().SetLocalScale(Vector3::One());
  object().SetParent(_root);
  _isFree = true;  // set last, because the calls above may take objects from this pool
}

void PoolObject::SelfDestroy() { object().Destroy(); }

void PoolObject::Destroyed() {
  _use.End();
  CustomLog::Log("Object destroy, please check release on parent");
}

}  // namespace core
