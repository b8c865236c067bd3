#pragma once

#include "libs/base/Enums.h"

namespace rungame {

// Whether the run is shown in its scene.
ENUM(GameVisualMode, int32_t, LogicOnly = 0, Visible)

// The stages of an encounter, in this order.
ENUM(EncounterState, int32_t, NotStarted = 0, Spawned, Prepare, WaitForPreview, Battle, EndBattle,
     WaitForEndBattle)

ENUM(BattleResult, int32_t, None = 0, Victory, Defeat)

ENUM(RunGameCameraPositionName, int32_t, Travel = 0, RunOver, FastTravel, BattleLeft, BattleRight, Wait)

// Whether the player can call the boss. `awaited`: he has called, but another battle
// must end first. `answered`: the boss is the next enemy, or is being fought.
ENUM(BossCall, int32_t, impossible = 0, possible, awaited, answered)

// What pops up above a unit in a battle.
ENUM(RunGameBubbleWidgetType, int32_t, Crit = 0)

}  // namespace rungame
