/*
 * Builds the units of an encounter from the settings, runs the fight and reports its outcome.
 * PrepareBattle fills the shared state with enemies and heroes, StartBattle switches the encounter
 * to fighting, Update advances units and abilities until one side is dead, and EndBattle sends the
 * result and empties both lists. During fast travel, TryPerformFastBattle can settle the outcome
 * right after the preparation, so that the fight itself is skipped.
 */
#include "game/rungame/simulation/RunGameBattleSystem.h"

#include "game/heroes/Hero.h"
#include "game/rungame/Announce.h"
#include "game/rungame/CompleteEncounterResult.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "game/rungame/RunnerStatFlow.h"
#include "game/rungame/simulation/RunGameSystems.h"
#include "game/rungame/stage/RunGameUnitView.h"
#include "game/rungame/units/AbilityActivation.h"
#include "game/rungame/units/RunGameUnitEntity.h"
#include "game/rungame/units/RunGameUnitStateMachine.h"
#include "game/scene/CharacterLooks.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

namespace {

using Places = std::vector<RunGameSettingsTemplate::Settings::Client::UnitPosition>;

// An index past the end takes the last place: with 3 places, index 5 gives place 2. Without places
// the result is a default vector.
Vector3 PlaceAt(const Places& places, size_t index) {
  if (places.empty()) return {};
  const auto& place = places[std::min(index, places.size() - 1)];
  return {place.x, 0, place.z};
}

// Fills in what heroes and enemies have in common. Damage, hit points and critical chance are
// added by the two CovertToStats overloads.
RunGameUnitStats StatsOf(const RunGameSettingsTemplate& settings, const RunGameUnitTemplate& unit) {
  return {.speed = settings.settings.client.battle_unit_speed,
          .visibleWeapon = unit.visible_weapon,
          .attackTime = unit.attack_time,
          .firstAttackCooldown = unit.first_attack_cooldown,
          .attackRange = unit.attack_range,
          .attackExecuteTime = unit.attack_execute_time,
          .hitEffectName = unit.hit_effect,
          .attackEffectName = unit.attack_effect};
}

// Loops by index, because `visit` may end the battle, which empties `enemies` and `heroes`.
template <class Visit>
void ForEachUnit(const RunGameState& state, const Visit& visit) {
  // The copied pointer keeps a unit alive during its own visit, even if the lists are emptied
  // meanwhile. The loops then stop, because the size is read again before each step.
  for (size_t i = 0; i < state.enemies.size(); ++i) visit(*UnitPtr(state.enemies[i]));
  for (size_t i = 0; i < state.heroes.size(); ++i) visit(*UnitPtr(state.heroes[i]));
}

// Also true for an empty list, so Update has to tell "no enemies" from "all enemies killed".
bool AllDead(const auto& units) { return std::ranges::all_of(units, &RunGameUnitEntity::dead); }

}  // namespace

void RunGameBattleSystem::Create(RunGameState&, RunGameCoreSystems& systems, RunGameVisualSystems&,
                                 const RunGameSettingsTemplate& template_) {
  // Only the address is kept, so the settings must stay alive while this system uses them.
  _template = &template_;
  _fastTravelSystem = &systems.fastTravelSystem;
}

void RunGameBattleSystem::OnVisualModeChanged(RunGameState& state) {
  // Only the views go. The units stay in the state, so a battle can go on while the run is hidden.
  if (!state.isVisible()) ForEachUnit(state, [](RunGameUnitEntity& unit) { unit.ClearView(); });
}

// ---- the units

