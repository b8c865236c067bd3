/*
 * Connects the scene's decoration components to the command dispatcher. The view announces itself
 * when it starts, and the presenter then creates items below it and sends their list.
 * ShopStaticExternalItemsConfig uses that list to switch the replaced scenery off or on. All
 * instances of it share one Listening record, so that one of them at a time handles the command.
 */
#include "game/shop/outside/ShopExternalItemsView.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "core/utils/EngineUtils.h"
#include "libs/base/ResettableSingleton.h"

namespace shop {
namespace {

// The component that receives UpdateLinkedExternalItemsViewCommand, and the dispatcher that sends it.
struct Listening {
  Ref<ShopStaticExternalItemsConfig> config;
  LazyInjection<IRKCommandDispatcher> dispatcher;
};

}  // namespace

void ShopExternalItemsView::Started() {
  if (LazyInjection<IRKCommandDispatcher> dispatcher; dispatcher)
    dispatcher->DispatchCommand(BindExternalItemsViewCommand{.bind = this});
}

void ShopStaticExternalItem::Init(const std::string& name) {
  // The presenter and UpdateItemsHandler identify the item by this name, so it must be set before
  // the list is sent.
  _itemName = name;
  object().SetName(name);
  transform().SetPose(position, Quaternion::FromEuler(rotation));
}

void ShopStaticExternalItemsConfig::Enabled() {
  Listening& listening = ResettableSingleton<Listening>();
  if (!listening.dispatcher) return;
  // Removes the handler by command type, which also takes it from the component enabled before
  // this one.
  listening.dispatcher->RemoveHandler<UpdateLinkedExternalItemsViewCommand>();
  listening.dispatcher->AddHandler(this, &ShopStaticExternalItemsConfig::UpdateItemsHandler);
  listening.config = this;
}

void ShopStaticExternalItemsConfig::Disabled() {
  Listening& listening = ResettableSingleton<Listening>();
  // If B is enabled before A is disabled, `config` is already B here, and A leaves B's handler in
  // place.
  if (listening.config == this && listening.dispatcher.safeInstance())
    listening.dispatcher->RemoveHandler<UpdateLinkedExternalItemsViewCommand>();
}

void ShopStaticExternalItemsConfig::UpdateItemsHandler(const UpdateLinkedExternalItemsViewCommand& command) {
  for (const Config& config : configs) {
    bool isReplaced = std::ranges::any_of(command.items, [&](const Ref<ShopStaticExternalItem>& item) {
      return item && item->itemName() == config.ident;
    });
    // Also switches the scenery back on once no item in the list has this ident.
    EngineUtils::SetActiveWithCheck(config.objectsToDisable, !isReplaced);
  }
}

}  // namespace shop
