#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/payloads/PaidCommand.h"
#include "core/commands/payloads/heroes/HeroColorData.h"
#include "core/commands/payloads/heroes/HeroEnums.h"
#include "core/commands/payloads/shop/RKInventoryItem.h"
#include "game/data/CharacterType.h"
#include "game/data/DealType.h"

// The player's actions with his heroes and champions. `ident` and `uid` are both a character's id;
// `consumable` names the item that is used up.
namespace payloads {

void RegisterHeroActionPayloads(CommandList& list);

// ---- hiring and dismissing

struct RKBuyHeroCommand : Command<"xserver.create_hero"> {
  std::string class_, name;
  std::vector<std::string> appearance;
  DealType deal_type = DealType::deal_soft;
  std::optional<HeroColorData> colors;  // none: the hero's gear isn't dyed
  std::optional<std::string> consumable;
  FIELDS(class_, name, appearance, deal_type, colors, consumable)
};
struct RKBuyHeroSlot : Command<"xserver.buy_slot_heroes"> {
  DealType deal_type = DealType::deal_soft;
  FIELDS(deal_type)
};
struct RKHeroManageAction {
  std::string action;
  RKInventoryItem item;
  uint32_t slot = 0;
  FIELDS(action, item, slot)
};
struct RKRemoveHeroCommand : Command<"xserver.remove_hero"> {
  uint32_t ident = 0;
  std::optional<std::vector<RKHeroManageAction>> actions;
  FIELDS(ident, actions)
};

// ---- name, looks and gear

struct RKRenameHeroCommand : Command<"xserver.hero_rename"> {
  uint32_t uid = 0;
  std::string name;
  FIELDS(uid, name)
};
// Changes a hero's looks or name. A field without a value changes nothing.
struct RKHeroAppearenceChangeCommand : Command<"xserver.hero_change_appearance"> {
  uint32_t uid = 0;
  std::optional<std::vector<std::string>> appearance;
  std::optional<HeroColorData> colors;
  std::optional<std::string> name;
  FIELDS(uid, appearance, colors, name)
};
struct RKChangeGearAction {
  GearActionType type = GearActionType::add;
  RKInventoryItem item;
  uint32_t slot = 0;
  FIELDS(type, item, slot)
};
// `actions` has one element: to replace an item, the client sends two commands.
struct RKHeroGearChangeCommand : Command<"xserver.manage_hero_gear"> {
  using CommandSource = GearChangeSource;

  uint32_t ident = 0;
  std::vector<RKChangeGearAction> actions;
  std::optional<CommandSource> source;  // none for locking and unlocking
  FIELDS(ident, actions, source)
};

// ---- perks

// Puts a random perk into a hero's slot.
struct RKHeroesRerollPerkCommand : Command<"xserver.hero_roll_perk"> {
  uint32_t uid = 0;
  int32_t slot = 0;
  FIELDS(uid, slot)
};
// Uses a consumable to put a new perk into a hero's slot.
struct RKHeroSetPerkCommand : Command<"xserver.hero_set_perk"> {
  uint32_t uid = 0;
  int32_t slot = 0;
  std::optional<std::string> consumable;
  FIELDS(uid, slot, consumable)
};
// The player asks for a choice of perks.
struct RKHeroesCreatePerkRequestCommand : Command<"xserver.create_heroes_perk_request"> {
  uint32_t uid = 0;
  int32_t slot = 0;
  FIELDS(uid, slot)
};
// The player asks for other perks to choose from.
struct RKHeroesProcessPerkRequestCommand : Command<"xserver.process_heroes_perk_request"> {
  std::string id_request;
  FIELDS(id_request)
};
// The player chooses a perk.
struct RKHeroesFinishPerkRequestCommand : Command<"xserver.finish_heroes_perk_request"> {
  std::string id_request, id_perk;
  FIELDS(id_request, id_perk)
};

// ---- rest and experience

// Ends a character's rest. No price is needed if a consumable is used.
struct RKHealCharacterCommand : PaidCommand<"xserver.heal_character"> {
  uint32_t uid = 0;
  CharacterType character_type = CharacterType::hero;
  DealType deal_type = DealType::deal_soft;
  std::optional<std::string> consumable;
  FIELDS(uid, character_type, deal_type, consumable)

  void Init(uint32_t uid, CharacterType type, DealType dealType, std::optional<std::string> consumable = {});
};
// Ends the rest of all characters. No price is needed if a consumable is used.
struct RKHealAllCharactersCommand : PaidCommand<"xserver.heal_all_characters"> {
  DealType deal_type = DealType::deal_soft;
  std::optional<std::string> consumable;
  FIELDS(deal_type, consumable)

  void Init(DealType dealType, std::optional<std::string> consumable = {});
};
struct RKAddCharacterExperienceCommand : Command<"xserver.add_character_exp"> {
  uint32_t uid = 0;
  std::string consumable;
  CharacterType character_type = CharacterType::hero;
  FIELDS(uid, consumable, character_type)
};

// ---- champions

struct RKRankUpChampionCommand : Command<"xserver.rank_up_champion"> {
  uint32_t ident = 0;
  FIELDS(ident)
};
struct RKChooseSkinChampionCommand : Command<"xserver.choose_skin_champion"> {
  uint32_t ident = 0;
  std::string skin;
  FIELDS(ident, skin)
};

// ---- for developers

struct RK_Dev_AddCharacterExp : Command<"xserver.dev_character_receive_exp"> {
  uint32_t uid = 0;
  CharacterType character_type = CharacterType::hero;
  int32_t value = 0;
  FIELDS(uid, character_type, value)
};
struct RK_Dev_AddChampionRankExp : Command<"xserver.dev_champion_receive_rank_exp"> {
  uint32_t uid = 0;
  int32_t value = 0;
  FIELDS(uid, value)
};
struct RK_Dev_AddCharacterPerks : Command<"xserver.dev_hero_gain_perk"> {
  uint32_t ident = 0;
  std::vector<std::string> perks;
  FIELDS(ident, perks)
};
struct RKDevPrepareHeroExpJobCommand : Command<"xserver.dev_prepare_hero_exp_job"> {
  MEMBER_ENUM(Mode, int32_t, all = 0, some)

  Mode mode = Mode::all;
  std::vector<uint32_t> ids;
  int32_t value = 0;
  FIELDS(mode, ids, value)
};

}  // namespace payloads
