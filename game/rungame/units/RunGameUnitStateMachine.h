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

// What a unit does: it walks to its place, waits, goes for its target, hits it, or is stunned. At first it
// does nothing, until it is told to stand ready or to walk in.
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

  // ---- called by the states
  // Returns whether the unit has left this state for its ability.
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
