/*
 * Turns the heroes and champions of the running game into two sync messages, one for each kind.
 * CommonOf fills the fields that both kinds share, RecordOf adds what a hero has on top, and
 * ReportHeroes collects the records by uid. Both messages are added even when a list is empty, so
 * the report also shows that nobody is there.
 */
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "demo/saving/PlayerStateReport.h"
#include "game/customisation/CustomisationItem.h"
#include "game/data/heroes/PerkTemplate.h"
#include "game/data/player/SlotTemplate.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/goods/InventoryItem.h"
#include "game/player/IPlayerManager.h"
#include "libs/base/Numbers.h"

namespace saving {

namespace {

using namespace heroes;

std::string StatusOf(CharacterState state) {
  switch (state) {
    case CharacterState::Ready:
      return "available";
    case CharacterState::Resting:
      return "rest";
    case CharacterState::InDungeon:
      return "on_run";
    case CharacterState::Lock:
      return "closed";
    case CharacterState::InRunnerGame:
      return "on_runner";
  }
  // A state without a case above is reported as an empty status.
  return "";
}

RKCharacter CommonOf(const Character& character) {
  const CharacterStatus& status = character.status();
  RKCharacter record{.type = character.characterType(),
                     .uid = character.uid(),
                     .exp = ToUint32(character.experience()),
                     .level = ToUint32(character.level()),
                     .status = StatusOf(status.state)};
  // The record holds a start and a length, not an end: a rest from 100 to 160 is reported as 100
  // and 60. For other states both fields keep their defaults.
  if (status.state == CharacterState::Resting) {
    record.rest_started_at = status.stateStartTime;
    record.rest_duration = ToUint32(RoundToEven(status.stateEndTime - status.stateStartTime));
  }
  if (character.markers().injured) record.markers.Set("injury", 1);
  return record;
}

RKHero RecordOf(const Hero& hero) {
  RKHero record{CommonOf(hero), hero.heroClass()};
  record.name = hero.name();
  record.colors = hero.colors();
  for (const auto& item : hero.customisationItems()) record.appearance.emplace_back(item->ident());
  for (const auto& [slot, item] : hero.inventory()) {
    // This must be a reference, so that the lock set next reaches the record in gear and not a
    // copy. The lock belongs to the hero's slot here, whereas ReportInventory asks the item.
    RKInventoryItem& worn = record.gear[slot] = item->ToRKInventoryItem(1);
    worn.locked = hero.IsGearLocked(slot);
  }
  for (const PerkSlot& slot : hero.perks())
    record.perks.Set(std::to_string(slot.slot), {slot.perk ? slot.perk->name : "", {slot.hardReRolls}});
  return record;
}

}  // namespace

// Leaves out offered perks, which only the fake servers change.
void ReportHeroes(PlayerStateReport& report) {
  auto& roster = report.Get<ICharacterManager>();
  const SlotLevel* bought = report.Get<player::IPlayerManager>().heroSlot();
  // Only the part of the limit that wasn't bought is reported as extra: a limit of 7 with a bought
  // size of 5 gives 2. Without a bought level the whole limit counts as extra.
  RKSyncHeroesCommand heroes{.heroes_slots_extra_value = roster.heroLimit() - (bought ? bought->size : 0)};
  for (const HeroPtr& hero : std::vector(roster.heroes())) heroes.data.Set(hero->uid(), RecordOf(*hero));
  report.Add(heroes);

  RKSyncChampionsCommand champions;
  for (const ChampionPtr& champion : std::vector(roster.champions()))
    champions.data.Set(champion->uid(), {CommonOf(*champion), champion->template_().name, champion->rank(),
                                         champion->rankExp(), champion->skin()});
  report.Add(champions);
}

}  // namespace saving
