#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/economy/prices/IInventoryItemsPriceServiceExtension.h"
#include "game/economy/prices/PaymentContext.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace inventory {
class IInventoryManager;
}

namespace gui {

// The price service asks for the player's consent before it spends an item that is locked, or rarer than
// necessary. This class asks the player, and then repeats the payment. If he refuses, a locked item is
// replaced by others, but for a rarer item the payment fails.
class InventoryItemsPriceServiceExtension final : public economy::IInventoryItemsPriceServiceExtension,
                                                  public BaseRKCommandSubscriber {
 public:
  InventoryItemsPriceServiceExtension(economy::IPriceService& prices, inventory::IInventoryManager& inventory,
                                      IRKCommandDispatcher& dispatcher);

  static void BindHandlers(Handlers& on);

  IBrambleTask<Refund> TryPayWithAskingPermissionsAwaitable(std::vector<PriceContainer> prices,
                                                            economy::IPriceService::OnError onError) override;
  void ShowNotEnoughResources(economy::IPriceService::Prices prices) override;

 private:
  using Context = std::shared_ptr<economy::PaymentContext>;
  struct Payment {
    Context context;
    UnsafeCompletionSource<Refund> result = UnsafeCompletionSource<Refund>::Create();
  };

  void StartInternalFlow(const Context& context);
  void End(const Context& context);
  void EndAll();
  bool BeginQuestion(const Context& context, std::string_view question);
  void OnAskUserRarityPermissionCommand(const economy::AskUserRarityPermissionCommand& command);
  void OnAskUserUnlockItemPermissionCommand(const economy::AskUserUnlockItemPermissionCommand& command);

  economy::IPriceService& _prices;
  inventory::IInventoryManager& _inventory;
  std::vector<Payment> _processing;
};

}  // namespace gui