RunGameUnitStats RunGameBattleSystem::CovertToStats(const RunGameSettingsTemplate& settings,
                                                    const heroes::Character& character) {
  const RunGameUnitTemplate* unit = settings.classes.Find(character.heroClass());
  if (!unit) {
    CustomLog::LogError("[RunGame] No archetype found for type " + character.archtype());
    // A character of an unknown class still gets stats: the common speed, his id, 1 hit point and
    // defaults for the rest. CreateHeroUnit doesn't get here with such a hero, because
    // CreateAbility has already returned null for him.
    return {.speed = settings.settings.client.battle_unit_speed, .characterId = character.uid(), .hp = 1};
  }
  RunGameUnitStats stats = StatsOf(settings, *unit);
  stats.characterId = character.uid();
  stats.attackDamage =
      RunGameHelpers::GetCharacterAttackPower(float(character.GetStatValue(character.mainStat())));
  stats.hp = RunGameHelpers::GetCharacterHp(float(character.stamina()));
  stats.critChance = RunGameHelpers::GetCharacterCritChance(float(character.luck()));
  return stats;
}

RunGameUnitStats RunGameBattleSystem::CovertToStats(const RunGameSettingsTemplate& settings,
                                                    const RunGameEnemyTemplate& enemyTemplate,
                                                    float difficulty) {
  RunGameUnitStats stats = StatsOf(settings, enemyTemplate);
  // Apart from rounding, damage * (1 + crit chance) * hp / time equals the difficulty. With time
  // 1, coefficient 4, difficulty 100 and no crit chance, damage is sqrt(400) = 20 and hp is
  // sqrt(25) = 5. A crit chance of 0.25 lowers the damage to 20 / 1.25 = 16, so the product stays
  // 100. A higher coefficient means more damage and fewer hit points.
  const float time = enemyTemplate.attack_time, coefficient = float(enemyTemplate.dmg_coef.value());
  stats.critChance = enemyTemplate.crit_chance;
  stats.attackDamage =
      float(RoundAwayFromZero(std::sqrt(time * (coefficient * difficulty)) / (stats.critChance + 1)));
  stats.hp = float(RoundAwayFromZero(std::sqrt(time * difficulty / coefficient)));
  stats.power = difficulty;
  return stats;
}

// Null if the class or its ability is missing in the settings. The log tells which of the two it
// was.
const AbilityTemplate* RunGameBattleSystem::CreateAbility(const heroes::Character& character) const {
  const RunGameUnitTemplate* unit = _template->classes.Find(character.heroClass());
  const AbilityTemplate* ability = unit ? _template->abilities.Find(unit->ability) : nullptr;
  if (!unit)
    CustomLog::LogError("[RunGame] No archetype found for type " + character.archtype());
  else if (!ability)
    CustomLog::LogError("[RunGame] No ability found for type: " + character.archtype() +
                        " ability ident: " + unit->ability);
  return ability;
}

HeroUnitPtr RunGameBattleSystem::CreateHeroUnit(const heroes::Character& character, RunGameState& state) {
  const AbilityTemplate* ability = CreateAbility(character);
  if (!ability) return nullptr;
  RunGameUnitStats stats = CovertToStats(*_template, character);
  stats.previewSpeed = _template->settings.client.preview_unit_speed;
  // The buff is applied before the power is computed, so the hero's power includes it.
  stats.attackDamage *= state.battleBuff;
  stats.power =
      RunGameHelpers::GetEntityPower(stats.attackDamage, stats.attackTime, stats.hp, stats.critChance);
  // Heroes and enemies draw from the same counter, which isn't reset between battles.
  auto unit = std::make_shared<HeroRunGameUnitEntity>(++_uid, stats, *ability, state,
                                                      RunGameCustomisableUnitView::TemplateName);
  scene::CharacterLooks looks = character.looks();
  unit->customisationItems = std::move(looks.customisations);
  unit->inventory = std::move(looks.inventory);
  unit->color = std::move(looks.mainColor);
  return unit;
}

UnitPtr RunGameBattleSystem::CreateEnemyUnit(const std::string& ident, float difficulty,
                                             RunGameState& state) {
  const RunGameEnemyTemplate* enemy = _template->enemies.Find(ident);
  if (!enemy) {
    CustomLog::LogError("[RunGame] No template found for enemy " + ident);
    return nullptr;
  }
  // Both formulas in CovertToStats give 0 for a difficulty of 0, so the enemy would have neither
  // damage nor hit points.
  if (difficulty == 0) {
    CustomLog::LogError(
        "[RunGame] Enemy " + ident +
        " has difficulty = 0!, that is invalid value. Setting difficulty to 10 for that battle");
    difficulty = 10;
  }
  const auto& client = _template->settings.client;
  RunGameUnitStats stats = CovertToStats(*_template, *enemy, difficulty);
  stats.previewSpeed =
      state.fastTravelMode ? client.fast_battle_preview_unit_speed : client.preview_unit_speed;
  return std::make_shared<RunGameUnitEntity>(++_uid, ident, false, stats, state, enemy->template_);
}

