/*
 * Fills the reserve in GameState::heroes and moves characters between it and the towers. Prepare
 * enlists the ready heroes and champions, and the town defenders for whom StrengthOf gives a
 * value. It must run before the other methods, because it sets the state they share. AddHero takes
 * a character out of the reserve, ExtractHero enlists him again with a rest, and Update ends the
 * rests that are over.
 */
#include "game/towndefence/battle/TownDefenceHeroManager.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/town/TownDefenceTemplate.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"
#include "game/town/ITownBuildingsService.h"
#include "game/towndefence/battle/BattleCommands.h"
#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/JenkinsOneAtTimeCalculator.h"

namespace towndefence {

using Type = TownDefenderCharacterType;

void TownDefenceHeroManager::Prepare(GameState& state) {
  _state = &state;
  state.heroes.clear();
  for (const heroes::CharacterPtr& character : _characters.GetAllCharacters()) {
    if (character->status().state != heroes::CharacterState::Ready) continue;
    const bool isChampion = character->characterType() == CharacterType::champion;
    float strength = _template.strength_per_hero_power * float(character->power());
    Enlist({character->uid(), isChampion ? Type::champion : Type::hero, character->name(),
            character->heroClass(), strength, strength});
  }
  for (const TownDefender& defender : _template.town_defenders) {
    std::optional<float> strength = StrengthOf(defender);
    std::string ident = defender.type == Type::player ? _player.GetPlayer().ident() : defender.ident;
    // The id is a hash of the ident, so the same defender gets the same id each time. ExtractHero
    // looks him up by id and type together.
    if (strength)
      Enlist({utils::JenkinsOneAtTimeCalculator::GetHashCode(ident), defender.type, ident, "", *strength,
              *strength});
  }
  Sort();
}

std::optional<float> TownDefenceHeroManager::StrengthOf(const TownDefender& defender) const {
  auto atLevel = [&](int32_t level) {
    // Level 1 gives the base alone. A base of 100 with 20 per level gives 100 + 20 * 3 = 160 at
    // level 4.
    return defender.base_power + defender.power_per_level * float(level - 1);
  };
  if (defender.type == Type::player) return atLevel(_player.GetPlayer().level());
  if (defender.type == Type::town_character &&
      (defender.ignore_building_state == 1 || IsWorking(defender.ident)))
    return defender.base_power;
  const player::Worker* worker = defender.type == Type::worker ? _workers.GetWorker(defender.ident) : nullptr;
  if (worker && IsWorking(worker->buildingIdent())) return atLevel(worker->level());
  return std::nullopt;
}

bool TownDefenceHeroManager::IsWorking(const std::string& building) const {
  Ref<town::ITownBuilding> found = _buildings.TryGetBuilding(building);
  return found && found->state() == town::TownBuildingState::Working;
}

void TownDefenceHeroManager::Enlist(const SiegeCharacter& character, float cooldown) {
  const DefenderTypeTemplate* type = _template.defender_types.Find(character.characterType);
  if (!type) return CustomLog::LogError(Format("Unknown type of defender: {0}", character.characterType));
  // An end of 0 means rested. Nobody has to rest during the preparation, while in the battle a
  // cooldown of 30 that begins at 100 ends at 130.
  double end =
      cooldown > 0 && _state->state != GameState::State::Prepare ? _state->currentTime + cooldown : 0;
  _state->heroes.push_back(std::make_shared<TowerHero>(TowerHero{character, type, cooldown, end}));
}

void TownDefenceHeroManager::Sort() {
  std::ranges::stable_sort(_state->heroes, {}, [now = _state->currentTime](const auto& hero) {
    // Rested characters get 0 and come first, the strongest ahead. The others follow in the order
    // in which their rests end. Strengths 50 and 80 and a man resting until 130 are sorted as 80,
    // 50 and then him.
    return std::pair(hero->IsCoolingDown(now) ? hero->cooldownEndTime : 0, -hero->strength);
  });
}

bool TownDefenceHeroManager::AddHero(const TowerHero& hero, TownDefenceTower& tower) {
  auto isHim = [&](const auto& other) { return other.get() == &hero; };
  // The hero is compared by address, so a copy of a reserve entry is refused. The tower is asked
  // last, because its AddHero already puts him in.
  if (std::ranges::none_of(_state->heroes, isHim) || hero.IsCoolingDown(_state->currentTime) ||
      !tower.AddHero(hero))
    return false;
  // This may free the hero if the caller holds no pointer to him, so don't read him after it.
  std::erase_if(_state->heroes, isHim);
  onHeroListChanged.Raise();
  return true;
}

DefenderPtr TownDefenceHeroManager::ExtractHero(uint32_t heroId, Type type, TownDefenceTower& tower) {
  DefenderPtr defender = tower.ExtractHero(heroId, type);
  if (!defender) return nullptr;
  Enlist(*defender, _template.hero_transfer_cooldown);
  Sort();
  onHeroListChanged.Raise();
  return defender;
}

void TownDefenceHeroManager::Update() {
  std::vector<RKDefenderCooldownFinishedCommand> rested;
  for (const auto& hero : _state->heroes) {
    if (hero->cooldownEndTime == 0 || hero->cooldownEndTime >= _state->currentTime) continue;
    hero->cooldownEndTime = 0;
    rested.push_back({.id = hero->id, .type = hero->characterType});
  }
  if (!rested.empty()) Sort();
  // Sent after the loop, because a handler that calls AddHero would change the list while it is
  // being walked.
  for (const RKDefenderCooldownFinishedCommand& command : rested) _dispatcher.DispatchCommand(command);
}

}  // namespace towndefence
