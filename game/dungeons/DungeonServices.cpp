/*
 * Tells the container, the command system and the scene which dungeon classes exist. The three
 * functions are independent entry points, each filling the registry that it is given. The manager
 * appears in two of them, as a service and as a subscriber, under the same interface.
 */
#include "game/dungeons/DungeonServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "engine/scene/ComponentList.h"
#include "game/dungeons/DungeonManager.h"
#include "game/dungeons/list/DungeonsRoomGroupService.h"
#include "game/dungeons/team/DungeonCharacterSelectionManager.h"
#include "game/dungeons/team/PendingRunService.h"
#include "game/dungeons/walking/DungeonAgentLogic.h"
#include "game/goals/levels/LevelGoalManagers.h"

namespace dungeons {

void DungeonServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IDungeonManager, DungeonManager>();
  // Registered under its own type, like DungeonsRoomGroupService below, so users ask for the class
  // itself and not for an interface.
  ioc.Register<goals::DungeonGoalManager, goals::DungeonGoalManager>();
  ioc.Register<DungeonsRoomGroupService, DungeonsRoomGroupService>();
  ioc.Register<IPendingRunService, PendingRunService>();
  ioc.Register<IDungeonCharacterSelectionPointProvider, DungeonCharacterSelectionPointProvider>();
  ioc.Register<IDungeonCharacterSelectionManager, DungeonCharacterSelectionManager>();
}

void RegisterDungeonSubscribers(commands::SubscriberList& list) {
  list.AtStart<IDungeonManager, DungeonManager>();
}

void RegisterDungeonComponents(ComponentList& list) {
  list.Add<DungeonPathfinder, PathPoint, PathLine, SoundContainer, DungeonCharacterView,
           DungeonCheckTargetView>();
}

}  // namespace dungeons