// ---- before the battle

void RunGameBattleSystem::PrepareBattle(RunGameState& state) {
  // An encounter that is already prepared keeps its units. When the run is hidden, the encounter
  // system may set the state back to Spawned, and then all of this is done again.
  if (state.encounter->state == EncounterState::Prepare) return;
  _team->StartEncounter(state.encounter->isBoss);
  state.encounter->state = EncounterState::Prepare;
  // Outside fast travel the factor is 1 and changes nothing. It must be set before PrepareTeam,
  // which creates the heroes with it.
  state.battleBuff = state.fastTravelMode ? _fastTravelSystem->fastTravelBuff() : 1;
  PrepareEnemies(state);
  PrepareTeam(state);
}

void RunGameBattleSystem::PrepareEnemies(RunGameState& state) {
  state.enemies.clear();
  // Unknown enemies are skipped, so the index of a unit can differ from its index in the
  // encounter's info. If enemy 1 of 0, 1 and 2 is unknown, `_enemyNumbers` is {0, 2}, and
  // EndBattle reports the death of the second unit as 2.
  _enemyNumbers.clear();
  const EncounterInfo& info = state.encounter->battleInfo;
  for (uint32_t i = 0; i < info.enemies.size(); ++i) {
    // The weight scales the encounter's difficulty for this enemy: weight 0.5 at difficulty 200
    // gives 100.
    UnitPtr enemy =
        CreateEnemyUnit(info.enemies[i].ident, info.enemies[i].weight * float(info.difficulty), state);
    if (!enemy) continue;
    state.enemies.push_back(std::move(enemy));
    _enemyNumbers.push_back(i);
  }
  if (state.enemies.size() > _template->settings.client.enemy_positions.size())
    CustomLog::LogError("[RunGame] More enemies than enemy_positions");
}

void RunGameBattleSystem::PrepareTeam(RunGameState& state) {
  if (!_team->hasPendingTeam()) {
    // Heroes who have left the team since the battle was prepared are still in `state.heroes`, and fight.
    if (state.heroes.empty()) CustomLog::LogError("Team no ready");
    return;
  }
  state.heroes.clear();
  for (const HeroPtr& hero : _team->pendingTeam())
    if (HeroUnitPtr unit = CreateHeroUnit(*hero, state)) state.heroes.push_back(std::move(unit));
  std::ranges::sort(state.heroes, {},
                    [this](const HeroUnitPtr& hero) { return _team->GetSlotIndex(hero->uid); });
  if (state.heroes.size() > _template->settings.client.hero_positions.size())
    CustomLog::LogError("[RunGame] More heroes than hero_positions");
}

// A single hero stands in the middle.
Vector3 RunGameBattleSystem::HeroPlace(const RunGameState& state, size_t index) const {
  // With fewer than two places in the settings, PlaceAt brings index 1 back into range.
  return PlaceAt(_template->settings.client.hero_positions, state.heroes.size() == 1 ? 1 : index);
}

Vector3 RunGameBattleSystem::EnemyPlace(size_t index) const {
  return PlaceAt(_template->settings.client.enemy_positions, index);
}

void RunGameBattleSystem::SetAllToBattleFormations(RunGameState& state) const {
  for (size_t i = 0; i < state.enemies.size(); ++i) state.enemies[i]->SetBattlePosition(EnemyPlace(i));
  for (size_t i = 0; i < state.heroes.size(); ++i) state.heroes[i]->SetBattlePosition(HeroPlace(state, i));
  ForEachUnit(state, [](RunGameUnitEntity& unit) { unit.stateMachine().StandReady(); });
}

