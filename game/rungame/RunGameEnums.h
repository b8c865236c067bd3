#pragma once

#include "libs/base/Enums.h"

namespace rungame {

// Whether the player watches.
ENUM(GameVisualMode, int32_t, LogicOnly = 0, Visible)

// An encounter lies ahead; its units are made; they walk to their places; they fight; it is over.
ENUM(EncounterState, int32_t, NotStarted = 0, Spawned, Prepare, WaitForPreview, Battle, EndBattle,
     WaitForEndBattle)

ENUM(BattleResult, int32_t, None = 0, Victory, Defeat)

ENUM(RunGameCameraPositionName, int32_t, Travel = 0, RunOver, FastTravel, BattleLeft, BattleRight, Wait)

// Whether the player can call the boss. Awaited: after this battle. Answered: he comes next, or is here.
ENUM(BossCall, int32_t, impossible = 0, possible, awaited, answered)

// What rises above a unit in a battle.
ENUM(RunGameBubbleWidgetType, int32_t, Crit = 0)

}  // namespace rungame
