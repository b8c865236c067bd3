/*
 * Puts the units of an encounter on a battlefield that moves with the road, and takes them away
 * again. PrepareBattle places the enemies; then StartBattlePreview brings the heroes, or
 * StartFastBattlePreview waits for the car to reach the enemies. The caller polls wait() during
 * the preview. After the fight, WaitForEndBattle starts a short delay, and EndBattle returns the
 * camera and the car to travelling. Units and effects are kept in two cleanup lists, which
 * CleanupBattle empties before the next battle, after a defeat and in Clear.
 */
#include "game/rungame/stage/RunGameBattleVisualizeSystem.h"

#include "game/customers/looks/IGearService.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/rungame/Announce.h"
#include "game/rungame/road/RoadViews.h"
#include "game/rungame/simulation/RunGameSystems.h"
#include "game/rungame/stage/RunGameHitEffect.h"
#include "game/rungame/stage/RunGameUnitView.h"
#include "game/rungame/units/AbilityActivation.h"
#include "game/rungame/units/RunGameUnitEntity.h"
#include "game/rungame/units/RunGameUnitStateMachine.h"
#include "game/scene/render/ReColorPalette.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

namespace {

constexpr Vector3 Ahead = Vector3::Forward(), Back{0, 0, -1};
constexpr float HeroesRun = 12;      // how far the heroes run to their places
constexpr float CrashDistance = 20;  // the car hits the enemies when the first one is nearer than this
constexpr float SecondsAfterBattle = 1;

}  // namespace

void RunGameBattleVisualizeSystem::Create(RunGameState& state, RunGameCoreSystems& systems,
                                          RunGameVisualSystems& visualSystems,
                                          const RunGameSettingsTemplate& template_) {
  _state = &state;
  _coreSystems = &systems;
  _visualSystems = &visualSystems;
  _template = &template_;
  _battleRoot = &state.root->object().GetInChildren<RunGameBattleFieldView>()->transform();
  // Other code hands over its effects with this command, so that they go away together with the
  // units. Clear removes the handler again.
  LazyInjection<IRKCommandDispatcher>()->AddHandler(this, &RunGameBattleVisualizeSystem::OnAddToCleanUpPool);
}

void RunGameBattleVisualizeSystem::Clear(RunGameState& state) {
  _waitForTimeout = 0;
  _waitForFastBattleCrash = false;
  state.currentAcceleration = state.targetAcceleration;
  CleanupBattle();
  LazyInjection<IRKCommandDispatcher>()->RemoveHandler<RKAddToCleanUpPoolCommand>();
}

void RunGameBattleVisualizeSystem::Update(RunGameState& state) {
  // The units have local positions under this root, so moving the root carries all of them along
  // with the road.
  if (const float distance = state.travelled(); distance != 0)
    _battleRoot->SetPosition(_battleRoot->position() + RunGameTileSystem::TileShiftDirection * distance);
  if (_waitForFastBattleCrash) WatchForCrash();
  // `deltaTime` is 0 during a pause, so the delay after a battle stands still as well.
  if (_waitForTimeout > 0) _waitForTimeout -= state.deltaTime;
}

// ---- the enemies appear

void RunGameBattleVisualizeSystem::PrepareBattle(bool fromStateValues) {
  CustomLog::LogWarning("[RunGame] Prepare");
  if (!_state->fastBattleMode) RunGameWorldBendSystem::SetBlockCurve(true, *_state);
  // The dead of the last victory may still lie on the field. They must go before the root moves
  // and new units join the list.
  CleanupBattle();
  SpawnEnemies(fromStateValues);
  if (!_state->fastBattleMode) ShowBattleSide(fromStateValues);
  Announce(RKRunGameSetBattleState{.inBattle = true});
}

void RunGameBattleVisualizeSystem::ShowBattleSide(bool instant) {
  const Ref<RunGameEncounterView>& view = _state->encounter->view;
  // An encounter without a view is shown from the left.
  const bool isRight = view && view->roadPosition() == RunGameEncounterView::RoadPosition::Right;
  _visualSystems->cameraSystem.SetCameraToPosition(
      isRight ? RunGameCameraPositionName::BattleRight : RunGameCameraPositionName::BattleLeft, *_state,
      instant);
}

