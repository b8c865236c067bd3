#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/AnyRecord.h"
#include "core/commands/payloads/heroes/HeroColorData.h"
#include "core/commands/payloads/shop/RKInventoryItem.h"
#include "game/data/CharacterType.h"

// Messages from the server about heroes, champions and buffs.
namespace payloads {

void RegisterHeroPayloads(CommandList& list);

// What heroes and champions have in common.
struct RKCharacter {
  CharacterType type = CharacterType::hero;
  uint32_t uid = 0, exp = 0, level = 0;
  std::string status;  // "available", "rest", "closed", "on_runner"
  RawJson skills;
  double rest_started_at = 0;
  uint32_t rest_duration = 0;
  OrderedMap<std::string, int32_t> markers;
  FIELDS(type, uid, exp, level, status, skills, rest_started_at, rest_duration, markers)
};

struct RKHeroPerk {
  struct Counters {
    int32_t hard = 0;  // how often the perk was rolled again for hard currency
    FIELDS(hard)
  };
  std::string value;  // the perk's name; empty when the slot has none
  Counters counters;
  FIELDS(value, counters)
};
struct RKHero : RKCharacter {
  std::string class_;
  OrderedMap<uint32_t, RKInventoryItem> gear;  // by slot
  std::string name;
  std::vector<std::string> appearance;  // customisation items
  HeroColorData colors;
  OrderedMap<std::string, RKHeroPerk> perks;  // by the number of the slot
  FIELDS_AFTER(RKCharacter, class_, gear, name, appearance, colors, perks)
};
struct RKChampion : RKCharacter {
  std::string class_;
  int32_t rank = 0;
  uint32_t rank_exp = 0;
  std::string skin;
  FIELDS_AFTER(RKCharacter, class_, rank, rank_exp, skin)
};

struct RKCharacterConverter {
  // Reads an RKHero or an RKChampion, depending on the "type" in the text. For any other type, logs it and
  // returns none.
  static AnyRecord Read(std::string_view json);
};

// ---- the player's characters, by uid

struct RKSyncHeroesCommand : SyncCommand<"xclient.sync.heroes", SyncOrder::Heroes> {
  OrderedMap<uint32_t, RKHero> data;
  int32_t heroes_slots_extra_value = 0;
  FIELDS(data, heroes_slots_extra_value)
};
struct RKSyncChampionsCommand : SyncCommand<"xclient.sync.champions", SyncOrder::Heroes> {
  OrderedMap<uint32_t, RKChampion> data;
  FIELDS(data)
};
// A hero who is new or has changed.
struct RKSyncSingleHeroCommand : Command<"xclient.sync.single_hero"> {
  RKHero data;
  FIELDS(data)
};
// A champion who is new or has changed.
struct RKSyncSingleChampionCommand : Command<"xclient.sync.single_champion"> {
  RKChampion data;
  FIELDS(data)
};
// The hero whom the player has hired.
struct RKHeroCreatedCommand : Command<"xclient.create_hero"> {
  RKHero data;
  FIELDS(data)
};
struct RKCharacterAddExperienceCommand : Command<"xclient.character_add_exp"> {
  CharacterType type = CharacterType::hero;
  uint32_t uid = 0;
  int32_t value = 0;
  FIELDS(type, uid, value)
};
struct RKUpdateCharacterRestTimeCommand : Command<"xclient.heroes.skip_rest_time"> {
  uint32_t character_id = 0;
  CharacterType character_type = CharacterType::hero;
  double rest_started_at = 0, rest_duration = 0;
  FIELDS(character_id, character_type, rest_started_at, rest_duration)
};

// ---- perks

// The perks that the player can choose from for one slot of a hero.
struct RKRolledPerks {
  uint32_t uid = 0, slot = 0;
  std::vector<std::string> perks;
  uint32_t next_roll_price = 0, first_roll_price = 0;
  FIELDS(uid, slot, perks, next_roll_price, first_roll_price)
};
// The perks from which the player still has to choose, by the ids of his requests.
struct RKSyncHeroesPerkRequestsCommand : SyncCommand<"xclient.sync.perk_requests", SyncOrder::General> {
  OrderedMap<std::string, RKRolledPerks> data;
  FIELDS(data)
};
// New random perks, from which the player can choose one.
struct RKHeroesRolledPerksCommand : Command<"xclient.heroes.process_perk_request"> {
  std::string id_request;
  uint32_t uid = 0, slot = 0;
  std::vector<std::string> perks;
  uint32_t next_roll_price = 0, first_roll_price = 0;
  FIELDS(id_request, uid, slot, perks, next_roll_price, first_roll_price)
};
struct RKHeroesNewPerkCommand : Command<"xclient.heroes.new_perk"> {
  uint32_t uid = 0;
  int32_t slot = 0;
  RKHeroPerk perk;
  FIELDS(uid, slot, perk)
};

// ---- buffs

struct RKBuff {
  double start_time = 0;
  std::string uid;
  std::optional<std::vector<int32_t>> value;  // none: the buff's default values
  std::string source, parent;
  FIELDS(start_time, uid, value, source, parent)
};
struct RKGameSyncBuffsCommand : SyncCommand<"xclient.sync.buffs", SyncOrder::General> {
  OrderedMap<std::string, RKBuff> data;  // by uid
  FIELDS(data)
};
struct RKDevAddBuffCommand : Command<"xserver.dev_add_buff"> {
  std::string uid, parent, source;
  std::optional<std::vector<int32_t>> value;
  FIELDS(uid, parent, source, value)
};

}  // namespace payloads
