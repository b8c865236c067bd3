/*
 * Brings a customer to the counter and keeps him there with a trade bubble until the deal is
 * confirmed or cancelled. The states that follow success and failure are passed in by the
 * constructor, so the code doesn't depend on a particular state machine. Arrival merely checks for
 * a free place; the place is taken when the deal state is entered and given back when it is left.
 * A click on the bubble opens the counter's window, and the window's callbacks end the state.
 */
#include "game/customers/states/CounterStates.h"

#include "game/customers/CustomerStatFlow.h"
#include "game/customers/ICustomerScreens.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/deals/ICustomerCounterLimitService.h"
#include "game/customers/deals/OfferTransaction.h"
#include "game/customers/looks/ICustomerEmotionHelper.h"
#include "game/customers/models/Visitor.h"
#include "game/customers/view/FsmEventsVisualizer.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"

namespace customers {

// ---- the way to the counter

void CustomerMoveToCounterPointState::OnEnter() {
  // A deal in which the player haggled before a reconnect continues even if the counter is full or can't be
  // reached.
  auto* visitor = dynamic_cast<Visitor*>(_view.model().get());
  if (visitor && visitor->serverCancelActionEnergyPriceAccumulator() != 0) _ignoreRadius = true;
  shop::MapItemOnGridPtr counter = _floor.mapItems->GetCounter();
  if (counter)
    WalkTo(counter);
  else
    ChangeTo(_onFailState);
}

void CustomerMoveToCounterPointState::PathCompleted(bool pathSuccess) {
  // Skips the counter limit as well as the test of whether he arrived.
  if (_ignoreRadius) return ChangeTo(_onSuccessState);
  const auto& statistics = StatHelper::GetCustomFlow<CustomerStatFlow>();
  // Tested before the path result, so a customer who failed to reach a full counter is reported as
  // finding it occupied, not as having no path.
  if (!_ignoreCounterLimits && !LazyInjection<ICustomerCounterLimitService>()->HasFreeSpace()) {
    _view.Journal("Counter limit reached leave shop");
    FireEvent(FsmEvent::CounterOccupied);
    statistics.FireCounterOccupied(*_view.model());
    return ChangeTo(_onFailState);
  }
  // A completed path isn't enough: he must also be close enough to interact.
  if (pathSuccess && _behavior.CanInteractWithItem()) return ChangeTo(_onSuccessState);

  statistics.FirePathInterrupt(*_view.model(), _mapItem->wrapper->ident());
  if (LazyInjection<ICustomerEmotionHelper>()->CheckEmotionChance(CustomerEmotionState::CounterOccupied))
    FireEvent(FsmEvent::PathNotFound, MapItemInfo{ShopItemType::counter, _floor.CentralCellOf(*_mapItem)});
  ChangeTo(_onFailState);
}

// ---- the deal

void InteractWithCounterState::OnEnter() {
  std::shared_ptr<OfferTransaction> deal =
      OfferTransaction::For(std::dynamic_pointer_cast<Visitor>(_view.model()));
  if (deal) _bubble = LazyInjection<ICustomerScreens>()->AddTradeBubble(_view.bubleTransform(), deal);
  // Leaves before a place is taken or a handler added, so OnExit has nothing to undo for them.
  if (!_bubble) return ChangeTo(_onFailState);

  // Gamblers don't count against the limit. The flag remembers whether a place was taken, so that
  // OnExit gives back exactly that.
  _holdsPlace = _view.model()->type() != CustomerType::gambler;
  if (_holdsPlace) _counterLimit->TakePlace();
  FireEvent(FsmEvent::TradeStarted);
  _view.Journal("Create bubble");
  _bubble->onDealClick.Add(this, &InteractWithCounterState::ShowWindow);
  _view.SetBubbleId(_bubble->bubbleId());
  _bubbles->AddBubble(_bubble);
  _view.Journal("Enter state InteractWithCounterState");
  // The handler captures `this`, so the subscription is kept in a member and dropped in OnExit.
  _furniture = _floor.mapItems->onMoveMapItem.Add([this](const auto& piece) {
    if (piece->template_().type == ShopItemType::counter) WalkTo(_floor.mapItems->GetCounter());
  });
}

// Runs after the customer has followed a moved counter. The result is ignored: the deal goes on
// even if the new position can't be reached.
void InteractWithCounterState::PathCompleted(bool) { FireEvent(FsmEvent::TradeStarted); }

void InteractWithCounterState::ShowWindow(bool userNotDirectlyClickOnBubble) {
  _bubbles->SetCurrent(_bubble);
  LazyInjection<ICustomerScreens>()->ShowCounter(_bubble->transaction(),
                                                 {.onConfirm = {this, &InteractWithCounterState::OnConfirm},
                                                  .onCancel = {this, &InteractWithCounterState::OnCancel}});
  // The bubbles are hidden until the window closes. Hide them only after the window has opened: if it can't
  // be opened, they must stay visible.
  _bubbles->SetVisualState(false);
  if (auto camera = scene::CameraManager::instance())
    camera->AnimateFlowToBubble(_view.bubleTransform(), userNotDirectlyClickOnBubble);
}

void InteractWithCounterState::OnConfirm() {
  _view.Journal("Confirm deal");
  FireEvent(FsmEvent::TradeFinished, std::string());
  ChangeTo(_onSuccessState);
}

void InteractWithCounterState::OnCancel() {
  _view.Journal("Cancel deal");
  FireEvent(FsmEvent::TradeCanceled);
  ChangeTo(_onFailState);
}

void InteractWithCounterState::OnExit() {
  WalkingState::OnExit();
  _furniture = {};
  _view.SetBubbleId(0);
  // The exchange clears the flag, so a place can't be freed twice.
  if (std::exchange(_holdsPlace, false) && _counterLimit) _counterLimit->FreeSpace();
  Ref<ITradeBubble> bubble = std::exchange(_bubble, {});
  if (!bubble.life()) return;
  _view.Journal("Remove bubble");
  if (_bubbles) _bubbles->RemoveBubble(bubble);
  // Tested again, because the bubble isn't assumed to have survived its removal from the list.
  if (bubble) bubble->Delete(true);
}

}  // namespace customers
