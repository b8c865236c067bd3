/*
 * Lists the ways to use a consumable; ConsumptionActionFactory needs a case for each.
 */
#pragma once

#include "libs/base/Enums.h"

namespace inventory {

ENUM(ConsumptionActionType, int32_t, SingleHeal = 0, HealAll, UseOnRun, RepairGear, FreeSkipForRun,
     AddExperience, GainPerk, GainPerkSlot)

}  // namespace inventory
