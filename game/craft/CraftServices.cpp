/*
 * Binds the interfaces for blueprints, talents, craft slots and the workbench to their classes,
 * and lists the managers that subscribe to commands at the start. The list repeats pairs from the
 * container, so a replaced class must be changed in both functions.
 */
#include "game/craft/CraftServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/craft/blueprints/BlueprintManager.h"
#include "game/craft/slots/CraftManager.h"
#include "game/craft/talents/SkillTreeManager.h"
#include "game/craft/workbench/WorkbenchManager.h"

namespace craft {

void CraftServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IBlueprintManager, BlueprintManager>();
  ioc.RegisterAs<IStatBlueprints, IBlueprintManager>();
  ioc.Register<ISkillTreeManager, SkillTreeManager>();
  ioc.Register<ICraftManager, CraftManager>();
  ioc.Register<IWorkbenchManager, WorkbenchManager>();
}

void RegisterCraftSubscribers(commands::SubscriberList& list) {
  list.AtStart<IBlueprintManager, BlueprintManager>();
  list.AtStart<ISkillTreeManager, SkillTreeManager>();
  list.AtStart<ICraftManager, CraftManager>();
}

}  // namespace craft
