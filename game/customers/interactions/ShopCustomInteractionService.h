#pragma once

#include <memory>
#include <string>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/customers/interactions/Interactions.h"
#include "libs/base/OrderedMap.h"

namespace shop {
struct CreateVisualItemTrigger;
struct DestroyVisualItemTrigger;
}  // namespace shop

namespace customers {

// Creates the interactions for the arcades and workbenches in the scene.
class ShopCustomInteractionService final : public BaseRKCommandSubscriber {
 public:
  explicit ShopCustomInteractionService(IRKCommandDispatcher& dispatcher);
  static void BindHandlers(Handlers& on);

 private:
  void OnCreateVisualItem(const shop::CreateVisualItemTrigger& trigger);
  void OnDestroyVisualItem(const shop::DestroyVisualItemTrigger& trigger);
  void OnPreSync();
  void OnSyncReady();

  OrderedMap<std::string, std::unique_ptr<IInteraction>> _items;  // by the furniture's id
};

}  // namespace customers
