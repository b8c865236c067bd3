#pragma once

#include <map>
#include <string>

#include "engine/Math.h"
#include "game/towndefence/SiegeForward.h"
#include "libs/base/Ref.h"

namespace towndefence {

class TowerShotEffect;

// Shows the shots of one attacker, and plays their sounds. Leaves some out if they follow each other faster
// than TowerShotEffect's settings allow.
class TownDefenceAttackViewSystem {
 public:
  static constexpr std::string_view SHOT_EFFECTS_PATH = "PoolObjects/TowerDefence/";

  // Takes an effect from its pool and places it at `position`. Returns null if the effect doesn't exist.
  static Ref<PoolObject> Spawn(std::string_view folder, std::string_view name, const Vector3& position);

  void ShootAt(Transform& target, double time, const std::string& effectName, const Vector3& fromPosition);
  // Ends the latest effect of this name, but no earlier ones.
  void DeSpawnEffect(const std::string& effectName);
  void ClearAllEffects();

 private:
  struct ShotMeta {
    double lastShot = 0, lastSoundTime = 0;
    float betweenShotsTime = 0, betweenSoundTime = 0;
    std::string soundName;
    Ref<TowerShotEffect> lastEffect;  // null after the effect has returned to its pool
  };

  std::map<std::string, ShotMeta> _shotEffects;
};

}  // namespace towndefence
