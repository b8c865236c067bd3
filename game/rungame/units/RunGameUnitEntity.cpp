/*
 * Holds a unit's numbers and its place in the battle, and carries out walking, targeting, damage,
 * healing and effects. The battle works on `battlePosition`, and the view only follows it, so
 * without a view the unit still fights and simply shows nothing. Update runs the state machine
 * before it moves the view, so the view gets the newest position. A hero swaps the plain state
 * machine for one that can use an ability.
 */
#include "game/rungame/units/RunGameUnitEntity.h"

#include "engine/scene/SceneObject.h"
#include "game/data/games/RunGameSettingsTemplate.h"
#include "game/rungame/Announce.h"
#include "game/rungame/simulation/RunGameState.h"
#include "game/rungame/stage/RunGameHitEffect.h"
#include "game/rungame/stage/RunGameUnitView.h"
#include "game/rungame/units/RunGameUnitStateMachine.h"
#include "game/scene/render/scenery/SmallEffects.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

namespace {

constexpr float ArrivalDistance = 0.05f;
constexpr float LoyalDistance = 3;  // a unit keeps a target that is nearer than this
constexpr float SecondsBetweenSearches = 0.25f;
constexpr std::array<std::string_view, 3> AttackTriggers{"shot", "shot1", "shot2"};

// The nearest living unit. If several are equally near, the first of them.
RunGameUnitEntity* NearestLiving(const RunGameUnitEntity& to, const auto& units) {
  RunGameUnitEntity* nearest = nullptr;
  for (const auto& unit : units)
    if (!unit->dead() && (!nearest || to.SquaredDistanceTo(*unit) < to.SquaredDistanceTo(*nearest)))
      nearest = unit.get();
  return nearest;
}

void ShowEffect(const std::string& path, RunGameUnitView& view, const Transform& at, bool turned) {
  Ref<RunGameHitEffect> effect = RunGameHitEffect::Spawn(path, &view.object(), PoolTag::Runner);
  if (!effect) return;
  // With `turned`, the effect also takes the rotation of `at`, so that a shot points the way the
  // weapon does.
  if (turned)
    effect->Init(at);
  else
    effect->Init(at.position());
  Announce(RKAddToCleanUpPoolCommand{.poolObject = effect});
  effect->ReleaseOnTimeOut();
}

}  // namespace

RunGameUnitEntity::RunGameUnitEntity(uint32_t battleId, std::string ident, bool isPlayerTeam,
                                     const RunGameUnitStats& stats, RunGameState& gameState,
                                     std::string template_)
    : battleId(battleId),
      ident(std::move(ident)),
      isPlayerTeam(isPlayerTeam),
      isBoss(!isPlayerTeam && gameState.isBossEncounter()),
      power(stats.power),
      hp(stats.hp),
      maxHp(stats.hp),
      attackDamage(stats.attackDamage),
      critChance(stats.critChance),
      moveSpeed(stats.speed),
      previewSpeed(stats.previewSpeed),
      attackTime(stats.attackTime),
      attackRange(stats.attackRange),
      attackExecutionTime(stats.attackExecuteTime),
      firstAttackCooldown(stats.firstAttackCooldown),
      template_(std::move(template_)),
      hitEffectName(stats.hitEffectName),
      attackEffectName(stats.attackEffectName),
      visibleWeapon(stats.visibleWeapon),
      _stateMachine(std::make_unique<RunGameUnitStateMachine>(*this, gameState)),
      _gameState(&gameState) {}

RunGameUnitEntity::~RunGameUnitEntity() = default;

void RunGameUnitEntity::Update(float deltaTime) {
  // The timer runs on whatever the unit is doing, and it may fall below zero.
  attackTimer -= deltaTime;
  if (!dead()) _stateMachine->Update();
  UpdatePosition();
}

// The unit's figure stays in the scene after the battle, so it has to stop walking.
void RunGameUnitEntity::EndBattle() {
  Stop();
  ClearView();
}

// ---- walking

