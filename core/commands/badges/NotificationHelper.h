/*
 * Gives the code that shows badges and the code that removes them one common source of keys, so
 * that both sides agree on the text. Constants that end with a dot are prefixes to be continued,
 * and those that end with ".*" are finished patterns. The rest are whole keys or segments that
 * still need a dot before anything follows. The functions return strings of their own, so the
 * views passed in need to live only during the call. Changing a prefix changes both the keys and
 * the patterns built from it, but not the texts written out in full here.
 */
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"

namespace commands {

// Makes the keys of all badges. A key is a path with dots, such as "menu.mail.7". The pattern "menu.mail.*"
// stands for all keys that begin with "menu.mail.".
struct NotificationHelper {
  using Text = std::string_view;
  using Key = std::string;

  // clang-format off
  static constexpr const char
      *BLUEPRINT_PREFIX = "bp.",
      *MAP_ITEM_PREFIX_ITEMS = "design.item.",
      *MAP_ITEM_PREFIX_SURFACE = "design.surface.",
      *MAP_ITEM_PREFIX_WINDOW = "design.window.",
      *CHARACTER_PREFIX_ENTITIES = "characters.",
      *EQUIP_CHARACTER_PREFIX_ENTITIES = "equip_characters.",
      *HERO_ADDITIONAL_PREFIX = "Character",
      *DUNGEON_RUN = "city.run.",
      *DUNGEON_ROOM = "city.dungeon.",
      *BUILDING_BUBBLE = "bubble_city.building.",
      *CHAT = "chat.",
      *QUEST_PREFIX_ITEMS = "quest.",
      *BATTLE_PASS_QUEST_PREFIX_ITEMS = "battle_pass_quest.",
      *BATTLE_PASS_NEW_QUEST_PREFIX_ITEMS = "battle_pass_quest.new.",
      *READY_FOR_DUNGEON_RUN = "general.ready_for_run",
      *CHARACTERS_READY_FOR_DUNGEON_RUN = "general.characters_ready_for_run",
      *INVITE = "invite.",
      *CRAFT_SLOTS = "craft_slots.*",
      *BOUNTY_BOARD = "guild_city.guild.bounty_board.",
      *GUILD_HELP = "guild_help.",
      *GUILD_FREE_HELP = "guild_free_help.",
      *MENU = "menu.",
      *MENU_STORE = "menu.store",
      *MENU_NEWS = "menu.news.",
      *MENU_MAIL = "menu.mail.",
      *MENU_HARD_FOR_AD = "menu.store.hard_for_ad",
      *MENU_AD_PREMIUM = "menu.store.ad_premium",
      *MENU_RED_NOTIFICATION = "red_menu.",
      *MENU_CUSTOMIZATION = "red_menu.customization.",
      *MENU_ACHIEVEMENT = "red_menu.achievement.",
      *WAGON = "wagon",
      *OFFERS_SPECIAL = "offers.special.",
      *TOKEN_BASE = "arcade_tokens.",
      *RUN_GAME_BASE = "run_game",
      *RUN_NOT_ACTIVE = "run_game.runner_not_active",
      *RUN_GAME_GLOBAL = "run_game.global",
      *RUN_GAME_BOSS_AVAILABLE = "run_game.global.boss_available",
      *RUN_GAME_FREE_SLOTS = "run_game.heroes.free_slots",
      *RUN_GAME_FREE_SLOTS_GROUP = "run_game.heroes.free_slots.*",
      *OUTPOST_CAN_SHOW_ADD = "global_map_menu.outpost.skip_time.",
      *OUTPOST_UNLOCKED = "global_map.outpost_unlocked.",
      *OUTPOST_RES_CAP_NAME = "global_map.rescap",
      *OUTPOST_RES_CAP_GROUP = "global_map.rescap.*";
  // clang-format on

  // ---- the shop
  static Key GetNameForBlueprint(Text type, Text subtype, Text ident);
  // Without a subtype the pattern covers the whole type, otherwise only that subtype.
  static Key GetNameForBlueprintGroupPattern(Text type, Text subtype = {});
  static Key GetNameForMapItem(Text type, Text ident);
  // A pattern for removing a group, not the key of a badge: type "chair" gives
  // "design.item.chair.*".
  static Key GetNameForMapItemType(Text type);
  static Key GetNameForSurfaceItem(Text type, Text ident);
  static Key GetNameForSurfaceItemType(Text type);
  // Wall items are filed under "design.window.", apart from map items and surfaces, so the
  // patterns for those two don't touch them.
  static Key GetNameForWallItem(Text type, Text ident);
  static Key GetNameForWallItemType(Text type);

