// The nine kinds of abilities. Each is a state of the hero's state machine.

#include "game/rungame/simulation/RunGameState.h"
#include "game/rungame/units/AbilityActivation.h"
#include "game/rungame/units/RunGameUnitEntity.h"
#include "game/rungame/units/RunGameUnitStateMachine.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

using Unit = RunGameUnitEntity;

// The hero begins to use his ability, waits for its `execute_time`, and applies its effect once. Then he goes
// on as before, or looks for a new target.
class RunGameAbilityState : public fsm::State1Param<HeroRunGameUnitStateMachine, RunGameUnitState*> {
 public:
  // The effect is applied by the first update that finds the timer at 0 or below. With an
  // `execute_time` of 0.5 and frames of 0.2, three updates leave 0.3, 0.1 and -0.1, and the fourth
  // one executes.
  void Update() final {
    if (hero().abilityExecutionTimer > 0) {
      hero().abilityExecutionTimer -= state().deltaTime;
      return;
    }
    hero().SpawnSelfEffect(ability().execute_effect);
    const bool resumes = Execute();
    ChangeTo(resumes ? _fallbackState : owner().states.idleState);
  }

 protected:
  // `fallback` is the state that the ability interrupted. The request is consumed here, before the
  // wait, so that the same request can't interrupt the hero again.
  void OnEnter(RunGameUnitState* fallback) override {
    _fallbackState = fallback;
    hero().PlayAbilityAnimation();
    hero().abilityExecutionTimer = ability().execute_time;
    hero().ConsumeUseAbilityRequest();
    hero().SpawnSelfEffect(ability().cast_effect);
    hero().PlayAbilitySound();
  }
  // Applies the ability's effect. Returns false if the hero should then look for a new target.
  virtual bool Execute() = 0;

  HeroRunGameUnitEntity& hero() const { return owner().hero; }
  RunGameState& state() const { return owner().gameState; }
  const AbilityTemplate& ability() const { return hero().ability; }
  // The template gives power in percent, so 150 becomes 1.5. Without data, both power and duration
  // are 0.
  float power() const { return ability().data ? float(ability().data->power) / 100 : 0; }
  float duration() const { return ability().data ? ability().data->duration : 0; }

  // This only adds the activation to the list. `onStart` runs later, in the activation's first
  // Update.
  void Activate(Unit& target, AbilityActivation::Effect onStart, AbilityActivation::Effect onEnd) {
    state().activatedAbilities.push_back(std::make_shared<AbilityActivation>(
        target, ability(), duration(), std::move(onStart), std::move(onEnd)));
  }
  // The amount is added and later subtracted, not restored from a saved value, so changes can
  // overlap. Two of 0.2 make 0.4, and when one ends 0.2 remains.
  void AddForAWhile(Unit& target, void (Unit::*change)(float), float amount) {
    Activate(
        target, [=](Unit& unit) { (unit.*change)(amount); }, [=](Unit& unit) { (unit.*change)(-amount); });
  }
  void Strike(Unit& target, float damage) {
    CustomLog::LogWarning(
        Format("[RunGame][{0} -> {1}] massive attack dmg {2}", hero().ident, target.battleId, damage));
    target.TakeDamage(damage, false, ability().hit_effect);
  }
  // Stuns don't add up: the longer one counts.
  void Stun(Unit& target) {
    // If a stun has 2 seconds left, a new one of 3 seconds resets it to 3, and one of 1 second
    // changes nothing. Either way no second activation is added, because the first to end would
    // lift the stun while the other still ran.
    for (const auto& running : state().activatedAbilities) {
      const bool stuns = running->type() == AbilityType::stun || running->type() == AbilityType::stun_all;
      // An activation that has ended has an empty target, so it doesn't match here.
      if (!stuns || running->target() != &target) continue;
      if (duration() > running->timeLeft()) running->ResetTime(duration());
      return;
    }
    Activate(target, [](Unit& unit) { unit.SetStun(true); }, [](Unit& unit) { unit.SetStun(false); });
  }

 private:
  RunGameUnitState* _fallbackState = nullptr;
};

