#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The elements that a window can show in the top bar and around it. A resource's flag has the name of its
// ResourceType. The flag `none` hides the top bar and the side bar.
FLAG_ENUM(TopBarMode, uint32_t, hard = 1, soft = 2, energy = 4, vipcoin = 8, allowNavigation = 16,
          chemical = 32, leather = 64, scroll = 128, menu = 256, playerLevelIntreactive = 512,
          playerLevel = 1024, size = 2048, prestige = 4096, guildcoin = 8192, none = 32768, close = 65536,
          addLock = 131072, offers = 262144, boosters = 1048576, keys = 2097152, defence = 4194304,
          tradingBuff = 8388608, supply = 16777216, defenceBuff = 33554432, bp_talent_coin = 67108864,
          wagonGameEvent = 134217728, quests = 268435456, res_outpost_1 = 536870912,
          res_outpost_2 = 1073741824, res_outpost_3 = 2147483648)

// The orders of the top bar's elements: for outposts, and for everything else.
ENUM(TopBarModeSetName, int32_t, Main = 0, Outpost)

constexpr bool HasFlag(TopBarMode mode, TopBarMode flag) { return (mode & flag) == flag; }

}  // namespace gui
