#include "game/towndefence/TownDefenceServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/towndefence/TownDefenceMetaManager.h"

namespace towndefence {

void TownDefenceServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<ITownDefenceMetaManager, TownDefenceMetaManager>();
}

void ListTownDefenceSubscribers(commands::SubscriberList& list) {
  list.AtStart<ITownDefenceMetaManager, TownDefenceMetaManager>();
}

}  // namespace towndefence
