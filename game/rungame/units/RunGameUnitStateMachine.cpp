/*
 * Drives one unit through a battle with states that share its `target` and `attackTimer`. A unit
 * that has walked in or stands ready becomes idle, picks a target once fighting begins, walks into
 * range and attacks. Losing the target sends it back to idle, where it searches again. Stun cuts
 * in from outside, while the walking and attacking states ask Interrupt whether a hero leaves for
 * his ability.
 */
#include "game/rungame/units/RunGameUnitStateMachine.h"

#include "core/commands/chance/IRandomPoolModel.h"
#include "core/container/LazyInjection.h"
#include "game/rungame/Announce.h"
#include "game/rungame/simulation/RunGameState.h"
#include "game/rungame/units/RunGameUnitEntity.h"

namespace rungame {

// The unit walks to its place in the formation. Only used while the run is visible.
class RunGameUnitPreviewState final : public RunGameUnitState {
 public:
  void SetTrajectory(std::deque<Vector3> points, const Vector3& finalForward) {
    _movePoints = std::move(points);
    _finalForward = finalForward;
  }

  void Update() override {
    RunGameUnitEntity& unit = owner().entity;
    // In a hidden run the walk is skipped, even with points left. An empty trajectory likewise
    // leads straight to the final turn and to idle.
    if (owner().gameState.isVisible() && !_movePoints.empty()) {
      if (unit.Move(owner().gameState.deltaTime, false, _movePoints.front())) _movePoints.pop_front();
      return;
    }
    unit.SetTargetRotation(_finalForward, false);
    ChangeTo(owner().states.idleState);
  }

 private:
  std::deque<Vector3> _movePoints;
  Vector3 _finalForward;
};

namespace {

bool IsInRange(const RunGameUnitEntity& unit, const RunGameUnitEntity& target) {
  // Comparing squares spares a square root. With a range of 5 and an offset of (3, 0, 4), 25 <= 25
  // counts as in range.
  return unit.SquaredDistanceTo(target) <= unit.attackRange * unit.attackRange;
}

class RunGameUnitIdleState final : public RunGameUnitState {
  void Update() override {
    if (owner().gameState.isPausedDebug || !owner().gameState.isFighting()) return;
    owner().entity.TryUpdateTargets(owner().gameState, true);
    if (owner().entity.target) ChangeTo(owner().states.moveToTargetState);
  }
};

class RunGameUnitMoveToTargetState final : public RunGameUnitState {
  void Update() override {
    // True means that the state has already changed, so Update must return without another
    // ChangeTo.
    if (owner().Interrupt(*this)) return;
    RunGameUnitEntity& unit = owner().entity;
    unit.TryUpdateTargets(owner().gameState, false);
    const RunGameUnitEntity* target = unit.livingTarget();
    if (!target) return ChangeTo(owner().states.idleState);
    if (IsInRange(unit, *target)) return ChangeTo(owner().states.attackState);
    unit.Move(owner().gameState.deltaTime, true, target->battlePosition);
  }
  void OnExit() override { owner().entity.Stop(); }
};

// The unit hits every `attackTime` seconds. In a visible run, the attack animation begins
// `attackExecutionTime` seconds before the hit.
class RunGameAttackState final : public RunGameUnitState {
  void OnEnter() override {
    // Only the first entry sets the timer. Later ones keep it, so that walking to another target
    // doesn't restart the cooldown.
    if (!std::exchange(_firstEnter, false)) return;
    RunGameUnitEntity& unit = owner().entity;
    unit.attackTimer = std::max(unit.firstAttackCooldown.value_or(unit.attackTime) - executionTime(), 0.0f);
  }
  // A stun or an ability can cut the animation short. If the flag stayed set, the unit would hit
  // on its return without a new animation.
  void OnExit() override { _inExecutionPhase = false; }

