#pragma once

#include "libs/base/Enums.h"

namespace commands {

// The check whether a badge is still needed, see gui/common/notifications/NotificationChecks.cpp. `None`:
// always.
ENUM(GameNotificationCheckFunc, int32_t, None = 0, Test1, Blueprint, Surface, MapItem, Wall, Quest, Run,
     Dungeon, Characters, WorkerBuildingCap, CanMakeRunNow, Chat, Building, BountyBoardHasCompletedQuest,
     BountyBoardHasCompletedMilestone, GuildHelp, NewsFeed, Mails, DungeonRoom, ChampionsReadyToRankUp,
     DontLocalSave, CustomizationItem, Achievement, CanAnyCharacterMakeRunNow, AdOfferForHard, GuildFreeHelp,
     AdPremium, EnoughArcadeTokensToPlay, CraftSlot, HasFreePerkSlot)

}  // namespace commands
