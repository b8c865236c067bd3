#pragma once

#include "libs/base/Enums.h"

namespace commands {

// The function that checks whether a badge is still needed. `None`: always needed; `Test1`: never needed.
ENUM(GameNotificationCheckFunc, int32_t, None = 0, Test1, Blueprint, Surface, MapItem, Wall, Quest, Run,
     Dungeon, Characters, WorkerBuildingCap, CanMakeRunNow, Chat, Building, BountyBoardHasCompletedQuest,
     BountyBoardHasCompletedMilestone, GuildHelp, NewsFeed, Mails, DungeonRoom, ChampionsReadyToRankUp,
     DontLocalSave, CustomizationItem, Achievement, CanAnyCharacterMakeRunNow, AdOfferForHard, GuildFreeHelp,
     AdPremium, EnoughArcadeTokensToPlay, CraftSlot, HasFreePerkSlot)

}  // namespace commands
