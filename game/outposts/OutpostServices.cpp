/*
 * Registers the manager of outposts under two interfaces, and puts it into the list of command
 * subscribers, so that it can handle the server's messages.
 */
#include "game/outposts/OutpostServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/outposts/OutpostsManager.h"

namespace outposts {

void OutpostServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IOutpostsManager, OutpostsManager>();
  ioc.RegisterAs<shop::IOutpostMaps, IOutpostsManager>();
}

void RegisterOutpostSubscribers(commands::SubscriberList& list) {
  list.AtStart<IOutpostsManager, OutpostsManager>();
}

}  // namespace outposts
