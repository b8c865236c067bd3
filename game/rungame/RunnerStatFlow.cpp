/*
 * Builds the run game's statistics events and sends them. The other overloads of Send, SendHero
 * and the battle methods all end in the first Send, which adds the reason and the position in the
 * run before it lets a callback add the fields of the particular event. Battle events also read
 * the team and the enemies from the state that GamePrepare has stored.
 */
#include "game/rungame/RunnerStatFlow.h"

#include "core/commands/session/IGlobalParametersService.h"
#include "core/container/LazyInjection.h"
#include "game/data/games/RunGameSettingsTemplate.h"
#include "game/heroes/Hero.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "game/rungame/simulation/RunGameState.h"
#include "game/rungame/units/RunGameUnitEntity.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

void RunnerStatFlow::GamePrepare(const RunGameState& state) { _runGameState = &state; }

void RunnerStatFlow::Send(std::string_view reason, const Fields& addFields) const {
  BrambleStatEventWrapper event = CreateEventWrapper();
  event.SetReason(reason);
  LazyInjection<IRunGameFacadeManager> facade;
  // Without a current segment the event still goes out, but lacks the position and the player's
  // totals. After two passed segments, segment_id is 3 and boss_killed is 2.
  if (const Segment* segment = facade->currentSegment()) {
    LazyInjection<IGlobalParametersService> player;
    event.SetStringPD("region_id", segment->region)
        .SetUInt32("segment_id", uint32_t(facade->segmentPassed() + 1))
        .SetUInt32("encounter_id", segment->encounters_passed)
        .SetUInt32("boss_killed", uint32_t(facade->segmentPassed()))
        .SetULong("played_total", player->PlayedTotal())
        .SetUInt("bosses_killed", player->RunnerBossesKilled())
        .SetUInt("payment_count", player->PaymentCount());
  }
  // Runs before Send returns, so the callbacks may capture the caller's locals by reference.
  if (addFields) addFields(event);
  event.Send(AnalyticRichData::DefaultWithSessionData);
}

void RunnerStatFlow::Send(std::string_view reason, std::string_view key, std::string_view value) const {
  Send(reason, [&](BrambleStatEventWrapper& event) { event.SetStringPD(key, value); });
}

void RunnerStatFlow::SendHero(std::string_view reason, const heroes::Hero& hero) const {
  Send(reason, [&](BrambleStatEventWrapper& event) {
    event.SetUInt32("character_uid", hero.uid())
        .SetStringPD("character_class", hero.heroClass())
        .SetUInt32("character_level", uint32_t(hero.level()))
        .SetUInt32("character_power", RunGameHelpers::GetCharacterPower(hero));
    // A hero without a known ability is still reported, just without this field.
    if (const AbilityTemplate* ability = RunGameHelpers::GetAbility(hero.uid()))
      event.SetStringPD("character_ability", ability->ident);
  });
}

// ---- battles

void RunnerStatFlow::StartBattle() const {
  // Without a state or a team there is no event at all. FinishBattle differs: it sends its event
  // even then, without the battle's fields.
  if (!_runGameState || _runGameState->heroes.empty()) return;
  const bool isBoss = _runGameState->isBossEncounter();
  Send(isBoss ? "boss_start" : "battle_start", [&](auto& event) { AddBattleParams(event, !isBoss); });
}

void RunnerStatFlow::FinishBattle(bool isVictory) const {
  const bool isBoss = _runGameState && _runGameState->isBossEncounter();
  Send(std::string(isBoss ? "boss" : "battle") + (isVictory ? "_win" : "_lose"),
       [&](auto& event) { AddBattleParams(event, !isBoss); });
}

// Checks everything before it sets the first field, so an event has either the whole set or none
// of it. An early return logs an error but doesn't stop the sending.
void RunnerStatFlow::AddBattleParams(BrambleStatEventWrapper& event, bool includeSkipBattle) const {
  if (!_runGameState) return CustomLog::LogError("_runGameState is null!");
  const RunGameState& state = *_runGameState;
  if (state.heroes.empty()) return CustomLog::LogError("_runGameState.heroes is null!");
  if (state.enemies.empty()) return CustomLog::LogError("_runGameState.enemies is null!");
  auto powerOf = [](const auto& units) {
    uint32_t sum = 0;
    for (const auto& unit : units) sum += RunGameHelpers::GetUnitPower(*unit);
    return sum;
  };
  // Left out for bosses, as both callers pass !isBoss.
  if (includeSkipBattle) event.SetUInt32("is_skip_battle", state.fastBattleMode);
  // The dead stay in these sums and in team_size, because GetUnitPower uses maxHp. A team of four
  // with one dead reports size 4 and characters_died 1.
  event.SetUInt32("team_power", powerOf(state.heroes))
      .SetUInt32("enemy_power", powerOf(state.enemies))
      .SetUInt32("team_size", uint32_t(state.heroes.size()))
      .SetUInt32("characters_died", uint32_t(std::ranges::count_if(state.heroes, &RunGameUnitEntity::dead)));
}

}  // namespace rungame