  void Update() override {
    if (owner().gameState.isPausedDebug) return;
    RunGameUnitEntity& unit = owner().entity;
    RunGameUnitEntity* target = unit.livingTarget();
    if (!target) {
      // The timer holds the rest of the animation here. Zero lets the next attack begin without
      // waiting for it.
      if (_inExecutionPhase) unit.attackTimer = 0;
      return ChangeTo(owner().states.idleState);
    }
    if (owner().Interrupt(*this)) return;
    unit.SetTargetRotation(target->battlePosition - unit.battlePosition, false);

    // The range isn't checked in this phase, so a target that walks away during the animation is
    // still hit.
    if (_inExecutionPhase) {
      if (unit.attackTimer < 0) Hit(unit, *target);
    } else if (!IsInRange(unit, *target)) {
      ChangeTo(owner().states.moveToTargetState);
    } else if (unit.attackTimer >= 0) {
      unit.TryUpdateTargets(owner().gameState, false);
    } else {
      _inExecutionPhase = true;
      unit.attackTimer = executionTime();
      unit.ExecuteAttack();
    }
  }

  void Hit(RunGameUnitEntity& unit, RunGameUnitEntity& target) {
    _inExecutionPhase = false;
    // With an `attackTime` of 2 and an execution time of 0.5, 1.5 seconds pass before the next
    // animation, which keeps hits 2 seconds apart.
    unit.attackTimer = unit.attackTime - executionTime();
    const float percent = unit.critChance * 100;
    // With a `critChance` of 0.25, a roll of 25 or less is critical. The first test keeps a roll
    // of 0 from being critical when the chance is 0.
    const bool isCrit = percent > 0 && percent >= float(_random->GetLocalRandom(0, 101));
    if (isCrit && owner().gameState.isVisible())
      Announce(RKRunGameShowBubbleCommand{.entity = unit.shared_from_this()});
    target.TakeDamage(unit.attackDamage * (isCrit ? 2 : 1), isCrit, unit.hitEffectName);
    unit.FireWeapon();
  }

  float executionTime() const {
    return owner().gameState.isVisible() ? owner().entity.attackExecutionTime : 0;
  }

  LazyInjection<IRandomPoolModel> _random;
  bool _inExecutionPhase = false, _firstEnter = true;
};

class RunGameUnitStunnedState final : public RunGameUnitState {
  void OnEnter() override { owner().entity.SetStunAnimation(true); }
  void Update() override {
    const RunGameState& state = owner().gameState;
    // The unit stays in this state until its flag is cleared and the fight is running.
    if (state.isPausedDebug || !state.isFighting() || owner().entity.stunned) return;
    owner().entity.SetStunAnimation(false);
    ChangeTo(owner().states.idleState);
  }
};

}  // namespace

// The order must match the fields of States. Four of them have the same type, so the compiler
// wouldn't notice a swap.
RunGameUnitStateMachine::RunGameUnitStateMachine(RunGameUnitEntity& entity, RunGameState& gameState)
    : BaseStateMachine(entity.ident),
      entity(entity),
      gameState(gameState),
      states{Make<RunGameUnitPreviewState>(), Make<RunGameUnitIdleState>(),
             Make<RunGameUnitMoveToTargetState>(), Make<RunGameAttackState>(),
             Make<RunGameUnitStunnedState>()} {}

void RunGameUnitStateMachine::WalkIn(std::deque<Vector3> points, const Vector3& finalForward) {
  states.previewState->SetTrajectory(std::move(points), finalForward);
  ChangeState(currentState(), states.previewState);
}

bool RunGameUnitStateMachine::isWalkingIn() const { return currentState() == states.previewState; }

void RunGameUnitStateMachine::Stun() {
  // A second stun doesn't enter the state again. The caller must also set the unit's `stunned`
  // flag, or the next update in a fight ends the stun.
  if (currentState() != states.stunnedState) ChangeState(currentState(), states.stunnedState);
}

}  // namespace rungame
