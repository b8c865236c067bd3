/*
 * Drives one horde through the battle. In each tick Update reads the position, lets ChooseTarget
 * pick a tower to walk to, and halts the agent while the ability or Fight keeps the horde busy.
 * target is the tower it heads for, and currentAttackTarget is the one Fight found within reach.
 * Other code affects the horde through TakeDamage, WarpPosition and the speed modifiers.
 */
#include "game/towndefence/battle/TownDefenceHorde.h"

#include <algorithm>
#include <limits>

#include "engine/scene/SceneObject.h"
#include "game/data/town/TownDefenceTemplate.h"
#include "game/towndefence/Ratio.h"
#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "game/towndefence/battle/TownDefenceWaveManager.h"
#include "game/towndefence/field/HordeAgents.h"
#include "game/towndefence/field/HordeEntity.h"
#include "game/towndefence/field/TownDefenceHordeLoader.h"
#include "game/towndefence/field/TownDefenceSoundManager.h"

namespace towndefence {

TownDefenceHorde::TownDefenceHorde(const EnemyTemplate& enemy, const TownDefenceWave& spawnWave,
                                   const Ref<SceneObject>& hordeParent, ITownDefenceGameControls& controls,
                                   IRKCommandDispatcher& dispatcher)
    : hp(spawnWave.hp),
      view(TownDefenceHordeLoader::LoadHorde(hordeParent)),
      navAgent(view->object().Get<HordeNavAgent>()),
      enemyType(spawnWave.enemyType),
      _enemy(enemy) {
  // A constant count is spread over the starting hp: 20 with 400 hp makes 0.05 per hp. Otherwise
  // the template's value is already per hp.
  const bool isConstant = enemy.count.type == EnemyTemplate::TavrekCount::CountType::constant;
  view->tavrekMesh = TownDefenceHordeLoader::LoadMesh(enemy.mesh);
  view->Init({.hp = hp,
              .tavrekPerHp = isConstant ? Ratio(enemy.count.value, hp) : enemy.count.value,
              .scale = enemy.view_scale,
              .checkFormationIntersections = isConstant,
              .moveAnimation = enemy.move_animation,
              .attackAnimation = enemy.attack_animation});
  navAgent->Init(spawnWave.spawnPoint->position(), enemy.move_speed);
  positionCached = view->transform().position();
  // The ability receives this horde before the constructor is done, so the view, the agent and the
  // position have to be set up first.
  if (enemy.ability)
    _ability = TownDefenceAbilityFactory::CreateFrom(*enemy.ability, *this, controls, dispatcher);
  SetAttackAbility(std::dynamic_pointer_cast<TownDefenceAttackAbility>(_ability));
}

bool TownDefenceHorde::showHp() const { return _enemy.show_hp != 0; }
// Falls with the hp: at 0.2 per hp, a horde with 100 hp hits for 20 and one with 50 hp for 10.
float TownDefenceHorde::attackDamage() const { return hp * _enemy.attack_damage_per_hp; }

bool TownDefenceHorde::InRange(const TownDefenceTower& tower, float radius) const {
  return tower.SquaredDistanceTo(positionCached) < tower.SquaredReach(radius);
}

bool TownDefenceHorde::IsCloserThen(const TownDefenceTower& one, const TownDefenceTower& another) const {
  return one.SquaredDistanceTo(positionCached) < another.SquaredDistanceTo(positionCached);
}

void TownDefenceHorde::Update(const GameState& state, bool isPerfomanceTick) {
  positionCached = view->transform().position();
  _attackCooldown -= state.deltaTime;
  const Ref<TownDefenceTower> fought = currentAttackTarget;
  ChooseTarget(state, isPerfomanceTick);

  // If the ability returns true, Fight isn't called, so there is no hit in that tick. A horde
  // without damage doesn't stop to fight either.
  const bool isBusy = (_ability && _ability->Update(state)) || (attackDamage() > 0 && Fight(state));
  if (isBusy)
    navAgent->Stop();
  else
    navAgent->Continue();

  if (currentAttackTarget == fought) return;
  if (currentAttackTarget)
    view->SetAttackMode(currentAttackTarget->positionCached);
  else
    view->CancelTarget();
}

void TownDefenceHorde::ChooseTarget(const GameState& state, bool looksAround) {
  const Ref<TownDefenceTower> before = target;
  // A standing target is kept. A lost one is replaced by the nearest tower at any distance.
  if (!target || !target->stands()) target = NearestTower(state, std::numeric_limits<float>::infinity());
  // A horde that is already fighting isn't drawn away by another tower.
  if (looksAround && target && !currentAttackTarget)
    if (Ref<TownDefenceTower> passed = NearestTower(state, AGRO_RADIUS)) target = passed;
  // The agent gets a destination only when the tower is a new one, not in each tick.
  if (!target || target == before) return;
  navAgent->SetTarget(target->positionCached);
  onTargetChanged.Raise();
}

Ref<TownDefenceTower> TownDefenceHorde::NearestTower(const GameState& state, float radius) const {
  TownDefenceTower* nearest = nullptr;
  for (const auto& tower : state.towers)
    if (tower->stands() && InRange(*tower, radius) && (!nearest || IsCloserThen(*tower, *nearest)))
      nearest = tower.get();
  return nearest;
}

bool TownDefenceHorde::Fight(const GameState& state) {
  currentAttackTarget = target && InRange(*target, _enemy.attack_radius) ? target : nullptr;
  if (!currentAttackTarget) return false;
  // Waiting for the next hit also counts as fighting, so the horde stands still between hits
  // instead of walking on.
  if (_attackCooldown >= 0 || !view->isReadyForAttackingInMelee()) return true;

  _attackCooldown = _enemy.attack_speed;
  target->TakeDamage(attackDamage(), state);
  if (_attackAbility) _attackAbility->Attack(*target);
  onAttack.Raise();
  TownDefenceSoundManager::PlaySound3D(_enemy.attack_sound, positionCached);
  return true;
}

// ---- damage and other effects

void TownDefenceHorde::TakeDamage(float damage) {
  // With 50 hp, a multiplier of 1.5 and 40 damage, 50 - 60 is raised to 0.
  hp = std::clamp(hp - incoming_damage_mul * damage, 0.0f, std::numeric_limits<float>::max());
  onDamageTaken.Raise();
  if (view) view->SetHp(hp);
}

void TownDefenceHorde::WarpPosition(const Vector3& position) {
  positionCached = position;
  navAgent->Warp(position);
  // Without a target, the next Update picks the tower nearest to the new place and gives the agent
  // a destination again.
  target = currentAttackTarget = nullptr;
}

void TownDefenceHorde::AddSpeedMod(uint32_t token, float mod) {
  _moveSpeedMul.AddValue(token, mod);
  ApplySpeed();
}

void TownDefenceHorde::RemoveSpeedMod(uint32_t token) {
  _moveSpeedMul.RemoveValueFrom(token);
  ApplySpeed();
}

void TownDefenceHorde::ApplySpeed() {
  // Starts from the template's speed each time, so changes don't pile up: a speed of 4 with a
  // multiplier of 0.5 gives 2.
  if (navAgent) navAgent->SetSpeed(_moveSpeedMul.value() * _enemy.move_speed);
}

void TownDefenceHorde::Destroy() {
  _ability = _attackAbility = nullptr;
  // Listeners can still read the targets, which are cleared afterwards, but the horde has already
  // let go of its abilities.
  onDestroyed.Raise();
  target = currentAttackTarget = nullptr;
  if (view) view->object().Destroy();
}

}  // namespace towndefence