void RunGameBattleVisualizeSystem::SpawnEnemies(bool fromStateValues) {
  const Ref<RunGameEncounterView>& view = _state->encounter->view;
  Vector3 field = _battleRoot->position();
  // Only z changes; the field keeps its x and y. Without a view, the battle takes place at a fixed
  // distance ahead of the run's root. The root must be in place before the loop, because the local
  // points below are measured from it.
  field.z = view ? view->transform().position().z
                 : _state->root->position().z + _template->settings.client.battle_start_distance;
  _battleRoot->SetPosition(field);

  const RunGameEncounterView::EncounterSpawn* spawn = view ? view->GetSpawnAwayFromPlayer() : nullptr;
  for (size_t i = 0; i < _state->enemies.size(); ++i) {
    RunGameUnitEntity& enemy = *_state->enemies[i];
    // When a running battle is shown again, the enemies stand where the simulation has them, and
    // don't walk in a second time.
    if (fromStateValues) {
      SpawnUnit(enemy, enemy.battlePosition);
      enemy.SetTargetRotation(Back, true);
      continue;
    }
    const Vector3 place = _coreSystems->battleSystem.EnemyPlace(i);
    // The spawn points are in world space, while units are placed in the space of the root. With
    // an unrotated, unscaled root at z = 50, a spawn point at z = 58 becomes a local z of 8.
    // Without a spawn, all three points of the path are the final place, so the enemy appears
    // right there.
    const Vector3 lair = spawn ? _battleRoot->PointToLocal(spawn->spawnPosition->position()) : place;
    const Vector3 start = spawn ? _battleRoot->PointToLocal(spawn->startPosition->position()) : place;
    SpawnUnit(enemy, lair);
    enemy.SetTargetRotation(start - lair, true);
    enemy.stateMachine().WalkIn({lair, start, place}, Back);
  }
}

// ---- the heroes appear

void RunGameBattleVisualizeSystem::StartBattlePreview(bool fromStateValues) {
  _waitForFastBattleCrash = false;
  // Takes the car's drive away for the battle. EndBattle and Clear restore it from
  // `targetAcceleration`.
  _state->currentAcceleration = 0;
  SpawnHeroes(fromStateValues);
  // Must follow SpawnHeroes, because a bubble is bound only to a unit that has a view.
  SpawnBubbles();
  if (fromStateValues) {
    ShowBattleSide(true);
    // Abilities that were active before the run became visible are announced again for the new
    // views. The loop uses a copy, so a listener may change the list.
    for (const auto& activation : std::vector(_state->activatedAbilities))
      activation->SendAbilityActivation();
  }
  RunGameWorldBendSystem::SetBlockCurve(true, *_state);
  _state->encounter->state = EncounterState::WaitForPreview;
}

void RunGameBattleVisualizeSystem::SpawnHeroes(bool fromStateValues) {
  if (_state->heroes.empty()) return CustomLog::LogError("SpawnHeroes heroes == null");
  for (size_t i = 0; i < _state->heroes.size(); ++i) {
    const HeroUnitPtr hero = _state->heroes[i];
    // `Back` points along negative z: a hero whose place is z = -3 starts at z = -15 and runs 12
    // forward.
    const Vector3 place = _coreSystems->battleSystem.HeroPlace(*_state, i), behind = place + Back * HeroesRun;
    SpawnUnit(*hero, fromStateValues ? hero->battlePosition : behind);
    hero->SetTargetRotation(Ahead, false);
    if (!fromStateValues) hero->stateMachine().WalkIn({behind, place}, Ahead);
    if (hero->view()) hero->view()->SetAbilitySound(hero->ability.ident);
    // Remembers who was really shown, because the player can change the team while the battle goes
    // on.
    _shownHeroes.emplace_back(hero, hero->view());
  }
}

void RunGameBattleVisualizeSystem::SpawnBubbles() {
  if (_state->heroes.empty()) return CustomLog::LogError("SpawnBubbles heroes == null");
  std::vector<UnitPtr> units = _state->enemies;
  units.insert(units.end(), _state->heroes.begin(), _state->heroes.end());
  for (const UnitPtr& unit : units)
    if (unit->view()) Announce(RKRunGameBindUnitCommand{.entity = unit});
  if (_state->isBossEncounter()) Announce(RKRunGameBindBossCommand{.enemies = _state->enemies});
}

// Enemies that are still walking don't hold up the battle. With no heroes, the normal case returns
// false at once.
bool RunGameBattleVisualizeSystem::wait() const {
  if (_state->fastBattleMode) return _waitForFastBattleCrash;
  return std::ranges::any_of(_state->heroes,
                             [](const HeroUnitPtr& hero) { return hero->stateMachine().isWalkingIn(); });
}

// ---- units. A unit without a template is invisible.

void RunGameBattleVisualizeSystem::SpawnUnit(RunGameUnitEntity& unit, const Vector3& localPosition) {
  Ref<SceneObject> object =
      PlaceScenery("RunGame/Units/" + unit.template_, *_battleRoot, &_battleRoot->object());
  if (object) _cleanUpList.push_back(object);
  unit.BindView(object ? object->Get<RunGameUnitView>() : nullptr);
  if (auto person = unit.view().As<RunGameCustomisableUnitView>()) {
    // The chosen look is stored in the unit, so an enemy that is spawned again keeps its clothes.
    if (unit.customisationItems.empty()) DressByChance(unit);
    person->Init(unit.customisationItems, unit.inventory, unit.color);
    if (unit.visibleWeapon) person->AddWeapon("active", *unit.visibleWeapon);
  } else if (auto creature = unit.view().As<RunGameUniqueUnitView>()) {
    creature->Init();
  }
  unit.SetBattlePosition(localPosition);
  // Matters when a running battle is shown again: a unit that has already died lies down, and its
  // stun is ignored.
  if (unit.dead()) return unit.PlayDeathAnimation();
  unit.SetStunAnimation(unit.stunned);
}