  // ---- characters. `type` is "Character", "Champion" or "Worker".
  static Key GetNameCharacterType(Text type);
  // Gives a pattern in spite of its name: it ends with a star and covers the general and level_cap
  // keys for the same ident.
  static Key GetNameForChampion(Text ident);
  static Key GetNameForChampionGeneralNotif(Text ident);
  static Key GetNameForChampionLevelCap(Text ident);
  static Key GetNameForLevelUpChampion(uint32_t uid);
  // A pattern as well. Use the functions below it to show a single badge of the hero.
  static Key GetNameForHero(uint32_t heroId);
  static Key GetNameForLevelCapHero(uint32_t heroId);
  static Key GetNameForLevelUpHero(uint32_t heroId);
  static Key GetNameForPerkHero(uint32_t heroId);
  // Not covered by GetNameForHero or GetNameCharacterType, so it has to be removed separately.
  static Key GetNameForBetterEquipHero(uint32_t heroId);
  // Unlike the functions for heroes and champions, this returns a plain key without a star.
  static Key GetNameForWorker(Text ident);
  // Lies one level below the worker's own key, as "characters.Worker.<ident>.invest". Removing one
  // of the two by its exact key leaves the other.
  static Key GetWorkerBuildingLevelCap(Text ident);

  // ---- the town, dungeons, outposts and small games
  static Key GetNameForBuilding(Text ident);
  static Key GetNameForDungeonRun(Text runId);
  // Takes the group first, while the next two functions take the dungeon first. All these
  // parameters are string views, so swapped arguments compile and give a different key.
  static Key GetNameForDungeonRoomGroup(Text group, Text dungeonId);
  static Key GetNameForSpecificDungeonRoom(Text dungeonId, Text group, Text roomName);
  // The pattern for the badges of the group's rooms, without the group's own.
  static Key GetNameDungeonRoomGroupPattern(Text dungeonId, Text group);
  static Key GetOutpostSkipTimeAd(Text outpostId);
  static Key GetOutpostUnlockedName(Text outpostId);
  static Key GetNameForOutpostResCap(Text outpostId);
  static Key GetNameForFreeRunSlot(int32_t slot);
  // A fixed key below TOKEN_BASE, written out in full; change both together.
  static Key GetNameForEnoughArcadeTokens() { return "arcade_tokens.enough_to_play"; }

  // ---- quests
  static Key GetNameForQuest(Text ident);
  // The key begins with "quest.", so the pattern for ready rewards doesn't cover it.
  static Key GetNameForBattlePassQuestNew(Text ident) { return GetNameForQuest(ident); }
  static Key GetNameForBattlePassQuestRewardReadyPattern() { return "battle_pass_quest.reward_ready.*"; }
  static Key GetNameForBattlePassQuestRewardReady(Text dayTag);
  static Key GetNameForBattlePassQuestPremRewardReady(Text dayTag);
  // The achievement comes first here but last in the key; swapped arguments would compile and fall
  // outside the group's pattern.
  static Key GetNameForAchievement(Text achievementId, Text groupId);
  static Key GetNameForAchievementGroup(Text groupId);

  // ---- other players
  static Key GetNameForChat() { return CHAT; }
  // The key continues CHAT, so GetNameForChat, which returns that prefix with its dot, works as a
  // pattern for all chat types.
  static Key GetNameForChatType(Text type);
  // Returns the bare prefix, including the dot at its end, which keys made by joining segments
  // don't have.
  static Key GetNameForGuildHelp() { return GUILD_HELP; }
  // A fixed key, so several new tasks share one badge.
  static Key GetNameForSomethingNewInBountyBoard();
  static Key GetNameQuestReadyForClaimInBountyBoard(Text questIdent);
  static Key GetNameForCompletedBountyBoardMilestone();

  // ---- the menu. `category` and `slot` are names of a CustomisationCategory and a CustomisationSlot.
  static Key GetNameForNewsFeedItem(Text newsItemIdent);
  static Key GetNameForMailItem(Text mailItemIdent);
  static Key GetNameForAdPremium(Text layout);
  static Key GetNameForAdForHard(Text layout);
  static Key GetNameForSpecialOffer(Text ident);
  // Lies below "red_menu.", not "menu.", so a pattern for the latter doesn't reach it.
  static Key GetNameForCustomizationItem(Text category, Text slot, Text ident);
  static Key GetNameForCustomizationItemType(Text category, Text slot);
};

}  // namespace commands
