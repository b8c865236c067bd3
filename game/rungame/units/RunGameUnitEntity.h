#pragma once

#include <memory>

#include "core/events/TavrekEventWrapper.h"
#include "engine/Math.h"
#include "game/customisation/CustomisationItem.h"
#include "game/inventory/InventoryItemInfo.h"
#include "game/rungame/units/RunGameUnitStats.h"

namespace data {
struct AbilityTemplate;
}

namespace rungame {

class RunGameUnitStateMachine;
class RunGameUnitView;
struct RunGameState;

// A hero or an enemy in one battle. While the run is hidden, the unit has no view, and functions that only
// show something do nothing. Screens may still read the unit's values after the battle.
class RunGameUnitEntity : public Tracked, public std::enable_shared_from_this<RunGameUnitEntity> {
 public:
  RunGameUnitEntity(uint32_t battleId, std::string ident, bool isPlayerTeam, const RunGameUnitStats& stats,
                    RunGameState& gameState, std::string template_);
  virtual ~RunGameUnitEntity();

  TavrekEventWrapper<float> onHpChanged, onCritChanceChanged;

  // ---- identity
  const uint32_t battleId;  // the unit's number within the run
  const std::string ident;  // a hero's uid, or an enemy's kind
  const bool isPlayerTeam, isBoss;
  const float power;

  // ---- fighting; see RunGameUnitStats
  float hp, maxHp, attackDamage, critChance;
  float resistance = 0;  // 0.25 means that the unit takes a quarter less damage
  const float moveSpeed, previewSpeed, attackTime, attackRange, attackExecutionTime;
  const std::optional<float> firstAttackCooldown;
  float attackTimer = 0;  // seconds until the next attack begins, or the current one hits
  bool stunned = false;
  Vector3 battlePosition;  // relative to the RunGameBattleFieldView
  Ref<RunGameUnitEntity> target;

  // ---- looks
  const std::string template_, hitEffectName, attackEffectName;
  const std::optional<ClientData> visibleWeapon;
  customisation::CustomisationItems customisationItems;
  std::vector<inventory::InventoryItemInfo> inventory;
  std::string color;

  bool dead() const { return hp <= 0; }
  RunGameUnitStateMachine& stateMachine() const { return *_stateMachine; }
  void Update(float deltaTime);
  void EndBattle();

  // ---- walking

  // Uses `moveSpeed` in a battle, otherwise `previewSpeed`. Returns whether the unit has arrived.
  bool Move(float deltaTime, bool battle, const Vector3& to);
  void Stop();
  void SetBattlePosition(const Vector3& position);

  // ---- targets
  RunGameUnitEntity* livingTarget() const { return target && !target->dead() ? target.get() : nullptr; }
  float SquaredDistanceTo(const RunGameUnitEntity& other) const {
    return (other.battlePosition - battlePosition).squaredLength();
  }
  // Looks for a new target four times a second, or at once with `force`.
  void TryUpdateTargets(const RunGameState& state, bool force);
  void SetForcedTarget(RunGameUnitEntity& unit) { _forcedTarget = &unit; }
  void RemoveForcedTarget(const RunGameUnitEntity* unit);

  // ---- damage, healing and other effects. If `hitEffect` is empty, a default effect is shown.
  void TakeDamage(float damage, bool isCrit, const std::string& hitEffect);
  void Heal(float heal, const std::string& hitEffect);
  void ChangeResistance(float add) { resistance += add; }
  void ChangeCritChance(float add);
  void SetStun(bool isStunned);

  // ---- the unit's view
  const Ref<RunGameUnitView>& view() const { return _view; }
  void BindView(Ref<RunGameUnitView> view) { _view = std::move(view); }
  void ClearView() { _view = {}; }
  void UpdatePosition();
  void SetTargetRotation(const Vector3& direction, bool instant);
  void ExecuteAttack();  // plays an attack animation, never the same one twice in a row
  void FireWeapon();
  void SpawnSelfEffect(const std::string& path);
  void PlayDeathAnimation() { Fall("fall"); }
  void RollOver() { Fall("roll_over"); }
  void SetStunAnimation(bool isStunned) { SetKey("stun", isStunned); }

 protected:
  void Trigger(std::string_view animation);
  std::unique_ptr<RunGameUnitStateMachine> _stateMachine;

 private:
  void Fall(std::string_view animation);
  void SetKey(std::string_view animation, bool value);

  Ref<RunGameState> _gameState;
  Ref<RunGameUnitEntity> _forcedTarget;
  float _targetUpdateTimer = 0;
  Ref<RunGameUnitView> _view;
  int32_t _randomShotAnimIndex = -1;
};

// A hero has an ability, which he uses when the player asks for it.
class HeroRunGameUnitEntity final : public RunGameUnitEntity {
 public:
  HeroRunGameUnitEntity(uint32_t battleId, const RunGameUnitStats& stats, const AbilityTemplate& ability,
                        RunGameState& gameState, std::string template_);

  const uint32_t uid;
  const AbilityTemplate& ability;
  float abilityExecutionTimer = 0;  // seconds until the ability takes effect

  // The hero uses his ability as soon as he has a target and isn't stunned. Then `onUse` is called. A new
  // request replaces the old one.
  void RequestUseAbility(Delegate<> onUse);
  bool pendingAbilityRequest() const { return _pendingAbilityRequest; }
  void ConsumeUseAbilityRequest();
  // False if the game doesn't know this kind of ability.
  bool canUseAbility() const { return _canUseAbility; }

  void PlayAbilityAnimation();
  void PlayAbilitySound();

 private:
  bool _canUseAbility = false, _pendingAbilityRequest = false;
  Delegate<> _onUse;
};

using UnitPtr = std::shared_ptr<RunGameUnitEntity>;
using HeroUnitPtr = std::shared_ptr<HeroRunGameUnitEntity>;

}  // namespace rungame