void RunGameBattleSystem::TryPerformFastBattle(RunGameState& state) {
  // The outcome is decided from the encounter and the buff, without a fight. A win stores Victory
  // right away, and EndBattle reports it later. Otherwise fast travel ends here, and the units
  // that were just prepared fight a normal battle.
  state.fastBattleMode = RunGameFastTravelSystem::IsFastBattleVictorious(*state.encounter, state.battleBuff);
  state.battleResult = state.fastBattleMode ? BattleResult::Victory : BattleResult::None;
  if (state.fastBattleMode) return;
  _fastTravelSystem->SetFastMode(state, false);
  state.currentAcceleration = state.targetAcceleration;
  RunnerStats().SpeedUpEnd(state.encounter->isBoss ? "boss" : "defeat");
}

// ---- the battle

void RunGameBattleSystem::StartBattle(RunGameState& state) {
  // A second call during a fight must not reset the result or announce the battle again.
  if (state.isFighting()) return;
  state.encounter->state = EncounterState::Battle;
  state.battleResult = BattleResult::None;
  // The encounter system multiplies its countdown by this value, so it has to be restored after
  // the fight.
  state.currentAcceleration = 0;
  Announce(RKRunGameSetEncounterInBattleState{.inBattle = true});
  CustomLog::LogWarning("[RunGame] StartBattle");
}

void RunGameBattleSystem::Update(RunGameState& state) {
  // Units are updated outside a battle too. Since a visit may end the battle, the check for
  // fighting has to come after this loop.
  ForEachUnit(state, [&](RunGameUnitEntity& unit) { unit.Update(state.deltaTime); });
  if (!state.isFighting()) return;

  auto& activations = state.activatedAbilities;
  // The copied pointer keeps an activation alive during its own update, and looping by index
  // allows new activations to be added meanwhile.
  for (size_t i = 0; i < activations.size(); ++i) std::shared_ptr(activations[i])->Update(state);
  std::erase_if(activations,
                [](const auto& one) { return one->state() == AbilityActivation::State::Deactivated; });

  // If the last units of both sides die together, the player has won.
  if (AllDead(state.enemies))
    state.battleResult = state.enemies.empty() ? BattleResult::Defeat : BattleResult::Victory;
  else if (AllDead(state.heroes))
    state.battleResult = BattleResult::Defeat;
  // StartBattle has reset the result to None, so the fight goes on until one of the branches above
  // has set it.
  if (state.battleResult != BattleResult::None) EndBattle(state);
}

void RunGameBattleSystem::EndBattle(RunGameState& state) {
  // The dead are counted first, because both lists are emptied below.
  CompleteEncounterResult result{
      .isVictory = state.battleResult == BattleResult::Victory,
      .inFastTravelMode = state.fastBattleMode,
      .diedHeroes = uint32_t(std::ranges::count_if(state.heroes, &RunGameUnitEntity::dead))};
  for (size_t i = 0; i < state.enemies.size(); ++i)
    if (state.enemies[i]->dead()) result.killedEnemies.push_back(_enemyNumbers[i]);

  if (state.isVisible()) RunnerStats().FinishBattle(result.isVictory);
  state.encounter->state = EncounterState::EndBattle;
  CustomLog::LogWarning("[RunGame] EndBattle");
  ForEachUnit(state, [](RunGameUnitEntity& unit) { unit.EndBattle(); });
  state.enemies.clear();
  state.heroes.clear();
  // The list is emptied before the activations are cleared, so code that Clear calls finds no old
  // entries and can't disturb this loop.
  for (const auto& activation : std::exchange(state.activatedAbilities, {})) activation->Clear();

  // Even if a screen fails here, the server must be told of the battle's end.
  CatchAndLog("the end of a battle", [&] { Announce(RKRunGameSetEncounterInBattleState()); });
  _team->CompleteEncounter(result);
  _fastTravelSystem->CommitFastBattleUse(state);
}

}  // namespace rungame
