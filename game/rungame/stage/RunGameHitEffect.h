#pragma once

#include "core/pools/PoolObject.h"
#include "core/pools/PoolTag.h"

namespace rungame {

// The sparks of a hit, a shot or a healing.
class RunGameHitEffect final : public PoolObject {
 public:
  static constexpr const char *NORMAL_PATH = "PoolObjects/Particle/run_game_hit",
                              *CRIT_PATH = "PoolObjects/Particle/run_game_crit",
                              *HEAL_PATH = "PoolObjects/Particle/run_game_heal",
                              *ROLLOUT_PATH = "PoolObjects/Particle/run_game_rollout";

  // The reference is valid until the effect is released.
  static Ref<RunGameHitEffect> Spawn(const std::string& path, const Ref<SceneObject>& parent, PoolTag tag);
  void Init(const Vector3& position);
  void Init(const Transform& place);  // copies the position and the rotation of `place`
  void ReleaseOnTimeOut();

 protected:
  void ReleaseImpl() override;

 private:
  SETTING(float, _despawnTime, 1);
  SETTING(std::string, _sound);
};

}  // namespace rungame
