#pragma once

#include <optional>
#include <string>

#include "core/pools/PoolObject.h"
#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Authored.h"
#include "game/towndefence/SiegeForward.h"

namespace towndefence {

// The visual effect of a shot. It returns to its pool after `despawn_time` seconds; if that is 0, the caller
// must release it.
class TowerShotEffect : public PoolObject {
 public:
  void Fire(Transform& target, const Vector3& from);

  SETTING(float, betweenShotsTime, 0.2f);  // the shortest time between two effects of one attacker
  SETTING(float, despawn_time, 0);
  SETTING(Vector3, spawnOffset);
  SETTING(Vector3, targetOffset);
  SETTING(float, betweenSoundTime, 0);
  SETTING(std::string, soundName);

 protected:
  virtual void ShotAt(Transform& target, const Vector3& from) = 0;
  void ReleaseImpl() override;

  Tween _motion;

 private:
  Tween _timeOut;
};

class LineShotEffect final : public TowerShotEffect {
 public:
  SETTING(float, randomRadius, 0);
  SETTING(bool, fade, false);
  SETTING(bool, trackTarget, false);

 private:
  void ShotAt(Transform& target, const Vector3& from) override;
  void Frame() override;

  std::optional<std::pair<Color, Color>> _sourceColors;
  Ref<Transform> _trackTarget;
  Vector3 _trackOffset;
};

class TrailShotEffect final : public TowerShotEffect {
  void ShotAt(Transform& target, const Vector3& from) override;
};

// Particles that fly to the target, or appear there if `moveSpeed` is 0. With `dontMove`, they stay at the
// attacker.
class ParticleShotEffect final : public TowerShotEffect {
 public:
  SETTING(float, moveSpeed, 0);
  SETTING(bool, rotateAtTarget, false);
  SETTING(bool, dontMove, false);

 private:
  void ShotAt(Transform& target, const Vector3& from) override;
};

}  // namespace towndefence
