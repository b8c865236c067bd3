/*
 * Turns heroes' and units' stats into battle values by the formulas in the run's settings, and
 * finds abilities and road tiles. GetCharacterPower puts the main stat, stamina and luck through
 * one formula each and joins the results in GetEntityPower, while GetUnitPower joins values that
 * the unit already holds. GetAbility goes from the uid to the hero, from the hero's class to the
 * unit template and from there to the ability. No state is kept between calls.
 */
#include "game/rungame/RunGameHelpers.h"

#include <cmath>

#include "core/container/LazyInjection.h"
#include "game/data/games/IRunGameSettingsLibrary.h"
#include "game/heroes/ICharacterManager.h"
#include "game/rungame/road/RoadViews.h"
#include "game/rungame/units/RunGameUnitEntity.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {
namespace {

const RunGameSettingsTemplate& Settings() { return LazyInjection<IRunGameSettingsLibrary>()->template_(); }

constexpr const char* DefaulTileBiome = "DesertTiles";

// Null means that the biome has no tiles of its own. "desert" gives the default by name, so that
// callers can tell it from an unknown biome.
const char* TilesOf(std::string_view biome) {
  return biome == "desert" ? DefaulTileBiome : biome == "snow" ? "DraftSnowTiles" : nullptr;
}

}  // namespace

float RunGameHelpers::GetCharacterAttackPower(float mainStat) {
  const auto& hero = Settings().settings.hero;
  return float(RoundAwayFromZero(hero.dmg_base + hero.dmg_mux * std::pow(mainStat, hero.dmg_pwr)));
}

float RunGameHelpers::GetCharacterHp(float stamina) {
  const auto& hero = Settings().settings.hero;
  return float(RoundAwayFromZero(hero.hp_base + hero.hp_mux * std::pow(stamina, hero.hp_pwr)));
}

float RunGameHelpers::GetCharacterCritChance(float luck) {
  const auto& hero = Settings().settings.hero;
  // With x = (luck / crit_delimitor) ^ crit_pwr, the bonus grows ever more slowly towards
  // crit_growth. At x = crit_growth it is half of that: with a growth of 0.4, x = 0.4 adds 0.2.
  float x = std::pow(luck / hero.crit_delimitor, hero.crit_pwr);
  return hero.crit_base + x * hero.crit_growth / (x + hero.crit_growth);
}

float RunGameHelpers::GetEntityPower(float attackDamage, float attackTime, float hp, float critChance) {
  float perSecond = attackDamage / attackTime;
  // A critical hit counts as one extra normal hit. Example: damage 10, time 2, 100 hit points and
  // chance 0.25 give (5 + 1.25) * 100 = 625.
  return float(RoundToEven((perSecond + perSecond * critChance) * hp));
}

uint32_t RunGameHelpers::GetCharacterPower(const heroes::Character& hero) {
  const RunGameUnitTemplate* unit = Settings().classes.Find(hero.heroClass());
  if (!unit) {
    CustomLog::LogError(Format("Template for hero class {0} not found", hero.heroClass()));
    return 0;
  }
  return ToUint32(GetEntityPower(GetCharacterAttackPower(float(hero.GetStatValue(hero.mainStat()))),
                                 unit->attack_time, GetCharacterHp(float(hero.stamina())),
                                 GetCharacterCritChance(float(hero.luck()))));
}

// Must stay the same formula as GetEntityPower, or the two powers can't be compared. It takes
// maxHp, so wounds don't lower the result.
uint32_t RunGameHelpers::GetUnitPower(const RunGameUnitEntity& unit) {
  return ToUint32(RoundToEven(unit.maxHp * unit.attackDamage / unit.attackTime * (unit.critChance + 1)));
}

const AbilityTemplate* RunGameHelpers::GetAbility(uint32_t uid) {
  heroes::HeroPtr hero = LazyInjection<heroes::ICharacterManager>()->GetHero(uid);
  if (!hero) {
    CustomLog::LogError(Format("[RunGame] can not find hero with uid: {0}", uid));
    return nullptr;
  }
  const RunGameUnitTemplate* unit = Settings().classes.Find(hero->heroClass());
  if (!unit) {
    CustomLog::LogError("[RunGame] No class found for type " + hero->heroClass());
    return nullptr;
  }
  const AbilityTemplate* ability = Settings().abilities.Find(unit->ability);
  if (!ability)
    CustomLog::LogError(Format("[RunGame] No ability found for type: {0} ability ident: {1}",
                               hero->heroClass(), unit->ability));
  return ability;
}

std::optional<std::string> RunGameHelpers::CreateAbilityCooldownTimerIdent(uint32_t uid) {
  const AbilityTemplate* ability = GetAbility(uid);
  if (!ability) return std::nullopt;
  return CreateAbilityCooldownTimerIdent(uid, ability->ident);
}

// The uid keeps timers apart when two heroes have the same ability. Uid 7 with ability "heal"
// gives "7-heal".
std::string RunGameHelpers::CreateAbilityCooldownTimerIdent(uint32_t uid, std::string_view abilityIdent) {
  return Format("{0}-{1}", uid, abilityIdent);
}

Ref<RunGameTileDataBase> RunGameHelpers::GetBiomData(std::string_view newBiom) {
  const char* tiles = TilesOf(newBiom);
  if (!tiles) CustomLog::LogWarning("Load Default Biom!");
  return FindAsset<RunGameTileDataBase>(std::string("RunGame/Tiles/") + (tiles ? tiles : DefaulTileBiome));
}

bool RunGameHelpers::CanChaneBiom(std::string_view newBiom) { return TilesOf(newBiom) != nullptr; }

}  // namespace rungame
