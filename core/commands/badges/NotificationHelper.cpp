/*
 * Builds badge keys and patterns by joining pieces of text with dots. The functions for a single
 * badge end in a concrete name, while those for a group end in a star and stand for the keys below
 * the same path. A key and its group pattern must therefore use the same prefix and the same order
 * of segments, or removing the group would leave the badge behind. Path does the joining for the
 * functions here; nothing is stored, so equal arguments give equal keys.
 */
#include "core/commands/badges/NotificationHelper.h"

namespace commands {
namespace {

using Key = NotificationHelper::Key;

// These repeat CHARACTER_PREFIX_ENTITIES with the type name added. They must stay in step with it,
// because GetNameCharacterType("Champion") gives "characters.Champion.*", which has to cover the
// keys built from Champions.
constexpr std::string_view Heroes = "characters.Character.", Champions = "characters.Champion.",
                           Workers = "characters.Worker.";

// Joins the segments behind the prefix. The prefix gets no dot of its own, so it must be empty or
// already end with one. Path("bp.", {"weapon", "sword"}) grows to "bp.weapon.sword." and ends as
// "bp.weapon.sword". Segments are copied as they are, so a dot inside one adds a further level.
Key Path(std::string_view prefix, std::initializer_list<std::string_view> segments) {
  Key key(prefix);
  for (std::string_view segment : segments) key.append(segment).push_back('.');
  // Drops the dot that the loop put behind the last segment. The list must not be empty: with no
  // segments this would cut the prefix's own dot, and on an empty key pop_back is undefined.
  key.pop_back();
  return key;
}

}  // namespace

Key NotificationHelper::GetNameForBlueprint(Text type, Text subtype, Text ident) {
  return Path(BLUEPRINT_PREFIX, {type, subtype, ident});
}
// An empty subtype is left out instead of being joined as an empty segment. ("weapon", "") gives
// "bp.weapon.*", which covers all subtypes; joining it would give "bp.weapon..*", which doesn't
// match "bp.weapon.sword.7".
Key NotificationHelper::GetNameForBlueprintGroupPattern(Text type, Text subtype) {
  return subtype.empty() ? Path(BLUEPRINT_PREFIX, {type, "*"}) : Path(BLUEPRINT_PREFIX, {type, subtype, "*"});
}
Key NotificationHelper::GetNameForMapItem(Text type, Text ident) {
  return Path(MAP_ITEM_PREFIX_ITEMS, {type, ident});
}
Key NotificationHelper::GetNameForMapItemType(Text type) { return Path(MAP_ITEM_PREFIX_ITEMS, {type, "*"}); }
Key NotificationHelper::GetNameForSurfaceItem(Text type, Text ident) {
  return Path(MAP_ITEM_PREFIX_SURFACE, {type, ident});
}
Key NotificationHelper::GetNameForSurfaceItemType(Text type) {
  return Path(MAP_ITEM_PREFIX_SURFACE, {type, "*"});
}
Key NotificationHelper::GetNameForWallItem(Text type, Text ident) {
  return Path(MAP_ITEM_PREFIX_WINDOW, {type, ident});
}
Key NotificationHelper::GetNameForWallItemType(Text type) {
  return Path(MAP_ITEM_PREFIX_WINDOW, {type, "*"});
}
Key NotificationHelper::GetNameCharacterType(Text type) {
  return Path(CHARACTER_PREFIX_ENTITIES, {type, "*"});
}
Key NotificationHelper::GetNameForChampion(Text ident) { return Path(Champions, {ident, "*"}); }
Key NotificationHelper::GetNameForChampionGeneralNotif(Text ident) {
  return Path(Champions, {ident, "general"});
}
Key NotificationHelper::GetNameForChampionLevelCap(Text ident) {
  return Path(Champions, {ident, "level_cap"});
}
Key NotificationHelper::GetNameForLevelUpChampion(uint32_t uid) {
  return Path(Champions, {std::to_string(uid), "level_up"});
}
// For hero 12 the pattern is "characters.Character.12.*". It covers the level_cap, level_up and
// perk keys, but not better_equip, which has another prefix.
Key NotificationHelper::GetNameForHero(uint32_t heroId) {
  return Path(Heroes, {std::to_string(heroId), "*"});
}
Key NotificationHelper::GetNameForLevelCapHero(uint32_t heroId) {
  return Path(Heroes, {std::to_string(heroId), "level_cap"});
}
Key NotificationHelper::GetNameForLevelUpHero(uint32_t heroId) {
  return Path(Heroes, {std::to_string(heroId), "level_up"});
}
Key NotificationHelper::GetNameForPerkHero(uint32_t heroId) {
  return Path(Heroes, {std::to_string(heroId), "perk"});
}
// Hero 12 gives "equip_characters.Character.12.better_equip". The temporary string from to_string
// lives until Path has copied it, so the view in the list stays valid.
Key NotificationHelper::GetNameForBetterEquipHero(uint32_t heroId) {
  return Path(EQUIP_CHARACTER_PREFIX_ENTITIES,
              {HERO_ADDITIONAL_PREFIX, std::to_string(heroId), "better_equip"});
}
Key NotificationHelper::GetNameForWorker(Text ident) { return Path(Workers, {ident}); }
Key NotificationHelper::GetWorkerBuildingLevelCap(Text ident) { return Path(Workers, {ident, "invest"}); }
Key NotificationHelper::GetNameForBuilding(Text ident) { return Path(BUILDING_BUBBLE, {ident}); }
Key NotificationHelper::GetNameForDungeonRun(Text runId) { return Path(DUNGEON_RUN, {runId}); }
// Puts the group before the dungeon, the reverse of the two functions below. This keeps the
// group's own badge outside the pattern for its rooms.
Key NotificationHelper::GetNameForDungeonRoomGroup(Text group, Text dungeonId) {
  return Path(DUNGEON_ROOM, {group, dungeonId});
}
Key NotificationHelper::GetNameForSpecificDungeonRoom(Text dungeonId, Text group, Text roomName) {
  return Path(DUNGEON_ROOM, {dungeonId, group, roomName});
}
Key NotificationHelper::GetNameDungeonRoomGroupPattern(Text dungeonId, Text group) {
  return Path(DUNGEON_ROOM, {dungeonId, group, "*"});
}
Key NotificationHelper::GetOutpostSkipTimeAd(Text outpostId) {
  return Path(OUTPOST_CAN_SHOW_ADD, {outpostId});
}
Key NotificationHelper::GetOutpostUnlockedName(Text outpostId) { return Path(OUTPOST_UNLOCKED, {outpostId}); }
// The prefix is empty because OUTPOST_RES_CAP_NAME has no dot at its end; as a segment it gets
// one. Outpost "a" gives "global_map.rescap.a", which OUTPOST_RES_CAP_GROUP covers.
Key NotificationHelper::GetNameForOutpostResCap(Text outpostId) {
  return Path("", {OUTPOST_RES_CAP_NAME, outpostId});
}
// Slot 2 gives "run_game.heroes.free_slots._2", which RUN_GAME_FREE_SLOTS_GROUP covers.
Key NotificationHelper::GetNameForFreeRunSlot(int32_t slot) {
  return Path("", {RUN_GAME_FREE_SLOTS, "_" + std::to_string(slot)});
}
Key NotificationHelper::GetNameForQuest(Text ident) { return Path(QUEST_PREFIX_ITEMS, {ident}); }
// The first segment already holds a dot, so the key has the levels reward_ready, basic and the day
// tag. The pattern "battle_pass_quest.reward_ready.*" thus covers both the basic and the prem
// keys.
Key NotificationHelper::GetNameForBattlePassQuestRewardReady(Text dayTag) {
  return Path(BATTLE_PASS_QUEST_PREFIX_ITEMS, {"reward_ready.basic", dayTag});
}
Key NotificationHelper::GetNameForBattlePassQuestPremRewardReady(Text dayTag) {
  return Path(BATTLE_PASS_QUEST_PREFIX_ITEMS, {"reward_ready.prem", dayTag});
}
// The group goes first in the key although it is the second parameter, so that the pattern of
// GetNameForAchievementGroup covers the achievement.
Key NotificationHelper::GetNameForAchievement(Text achievementId, Text groupId) {
  return Path(MENU_ACHIEVEMENT, {groupId, achievementId});
}
Key NotificationHelper::GetNameForAchievementGroup(Text groupId) {
  return Path(MENU_ACHIEVEMENT, {groupId, "*"});
}
Key NotificationHelper::GetNameForChatType(Text type) { return Path(CHAT, {type}); }
Key NotificationHelper::GetNameForSomethingNewInBountyBoard() {
  return Path(BOUNTY_BOARD, {"task.some_new_task"});
}
Key NotificationHelper::GetNameQuestReadyForClaimInBountyBoard(Text questIdent) {
  return Path(BOUNTY_BOARD, {"completed_quest", questIdent});
}
Key NotificationHelper::GetNameForCompletedBountyBoardMilestone() {
  return Path(BOUNTY_BOARD, {"milestone.completed"});
}
Key NotificationHelper::GetNameForNewsFeedItem(Text newsItemIdent) {
  return Path(MENU_NEWS, {newsItemIdent});
}
Key NotificationHelper::GetNameForMailItem(Text mailItemIdent) { return Path(MENU_MAIL, {mailItemIdent}); }
// The layout stands in the middle: "main" gives "menu.store.main.ad_premium", next to
// "menu.store.main.hard_for_ad" for the other ad badge.
Key NotificationHelper::GetNameForAdPremium(Text layout) {
  return Path("", {MENU_STORE, layout, "ad_premium"});
}
Key NotificationHelper::GetNameForAdForHard(Text layout) {
  return Path("", {MENU_STORE, layout, "hard_for_ad"});
}
Key NotificationHelper::GetNameForSpecialOffer(Text ident) { return Path(OFFERS_SPECIAL, {ident}); }
Key NotificationHelper::GetNameForCustomizationItem(Text category, Text slot, Text ident) {
  return Path(MENU_CUSTOMIZATION, {category, slot, ident});
}
Key NotificationHelper::GetNameForCustomizationItemType(Text category, Text slot) {
  return Path(MENU_CUSTOMIZATION, {category, slot, "*"});
}

}  // namespace commands