void RunGameBattleVisualizeSystem::DressByChance(RunGameUnitEntity& unit) const {
  constexpr auto wardrobe = customisation::CustomizationObjectType::customers;
  LazyInjection<customisation::ICustomisationManager> wardrobes;
  unit.customisationItems = wardrobes->GetRandomCustomisationFor(wardrobe);
  const scene::ReColorPaletteColor* color = wardrobes->GetRandomColorFor(wardrobe);
  unit.color = color ? color->name : "";

  const RunGameEnemyTemplate* enemy = _template->enemies.Find(unit.ident);
  // A unit whose ident isn't among the enemy templates gets a random look, but no gear.
  if (!enemy) return;
  std::vector<std::string> gear = enemy->inventory;
  // An enemy without gear of its own gets a generated set. Idents that the item library doesn't
  // know are left out below.
  if (gear.empty())
    for (const auto& piece : LazyInjection<customers::IGearService>()->CreateGear())
      gear.push_back(piece.item);
  LazyInjection<IInventoryLibrary> goods;
  for (const std::string& ident : gear)
    if (const InventoryItemTemplate* good = (*goods)[ident]) unit.inventory.push_back({good, Rarity::common});
}

// ---- fast battles, for which the car doesn't stop

void RunGameBattleVisualizeSystem::StartFastBattlePreview() {
  _waitForFastBattleCrash = true;
  RunGameWorldBendSystem::SetBlockCurve(true, *_state);
  _state->encounter->state = EncounterState::WaitForPreview;
}

void RunGameBattleVisualizeSystem::WatchForCrash() {
  const Ref<RunGameEventDetector>& detector = _visualSystems->carEventSystem.detector();
  const Ref<RunGameUnitView> first = _state->enemies.empty() ? nullptr : _state->enemies.front()->view();
  const bool canCrash = detector && first;
  // With the detector at z = 5, the wait goes on while the first enemy is at z = 25 or more, and
  // ends at 24.9.
  if (canCrash && first->transform().position().z >= detector->transform().position().z + CrashDistance)
    return;
  // Cleared even if there is no detector or no view to measure with; otherwise wait() would stay
  // true and hold up the battle.
  _waitForFastBattleCrash = false;
  if (!canCrash) return;

  for (const UnitPtr& enemy : _state->enemies) enemy->RollOver();
  if (auto effect =
          RunGameHitEffect::Spawn(RunGameHitEffect::ROLLOUT_PATH, &first->object(), PoolTag::None)) {
    effect->Init(first->hitPosition->position());
    AddToCleanUpPool(effect);
    effect->ReleaseOnTimeOut();
  }
}

// ---- after the battle

void RunGameBattleVisualizeSystem::WaitForEndBattle() {
  _state->encounter->state = EncounterState::WaitForEndBattle;
  _waitForTimeout = SecondsAfterBattle;
  // The exchange empties the list, so a second call can't send the heroes away twice. Dead heroes
  // stay where they are.
  for (const auto& [hero, view] : std::exchange(_shownHeroes, {}))
    if (view && !hero->dead()) view->SetAnimationTrigger("leave");
}

void RunGameBattleVisualizeSystem::EndBattle() {
  CustomLog::LogWarning("[RunGame] End Battle");
  _waitForFastBattleCrash = false;
  _waitForTimeout = 0;
  const bool isLost = _state->battleResult == BattleResult::Defeat;
  _visualSystems->cameraSystem.SetCameraToPosition(RunGameCameraPositionName::Travel, *_state, isLost);
  RunGameWorldBendSystem::SetBlockCurve(false, *_state);
  Announce(RKRunGameVisualBattleEndedCommand());
  Announce(RKRunGameSetBattleState{.inBattle = false});
  // After a defeat the road starts afresh, so the units can't stay. After a victory they remain
  // until the next PrepareBattle.
  if (isLost) {
    Announce(RKRunGameShowDefeatSplash());
    _visualSystems->tileSystem.ResetTiles();
    CleanupBattle();
  }
  _state->currentAcceleration = _state->targetAcceleration;
}

void RunGameBattleVisualizeSystem::OnAddToCleanUpPool(const RKAddToCleanUpPoolCommand& command) {
  AddToCleanUpPool(command.poolObject);
}

void RunGameBattleVisualizeSystem::AddToCleanUpPool(Ref<PoolObject> poolObject) {
  // Effects that no longer exist leave null entries, which would otherwise pile up during a long
  // battle.
  std::erase(_cleanUpPool, nullptr);
  _cleanUpPool.push_back(std::move(poolObject));
}

// Releases the effects before the units, because they are children of the units.
void RunGameBattleVisualizeSystem::CleanupBattle() {
  // The exchange empties the member first, so the loop isn't disturbed if a release adds to the
  // list.
  for (const Ref<PoolObject>& effect : std::exchange(_cleanUpPool, {}))
    if (effect) effect->Release();
  for (const Ref<SceneObject>& unit : std::exchange(_cleanUpList, {}))
    if (unit) unit->Destroy();
  _shownHeroes.clear();
}

}  // namespace rungame
