#pragma once

#include <memory>
#include <string>

#include "engine/Math.h"
#include "game/towndefence/battle/MinModValue.h"
#include "game/towndefence/battle/TownDefenceAbilities.h"
#include "libs/base/Event.h"

namespace towndefence {

// A crowd of undead that walks and fights as one unit. It heads for the nearest tower. Its attacks get weaker
// as it loses hit points.
class TownDefenceHorde final : public Tracked {
 public:
  static constexpr float AGRO_RADIUS = 4;  // the horde turns to a tower that it passes within this distance

  TownDefenceHorde(const EnemyTemplate& enemy, const TownDefenceWave& spawnWave,
                   const Ref<SceneObject>& hordeParent, ITownDefenceGameControls& controls,
                   IRKCommandDispatcher& dispatcher);

  Event<> onDamageTaken, onAttack, onTargetChanged, onDestroyed;

  float hp;
  const Ref<HordeEntity> view;
  const Ref<HordeNavAgent> navAgent;
  const std::string enemyType;
  Ref<TownDefenceTower> target, currentAttackTarget;  // the tower it walks to, and the one it fights
  float incoming_damage_mul = 1;                      // raised by abilities that mark the horde
  Vector3 positionCached;                             // the position at the start of the tick

  bool showHp() const;
  float attackDamage() const;
  bool InRange(const TownDefenceTower& tower, float radius) const;
  bool IsCloserThen(const TownDefenceTower& one, const TownDefenceTower& another) const;
  void SetAttackAbility(std::shared_ptr<TownDefenceAttackAbility> ability) {
    _attackAbility = std::move(ability);
  }

  // Looks for towers along the way only if `isPerfomanceTick` is true, to save time.
  void Update(const GameState& state, bool isPerfomanceTick);
  void TakeDamage(float damage);
  void WarpPosition(const Vector3& position);
  void AddSpeedMod(uint32_t token, float mod);
  void RemoveSpeedMod(uint32_t token);
  void Destroy();

 private:
  void ChooseTarget(const GameState& state, bool looksAround);
  Ref<TownDefenceTower> NearestTower(const GameState& state, float radius) const;
  bool Fight(const GameState& state);  // returns whether the horde's target is in reach
  void ApplySpeed();

  const EnemyTemplate& _enemy;
  float _attackCooldown = 0;
  MinModValue _moveSpeedMul{1};
  std::shared_ptr<TownDefenceHordeAbility> _ability;
  std::shared_ptr<TownDefenceAttackAbility> _attackAbility;
};

}  // namespace towndefence
