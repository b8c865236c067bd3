/*
 * Hooks the customisation code into the game in three steps: services into the container, command
 * subscribers into their list, and scene components into theirs.
 */
#include "game/customisation/CustomisationManagerServiceInitializer.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "core/settings/ISettings.h"
#include "engine/scene/ComponentList.h"
#include "game/customisation/AvatarUploader.h"
#include "game/customisation/CustomisationManager.h"
#include "game/customisation/avatar/PlayerAvatarPresenter.h"
#include "game/customisation/avatar/PlayerAvatarView.h"
#include "game/data/customisation/ICustomisationItemsLibrary.h"
#include "game/data/customisation/ICustomisationLibrary.h"

namespace customisation {

void CustomisationManagerServiceInitializer::RegisterServices(core::IIoC& ioc) {
  ioc.Register<ICustomisationManager, CustomisationManager>();
  ioc.Register<IAvatarUploader, AvatarUploader>();
}

void RegisterCustomisationSubscribers(commands::SubscriberList& list) {
  // BindHandlers is a static method of the class, while the container knows the service by its
  // interface, so both types are named here.
  list.AtStart<ICustomisationManager, CustomisationManager>();
  // The presenter's spawn handler is bound with CreateInstance, so no instance is needed before
  // the first avatar appears.
  list.OnDemand<PlayerAvatarPresenter>();
}

void RegisterCustomisationComponents(ComponentList& list) {
  list.Add<PlayerAvatarView, VisitingShopPlayerAvatarView>();
}

}  // namespace customisation
