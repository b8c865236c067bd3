#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// Small scenes that are drawn into windows.
ENUM(PreviewSceneName, int32_t, Inventory = 0, Blueprint, Character, MapItems, Team, CharacterDialogs,
     PlayerAvatar, ShopExpansionScene, Guild, ShellGame, LootBox, Repair)

}  // namespace payloads
