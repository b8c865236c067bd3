#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// The small scenes whose pictures windows show.
ENUM(PreviewSceneName, int32_t, Inventory = 0, Blueprint, Character, MapItems, Team, CharacterDialogs,
     PlayerAvatar, ShopExpansionScene, Guild, ShellGame, LootBox, Repair)

}  // namespace payloads
