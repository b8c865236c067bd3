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

// A hero or an enemy in one battle. It can fight without an object in the scene: functions that only show
// something do nothing unless a view is bound. Screens may keep the unit after the battle, to read its last
// numbers.
class RunGameUnitEntity : public Tracked, public std::enable_shared_from_this<RunGameUnitEntity> {
 public:
  RunGameUnitEntity(uint32_t battleId, std::string ident, bool isPlayerTeam, const RunGameUnitStats& stats,
                    RunGameState& gameState, std::string template_);
  virtual ~RunGameUnitEntity();

  TavrekEventWrapper<float> onHpChanged, onCritChanceChanged;

  // ---- identity
  const uint32_t battleId;  // the unit's number within the run
  const std::string ident;  // a hero's uid, an enemy's kind
  const bool isPlayerTeam, isBoss;
  const float power;

  // ---- fighting; see RunGameUnitStats
  float hp, maxHp, attackDamage, critChance;
  float resistance = 0;  // the share of all damage that it ignores
  const float moveSpeed, previewSpeed, attackTime, attackRange, attackExecutionTime;
  const std::optional<float> firstAttackCooldown;
  float attackTimer = 0;  // seconds left of the current phase of its attack
  bool stunned = false;
  Vector3 battlePosition;  // on the battle field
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

  // ---- walking. Move returns whether the unit has arrived.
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

  // ---- damage, healing and other effects. An empty `hitEffect` means the usual one.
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
  void ExecuteAttack();  // shows an attack, never the same one twice in a row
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

  // The hero uses his ability as soon as he walks or attacks; `onUse` is called then. A later request
  // replaces this one.
  void RequestUseAbility(Delegate<> onUse);
  bool pendingAbilityRequest() const { return _pendingAbilityRequest; }
  void ConsumeUseAbilityRequest();
  bool canUseAbility() const { return _canUseAbility; }  // the game knows the ability's kind

  void PlayAbilityAnimation();
  void PlayAbilitySound();

 private:
  bool _canUseAbility = false, _pendingAbilityRequest = false;
  Delegate<> _onUse;
};

using UnitPtr = std::shared_ptr<RunGameUnitEntity>;
using HeroUnitPtr = std::shared_ptr<HeroRunGameUnitEntity>;

}  // namespace rungame