namespace {

class IncreaseSelfDamageRunGameAbilityState final : public RunGameAbilityState {
  bool Execute() override {
    // Power is a factor on the whole damage, not an addition to it: a damage of 20 with a power of
    // 1.5 is raised to 30.
    const float usual = hero().attackDamage, raised = usual * power();
    Activate(
        hero(), [=](Unit& unit) { unit.attackDamage = raised; },
        [=](Unit& unit) { unit.attackDamage = usual; });
    return true;
  }
};

// The enemies are made to attack the hero while his own resistance is raised for the same time. An
// enemy that is dead also gets an activation, but its first Update clears it without a call.
class TauntRunGameAbilityState final : public RunGameAbilityState {
  bool Execute() override {
    const Ref<Unit> taunter = &hero();
    for (const UnitPtr& enemy : state().enemies)
      Activate(
          *enemy, [=](Unit& unit) { unit.SetForcedTarget(*taunter); },
          [=](Unit& unit) { unit.RemoveForcedTarget(taunter.get()); });
    AddForAWhile(hero(), &Unit::ChangeResistance, power());
    return true;
  }
};

class RunGameMassiveAttackAbilityState final : public RunGameAbilityState {
  void OnEnter(RunGameUnitState* fallback) override {
    RunGameAbilityState::OnEnter(fallback);
    // The damage is fixed when the cast begins, so a change of `attackDamage` during the wait
    // doesn't count.
    _massiveAttackPower = power() * hero().attackDamage;
  }
  bool Execute() override {
    hero().FireWeapon();
    // The loop runs over a copy, so a strike that leads to a change of the list can't upset it.
    for (const UnitPtr& enemy : std::vector(state().enemies))
      if (!enemy->dead()) Strike(*enemy, _massiveAttackPower);
    return false;
  }
  float _massiveAttackPower = 0;
};

class StunSingleAbilityState final : public RunGameAbilityState {
  bool Execute() override {
    Unit* target = hero().livingTarget();
    if (!target) return false;
    Stun(*target);
    target->SetStun(true);
    return true;
  }
};

class HealMostDamagedAbilityState final : public RunGameAbilityState {
  bool Execute() override {
    Unit* patient = nullptr;
    // Starting from 1 leaves out units with full health. The share counts, not the points: 50 of
    // 200 is 0.25 and goes before 30 of 100, which is 0.3. Of equal shares the first is healed.
    float lowest = 1;
    for (const HeroUnitPtr& unit : state().heroes) {
      if (unit->dead() || unit->hp / unit->maxHp >= lowest) continue;
      patient = unit.get();
      lowest = unit->hp / unit->maxHp;
    }
    if (patient)
      patient->Heal(power() * hero().attackDamage, ability().hit_effect);
    else
      CustomLog::LogWarning("[RunGame] No units found for heal");
    return true;
  }
};

class BuffCritAllAbilityState final : public RunGameAbilityState {
  bool Execute() override {
    for (const HeroUnitPtr& unit : state().heroes) AddForAWhile(*unit, &Unit::ChangeCritChance, 1);
    return true;
  }
};

class DebuffTargetResistAbilityState final : public RunGameAbilityState {
  bool Execute() override {
    Unit* target = hero().livingTarget();
    // Lower resistance means more damage taken. A resistance of 0.2 less a power of 0.5 is -0.3,
    // so a hit of 10 takes 13.
    if (target) AddForAWhile(*target, &Unit::ChangeResistance, -power());
    return target != nullptr;
  }
};

class OneTimeSuperAttackAbilityState final : public RunGameAbilityState {
  bool Execute() override {
    // The shot is shown even if the target has died during the wait; only the strike needs a
    // living one.
    hero().FireWeapon();
    Unit* target = hero().livingTarget();
    if (target) Strike(*target, power() * hero().attackDamage);
    return target != nullptr;
  }
};

class StunAllAbilityState final : public RunGameAbilityState {
  bool Execute() override {
    for (const UnitPtr& enemy : state().enemies)
      if (!enemy->dead()) Stun(*enemy);
    return true;
  }
};

}  // namespace

HeroRunGameUnitStateMachine::HeroRunGameUnitStateMachine(HeroRunGameUnitEntity& hero, RunGameState& gameState)
    : RunGameUnitStateMachine(hero, gameState), hero(hero), abilityState(CreateAbilityState(hero.ability)) {}

// An unknown type is logged and gives null. The hero's constructor then turns his ability off, so
// no request becomes pending and Interrupt doesn't change to a null state.
RunGameAbilityState* HeroRunGameUnitStateMachine::CreateAbilityState(const AbilityTemplate& ability) {
  switch (ability.type) {
    case AbilityType::increase_self_damage:
      return Make<IncreaseSelfDamageRunGameAbilityState>();
    case AbilityType::taunt:
      return Make<TauntRunGameAbilityState>();
    case AbilityType::massive_attack:
      return Make<RunGameMassiveAttackAbilityState>();
    case AbilityType::stun:
      return Make<StunSingleAbilityState>();
    case AbilityType::heal:
      return Make<HealMostDamagedAbilityState>();
    case AbilityType::buff_crit_chancne:
      return Make<BuffCritAllAbilityState>();
    case AbilityType::debuff_target_resist:
      return Make<DebuffTargetResistAbilityState>();
    case AbilityType::onetime_super_attack:
      return Make<OneTimeSuperAttackAbilityState>();
    case AbilityType::stun_all:
      return Make<StunAllAbilityState>();
  }
  CustomLog::LogError(Format("Unexpected state:: {0}", ability.type));
  return nullptr;
}

bool HeroRunGameUnitStateMachine::Interrupt(RunGameUnitState& state) {
  if (!hero.pendingAbilityRequest()) return false;
  // The current state is passed twice: as the one to leave, and as the fallback that OnEnter
  // keeps.
  ChangeState(&state, abilityState, &state);
  return true;
}

}  // namespace rungame
