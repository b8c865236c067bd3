/*
 * Connects one deal to the counter's window and keeps the two in step. The constructor subscribes
 * to the deal, the resources, the craft slots and the window's buttons, and then opens the window.
 * From there on changes are queued, and TickTack applies them. The deal ends through Commit or
 * OnCancel, while RealClose can close the window with the deal still open.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "core/loop/ITickTackManager.h"
#include "engine/motion/Tween.h"
#include "game/data/ResourceType.h"
#include "gui/shop/counter/CounterPresenter.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace craft {
class CraftSlotModel;
class IBlueprintManager;
class ICraftManager;
}  // namespace craft
namespace customers {
class BuyerTransaction;
class OfferTransaction;
}  // namespace customers
namespace inventory {
class IInventoryManager;
}
namespace player {
class IResourceService;
}

namespace shop_gui {

class CustomerTalentsIndicatorsHelper;
class DealStreak;

// A deal with a buyer, a seller or a gambler. The constructor opens the window. The window is updated at most
// once per frame.
class CustomerCounterInteractionPresenter final : public CounterPresenter, public ITicktackable {
 public:
  CustomerCounterInteractionPresenter(CustomerCounterInteractionWindowReuseContainer& windows,
                                      Bubbles& bubbles, CustomerTalentsIndicatorsHelper& indicators,
                                      DealStreak& streak, inventory::IInventoryManager& inventory,
                                      player::IResourceService& resources,
                                      craft::IBlueprintManager& blueprints, craft::ICraftManager& crafts,
                                      ITickTackManager& ticks, IRKCommandDispatcher& dispatcher,
                                      std::shared_ptr<customers::OfferTransaction> deal);
  // Redraws the window if a change is queued, or closes it if the deal has been resolved in the
  // meantime.
  void TickTack() override;

 private:
  void HearButtons();
  void OnShow() override;
  // Runs twice when a deal is committed or refused: first in Commit or OnCancel, and again when
  // the window is released. Each step added here must bear that repetition.
  void Deinit() override;
  void OnRealClose() override;

  void QueueToUpdateView() { _needToUpdateView = true; }
  void OnChangeResource(ResourceType type, int64_t);
  void OnSlotChanged(craft::CraftSlotModel&) { QueueToUpdateView(); }
  void UpdateView();
  void UpdateButtons();
  void UpdateTradingBuff();
  void TryShowIndicator();
  void ScheduleDiscountEffect();

  void OnConfirm();
  void Commit();
  void OnCancel();
  void OnChooseItemForChange();
  void OnSelectInventoryItem(const std::shared_ptr<inventory::InventoryItem>& item);

  // ---- crafting a good that the player doesn't have
  std::shared_ptr<craft::BlueprintItem> BlueprintInPlaceOfSale() const;
  std::shared_ptr<craft::CraftSlotModel> SlotAtWork() const;
  void OpenBlueprintInfo();
  void OnClaimCraft();

  CustomerType customerType() const;
  customers::BuyerTransaction* buyerDeal() const;  // null if the customer doesn't buy

  CustomerTalentsIndicatorsHelper& _indicators;
  DealStreak& _streak;
  inventory::IInventoryManager& _inventory;
  craft::IBlueprintManager& _blueprints;
  craft::ICraftManager& _crafts;
  ITickTackManager& _ticks;
  // Held for the presenter's whole life, because the button listeners use a raw pointer to it, and
  // Commit still reads the customer's type after raising onConfirm.
  const std::shared_ptr<customers::OfferTransaction> _deal;
  // Waits out a delay before it uses the window, so Deinit has to kill it.
  Tween _discountEffect;
  bool _needToUpdateView = false;
};

}  // namespace shop_gui