bool RunGameUnitEntity::Move(float deltaTime, bool battle, const Vector3& to) {
  const Vector3 way = to - battlePosition;
  // Within 0.05 the unit counts as arrived, and it isn't moved onto the exact point. A step that
  // reaches the goal still returns false, so arrival is reported by the next call.
  if (way.length() < ArrivalDistance) {
    Stop();
    return true;
  }
  // The step is speed times time: a speed of 2 over 0.1 seconds moves the unit by 0.2.
  battlePosition = MoveTowards(battlePosition, to, (battle ? moveSpeed : previewSpeed) * deltaTime);
  SetKey("walk", true);
  SetTargetRotation(way, false);
  return false;
}

void RunGameUnitEntity::Stop() { SetKey("walk", false); }

void RunGameUnitEntity::SetBattlePosition(const Vector3& position) {
  // The view is moved at once, without waiting for the next Update.
  battlePosition = position;
  UpdatePosition();
}

// ---- targets

void RunGameUnitEntity::TryUpdateTargets(const RunGameState& state, bool force) {
  _targetUpdateTimer -= state.deltaTime;
  if (_targetUpdateTimer > 0 && !force) return;
  // A forced target wins for as long as it lives, whatever its distance. The timer isn't restarted
  // on this path, so once it has run out, the first call after the forced target is gone searches
  // straight away.
  if (_forcedTarget && !_forcedTarget->dead()) {
    target = _forcedTarget;
    return;
  }
  _forcedTarget = {};
  // A living target nearer than 3 is kept even if another unit is nearer, so the unit doesn't
  // switch back and forth. The search gives null when nobody on the other side is alive.
  if (!livingTarget() || SquaredDistanceTo(*target) >= LoyalDistance * LoyalDistance)
    target = isPlayerTeam ? NearestLiving(*this, state.enemies) : NearestLiving(*this, state.heroes);
  _targetUpdateTimer = SecondsBetweenSearches;
}

// The caller names the unit that it had forced. If another taunter has taken over since, the end
// of the older taunt leaves the newer one in place. `target` itself stays until the next search.
void RunGameUnitEntity::RemoveForcedTarget(const RunGameUnitEntity* unit) {
  if (_forcedTarget == unit) _forcedTarget = {};
}

// ---- damage, healing and other effects

void RunGameUnitEntity::TakeDamage(float damage, bool isCrit, const std::string& hitEffect) {
  // Resistance is the share of damage held back: with 0.25, a hit of 20 takes 15. A negative
  // resistance makes the hit stronger.
  const float taken = damage * (1 - resistance);
  hp -= taken;
  CustomLog::LogWarning(Format("[RunGame] u: {0} took dmg: {1}", ident, taken));
  // A critical hit shows its own effect even when `hitEffect` is given. The normal effect is used
  // only when `hitEffect` is empty.
  if (_view)
    SpawnSelfEffect(isCrit              ? RunGameHitEffect::CRIT_PATH
                    : hitEffect.empty() ? RunGameHitEffect::NORMAL_PATH
                                        : hitEffect);
  if (dead()) {
    // Set before `onHpChanged` is shot, so that listeners get 0 and not a negative number.
    hp = 0;
    CustomLog::LogWarning("[RunGame] u: " + ident + " died!");
    PlayDeathAnimation();
    Announce(RKRunGameHeroDead{.ident = ident});
  }
  onHpChanged.Shoot(hp);
}

void RunGameUnitEntity::Heal(float heal, const std::string& hitEffect) {
  // Healing stops at the maximum: 90 of 100 healed by 30 gives 100.
  hp = std::min(hp + heal, maxHp);
  SpawnSelfEffect(hitEffect.empty() ? RunGameHitEffect::HEAL_PATH : hitEffect);
  onHpChanged.Shoot(hp);
}

void RunGameUnitEntity::ChangeCritChance(float add) {
  critChance += add;
  onCritChanceChanged.Shoot(critChance);
}

void RunGameUnitEntity::SetStun(bool isStunned) {
  stunned = isStunned;
  // Only the start of a stun is passed to the state machine; its end just clears the flag.
  if (stunned) _stateMachine->Stun();
}

