#pragma once

#include <deque>

#include "engine/Math.h"
#include "game/fsm/BaseStateMachine.h"

namespace data {
struct AbilityTemplate;
}

namespace rungame {

class HeroRunGameUnitEntity;
class RunGameAbilityState;
class RunGameUnitEntity;
class RunGameUnitPreviewState;
class RunGameUnitStateMachine;
struct RunGameState;

using RunGameUnitState = fsm::State<RunGameUnitStateMachine>;

// What a unit does: it walks to its place, waits, goes to its target, attacks, or is stunned. The unit does
// nothing until StandReady or WalkIn is called.
class RunGameUnitStateMachine : public fsm::BaseStateMachine {
 public:
  RunGameUnitStateMachine(RunGameUnitEntity& entity, RunGameState& gameState);

  RunGameUnitEntity& entity;
  RunGameState& gameState;
  struct States {
    RunGameUnitPreviewState* previewState;
    RunGameUnitState *idleState, *moveToTargetState, *attackState, *stunnedState;
  } const states;

  void Start() override {}
  void StandReady() { ChangeState(currentState(), states.idleState); }
  void WalkIn(std::deque<Vector3> points, const Vector3& finalForward);
  bool isWalkingIn() const;
  void Stun();

  // Called by the states. Returns true if the unit has left `state` to use its ability.
  virtual bool Interrupt(RunGameUnitState& state) { return false; }
};

class HeroRunGameUnitStateMachine final : public RunGameUnitStateMachine {
 public:
  HeroRunGameUnitStateMachine(HeroRunGameUnitEntity& hero, RunGameState& gameState);

  HeroRunGameUnitEntity& hero;
  RunGameAbilityState* const abilityState;  // null if the game doesn't know the ability's kind

  bool Interrupt(RunGameUnitState& state) override;

 private:
  RunGameAbilityState* CreateAbilityState(const AbilityTemplate& ability);
};

}  // namespace rungame
