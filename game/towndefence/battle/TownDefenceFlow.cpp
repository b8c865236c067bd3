/*
 * Turns the events of a battle into statistics. Each Send method builds on PrepareEventWrapper,
 * which adds the battle's id, its preset and the current supplies, then appends its own fields and
 * sends the event. Initialize has to run first in each battle, and SendLaunchBattle before
 * SendFinishBattle, because the last event sets the numbers counted at the launch against what is
 * left.
 */
#include "game/towndefence/battle/TownDefenceFlow.h"

#include <algorithm>

#include "game/towndefence/TownDefenceMetaDataWrapper.h"
#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace towndefence {

namespace {

constexpr AnalyticRichData Level = AnalyticRichData::DefaultWithSessionData;

// Skips towers without a real building, just as SendLaunchBattle does, so that the two counts can
// be compared: with 6 such towers at the launch and 2 of them fallen, this gives 4.
uint32_t CountStandingBuildings(const GameState& state) {
  return uint32_t(std::ranges::count_if(
      state.towers, [](const auto& tower) { return tower->bindedToRealBuilding() && tower->stands(); }));
}

}  // namespace

void TownDefenceFlow::Initialize(const TownDefenceMetaDataWrapper& siege) {
  _battleId = uint32_t(siege.uid);
  _preset = siege.preset;
  // A missing id is only logged. The events are still sent, with a td_uid of 0.
  if (_battleId == 0) CustomLog::LogError("no battle id found for town defence");
  // Without this reset, kills from an earlier battle would be added to those of the new one.
  _characterKilled = _startBuildingCount = _startDefendersCount = 0;
}

// Nothing is sent here. The caller gets the event by value and can append fields before Send.
BrambleStatEventWrapper TownDefenceFlow::PrepareEventWrapper(std::string_view reason, State state) const {
  BrambleStatEventWrapper event = CreateEventWrapper();
  event.SetReason(reason)
      .SetUInt32("td_uid", _battleId)
      .SetStringPD("td_preset", _preset)
      .SetUInt32("td_battle_elapsed_ms", ToUint32(state.elapsed()))  // in seconds, in spite of the name
      .SetUInt32("td_supply_balance", ToUint32(state.supplies))
      .SetUInt32("td_supply_limit", ToUint32(state.maxSupplies))
      .SetUInt32("td_supply_per_second", ToUint32(state.productionSpeed));
  return event;
}

void TownDefenceFlow::SendLoadBattle(State state) const {
  PrepareEventWrapper("load_battle", state).Send(Level);
}

void TownDefenceFlow::SendLaunchBattle(State state) {
  // Kept for SendFinishBattle, because by then towers may have fallen and the list of heroes has
  // changed.
  _startBuildingCount =
      uint32_t(std::ranges::count_if(state.towers, &TownDefenceTower::bindedToRealBuilding));
  _startDefendersCount = uint32_t(state.heroes.size());
  PrepareEventWrapper("launch_battle", state).Send(Level);
}

void TownDefenceFlow::SendFinishBattle(State state) const {
  PrepareEventWrapper("finish_battle", state)
      .SetUInt32("td_towers_before", _startBuildingCount)
      .SetUInt32("td_towers_survived", CountStandingBuildings(state))
      .SetUInt32("td_characters_before", _startDefendersCount)
      .SetUInt32("td_characters_killed", _characterKilled)
      .Send(Level);
}

void TownDefenceFlow::SendSupplySpend(int32_t supplyCount, Tower tower, State state) const {
  PrepareEventWrapper("spend_supply_building", state)
      .SetUInt32("td_supply_delta", ToUint32(supplyCount))
      .SetStringPD("td_tower_id", tower.ident)
      .Send(Level);
}

void TownDefenceFlow::SendBuildingDestroyed(Tower tower, State state) const {
  PrepareEventWrapper("destroy_building", state).SetStringPD("td_tower_id", tower.ident).Send(Level);
}

void TownDefenceFlow::SendHeroKilledByEnemy(Hero defender, State state, Tower tower) {
  ++_characterKilled;
  SendHero("garrison_killed", defender, state, tower);
}

void TownDefenceFlow::SendHero(std::string_view reason, Hero hero, State state, Tower tower) const {
  BrambleStatEventWrapper event = PrepareEventWrapper(reason, state);
  event.SetStringPD("td_defender_type", NameOf(hero.characterType));
  // The ident is sent for these two types alone. For the others the type has to do.
  if (hero.characterType == TownDefenderCharacterType::town_character ||
      hero.characterType == TownDefenderCharacterType::worker)
    event.SetStringPD("td_defender_id", hero.ident);
  event.SetStringPD("td_tower_id", tower.ident);
  // Town defenders are enlisted with an empty class, and for them the field is left out.
  if (!hero.characterClass.empty()) event.SetStringPD("td_character_class", hero.characterClass);
  event.Send(Level);
}

void TownDefenceFlow::SendEnemy(std::string_view reason, std::string_view enemyType, State state) const {
  PrepareEventWrapper(reason, state).SetStringPD("td_enemy_type", enemyType).Send(Level);
}

}  // namespace towndefence