// ---- the unit's view

// `battlePosition` is on a straight road, but the road is drawn bent. So the view moves to the bent road.
void RunGameUnitEntity::UpdatePosition() {
  if (!_view) return;
  const WorldBending& bending = _gameState->worldBending;
  // `battlePosition` is relative to the parent of the view, while the bending works with the
  // camera's position, so the point is turned into world space first.
  const Vector3 straight = _view->object().parent()->transform().PointToWorld(battlePosition);
  _view->transform().SetPosition(scene::BendWorld::Translate(
      straight, {bending.worldBendX, WorldBending::worldBendY}, bending.camera->position()));
}

void RunGameUnitEntity::SetTargetRotation(const Vector3& direction, bool instant) {
  if (_view) _view->SetTargetRotation(direction, instant);
}

void RunGameUnitEntity::ExecuteAttack() {
  constexpr auto count = int32_t(AttackTriggers.size());
  // The draw starts one past the last index, and the remainder brings it back into the list. After
  // index 2, a draw of 4 gives 1, which plays "shot1".
  _randomShotAnimIndex = Chance().Range(_randomShotAnimIndex + 1, _randomShotAnimIndex + count) % count;
  Trigger(AttackTriggers[size_t(_randomShotAnimIndex)]);
}

void RunGameUnitEntity::FireWeapon() {
  // A shot is shown only if the unit has a view, a place where shots begin and a named effect.
  if (_view && _view->attackEffectPosition && !attackEffectName.empty())
    ShowEffect(attackEffectName, *_view, *_view->attackEffectPosition, true);
}

void RunGameUnitEntity::SpawnSelfEffect(const std::string& path) {
  if (_view && !path.empty()) ShowEffect(path, *_view, *_view->hitPosition, false);
}

void RunGameUnitEntity::Fall(std::string_view animation) {
  // Walking and the stun animation are switched off first, so that they don't go on during the
  // fall.
  Stop();
  SetStunAnimation(false);
  Trigger(animation);
}

void RunGameUnitEntity::Trigger(std::string_view animation) {
  if (_view) _view->SetAnimationTrigger(animation);
}

void RunGameUnitEntity::SetKey(std::string_view animation, bool value) {
  if (_view) _view->SetAnimationKey(animation, value);
}

// ---- a hero

HeroRunGameUnitEntity::HeroRunGameUnitEntity(uint32_t battleId, const RunGameUnitStats& stats,
                                             const AbilityTemplate& ability, RunGameState& gameState,
                                             std::string template_)
    : RunGameUnitEntity(battleId, std::to_string(stats.characterId), true, stats, gameState,
                        std::move(template_)),
      uid(stats.characterId),
      ability(ability) {
  // The base constructor has already made a plain state machine. The hero's own can only be made
  // here, because it reads `ability`, which is set after the base is built.
  auto machine = std::make_unique<HeroRunGameUnitStateMachine>(*this, gameState);
  // Read before the move, which leaves `machine` empty.
  _canUseAbility = machine->abilityState != nullptr;
  _stateMachine = std::move(machine);
}

void HeroRunGameUnitEntity::RequestUseAbility(Delegate<> onUse) {
  // A hero without an ability state gets no pending request, so his state machine isn't
  // interrupted.
  _pendingAbilityRequest = _canUseAbility;
  _onUse = std::move(onUse);
}

void HeroRunGameUnitEntity::ConsumeUseAbilityRequest() {
  _pendingAbilityRequest = false;
  // The flag is cleared and the callback taken out before the call, so a new request made from
  // inside the callback isn't lost.
  std::exchange(_onUse, {})();
}

void HeroRunGameUnitEntity::PlayAbilityAnimation() {
  if (!ability.animation_trigger.empty()) Trigger(ability.animation_trigger);
}

void HeroRunGameUnitEntity::PlayAbilitySound() {
  if (view()) view()->PlaySoundEvent("ability");
}

}  // namespace rungame
