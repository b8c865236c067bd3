#pragma once

#include "game/data/ResourceType.h"
#include "gui/shop/counter/CounterPresenter.h"
#include "libs/tasks/IBrambleTask.h"

namespace data {
struct InventoryItemTemplate;
}
namespace economy {
class IInventoryItemsPriceServiceExtension;
class IPriceService;
}  // namespace economy
namespace inventory {
class IInventoryManager;
template <class T>
class IStashLimitService;
}  // namespace inventory
namespace player {
class IResourceService;
}

namespace shop_gui {

// A deal with a quest's customer: the player pays a fixed price, or refuses if the quest allows it. The
// constructor opens the window. When the price has been paid, onConfirm is raised.
//
//   NewPresenter<QuestGiverTransactionPresenter>(wrapper, isCancelable)->onConfirm.Add(…);
class QuestGiverTransactionPresenter final : public CounterPresenter {
 public:
  QuestGiverTransactionPresenter(CustomerCounterInteractionWindowReuseContainer& windows, Bubbles& bubbles,
                                 economy::IPriceService& prices,
                                 economy::IInventoryItemsPriceServiceExtension& payments,
                                 inventory::IInventoryManager& inventory,
                                 inventory::IStashLimitService<InventoryItemTemplate>& room,
                                 player::IResourceService& resources,
                                 const std::shared_ptr<QuestDealWrapper>& deal, bool isCancelable);

 private:
  void OnShow() override { _window->StartButtonsAnimation(); }
  void UpdateView(bool isCancelable);
  void Forbid(std::string_view textKey, WarningCode warning);
  void OnChangeResources(ResourceType, int64_t) { _window->UpdateInventoryCount(*_deal); }
  void OnConfirm();
  IBrambleTask<> Pay();
  void OnCancel();

  economy::IInventoryItemsPriceServiceExtension& _payments;
  const std::shared_ptr<QuestDealWrapper> _deal;
  std::weak_ptr<bool> _payment;  // valid as long as the payment is in progress
};

}  // namespace shop_gui
