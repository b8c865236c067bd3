#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The action that a price button shows.
ENUM(BuyActionType, int32_t, SpeedUp = 0, Unlock, Upgrade, UpgradeInstant, UpgradeRarity, Expand,
     InstantExpand, RecruitHero, Buy, Heal, HealAll, Refill, RepairFor, Repair, RepairAll, Invest,
     SkipTimeByAds, CreateGuild, RenameGuild, HelpAgain, RetryShellGame, StartShellGame, OpenBooster, Restore,
     RerollPerk, Autobattle, RepairByAds, RewardByAds, CreateInstantly, BuyAdditionalTime)

}  // namespace gui
