/*
 * Makes a buyer's decisions: what to do next, which furniture to look at, and whether to go on
 * after a full counter. RollBehaviourState draws an action and hands over to the choice of
 * furniture, the counter or the exit. CustomerRollNewTarget picks furniture for the walk, and is
 * entered again with the same piece if the buyer couldn't reach it. Stamina limits this loop, and
 * CustomerTryToRenewEnergyState can extend it as long as charges are left.
 */
#include "game/customers/states/BuyerChoiceStates.h"

#include "game/customers/CustomerStatFlow.h"
#include "game/customers/ICustomerManager.h"
#include "game/customers/models/CustomerModels.h"
#include "game/customers/services/IChooseItemService.h"
#include "game/customers/view/FsmEventsVisualizer.h"
#include "game/economy/values/WeightedRandomizer.h"
#include "game/inventory/stock/IStockService.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

// The stand that holds this item and raises its price, or null.
shop::MapItemOnGridPtr VipStockOf(const CustomerItem& item) {
  // Only single items qualify: a count of 2 gives null, and so does a stand with a coefficient of
  // exactly 1.
  if (item.count > 1) return nullptr;
  auto stock = LazyInjection<inventory::IStockService>()->GetBestStockWithItem(item.ident, item.rarity);
  if (!stock || stock->priceCoefficient() <= 1) return nullptr;
  return LazyInjection<shop::IMapItemManager>()->GetMapItem(stock->stockId());
}

}  // namespace

// ---- choosing an action

RollBehaviourState::Weights RollBehaviourState::InitRollers() const {
  const BuyerCustomerModel& buyer = BuyerOf(_view);
  return {buyer.directTradeWeight(), buyer.inspectWeight(), buyer.leaveWeight()};
}

void RollBehaviourState::OnEnter() {
  // The weights are read on the first entry and kept, while the stamina is read anew each time.
  if (!_weights) _weights = InitRollers();
  const BuyerCustomerModel& buyer = BuyerOf(_view);
  OrderedMap<BehaviourType, int32_t> weights{{BehaviourType::DirectTrade, _weights->directTrade},
                                             {BehaviourType::InspectingStore, _weights->inspect}};
  // Leaving becomes possible once stamina is spent. With weights of 2 for trade, 5 for inspection
  // and 3 for leaving, a buyer with 10 of 10 stamina draws between the first two. With 7 of 10,
  // leaving has 3 of 10 parts. At 0 the map is cleared first, so leaving is the sole entry.
  if (buyer.currentStamina() != buyer.maxStamina()) {
    if (buyer.currentStamina() <= 0) {
      _view.Journal("RollBehaviourState: stamina ended, leaving store");
      weights.Clear();
    }
    weights.Set(BehaviourType::LeaveStore, _weights->leave);
  }
  _behaviour = economy::WeightedRandomizer(weights).TakeOne();
}

void RollBehaviourState::Update() {
  switch (_behaviour) {
    case BehaviourType::InspectingStore:
      _view.Journal("RollBehaviourState: InspectingStore");
      return ChangeTo(owner().states.rollNewTarget, nullptr);
    case BehaviourType::DirectTrade:
      _view.Journal("RollBehaviourState: DirectTradeBehaviour");
      return DirectTradeBehaviour();
    case BehaviourType::LeaveStore:
      _view.Journal("RollBehaviourState: LeaveStore");
      return ChangeTo(owner().states.leaveShopState);
  }
}

void RollBehaviourState::DirectTradeBehaviour() {
  BuyerCustomerModel& buyer = BuyerOf(_view);
  LazyInjection<IChooseItemService> choice;
  const auto& config = buyer.directTradeBehaviourConfig();
  // Draws where to search before searching: weights of 3 and 1 give the inventory three parts of
  // four.
  OrderedMap<bool, int32_t> fromInventory{{true, config.inv_item}, {false, config.bp_item_not_in_inv}};
  std::optional<CustomerItem> item = economy::WeightedRandomizer(fromInventory).TakeOne()
                                         ? choice->FindRelevantItem(buyer)
                                         : choice->FindRelevantItemFromBluePrintsButNotInInventory(buyer);
  if (!item) {
    CustomLog::LogWarning(buyer.ident() + " cant chose item for direct trade");
    _view.Journal("cant chose item for direct trade");
    // The other source isn't tried. He rolls for a behaviour again and may get a different one.
    return ChangeTo(owner().states.rollBehaviour);
  }
  choice->ChooseItem(buyer, item, VipStockOf(*item).get());
  ChangeTo(owner().states.moveToCounter);
}

// ---- choosing furniture

void CustomerRollNewTarget::OnEnter(shop::MapItemOnGridPtr unreachable) {
  _view.Journal("Enter state CustomerRollNewTarget");
  shop::MapItemList items = _interests->GetMapItems();
  if (items.empty()) return OnNothingToSee();
  // An outpost's entrance has no `wrapper`: a customer who can't reach it doesn't complain or lose stamina.
  if (unreachable && unreachable->wrapper && !GetOver(*unreachable, items)) return;

  _currentTarget = _interests->RollTargetMapItem(items, BuyerOf(_view).interactionWeightOverrides());
  _view.Journal("Move to target " + _currentTarget->wrapper->ident());
  _interests->MarkLock(*_currentTarget);
  // Lets OnNothingToSee tell a buyer who never had a target from one who has run out of them.
  ++_tryCount;
}

// Gets its turn only with a target: the other paths through OnEnter have already changed the
// state.
void CustomerRollNewTarget::Update() { ChangeTo(owner().states.moveState, _currentTarget); }

// Inside the control zone he first walks to the shop, and moveToShopState leads back here for
// another try. Elsewhere he leaves, and complains only if he never had a target.
void CustomerRollNewTarget::OnNothingToSee() {
  if (_floor.pathfinder->InNavMeshControlZone(_view.position())) {
    _view.Journal("No targets. Move to shop");
    return ChangeTo(owner().states.moveToShopState);
  }
  if (_tryCount == 0) {
    FireEvent(FsmEvent::PathNotFound);
    StatHelper::GetCustomFlow<CustomerStatFlow>().FireNoTarget(*_view.model());
  }
  Leave("no targets to pick, leave store");
}

void CustomerRollNewTarget::Complain(const shop::MapItemOnGrid& unreachable) {
  const MapItemTemplate& kind = unreachable.wrapper->template_();
  FireEvent(FsmEvent::PathNotFound, MapItemInfo{kind.type, _floor.CentralCellOf(unreachable)});
  StatHelper::GetCustomFlow<CustomerStatFlow>().FirePathInterrupt(*_view.model(), kind.name);
}

// Handles furniture that the buyer couldn't reach. Returns false if he leaves instead of choosing again.
bool CustomerRollNewTarget::GetOver(const shop::MapItemOnGrid& unreachable, const shop::MapItemList& items) {
  BuyerCustomerModel& buyer = BuyerOf(_view);
  Complain(unreachable);
  // Must come before the check below, which reads what is left: with 1 stamina and a cost of 1 he
  // leaves now instead of choosing again.
  _floor.customers->ExecuteSpendStamina(buyer, CustomerRollType::showcase, &unreachable);

  if (buyer.currentStamina() == 0)
    Leave("currentStamina == 0, leave store");
  else if (_interests->FilterAvailableTargets(items).empty())
    Leave("no available targets, leave store");
  // Leave has changed the state in both cases above, so a state that is still current means that
  // he may choose again.
  return isCurrent();
}

void CustomerRollNewTarget::Leave(const std::string& why) {
  _view.Journal(why);
  ChangeTo(owner().states.leaveShopState);
}

// ---- if the counter is full

void CustomerTryToRenewEnergyState::OnEnter() {
  _view.Journal("CustomerTryToRenewEnergyState: Enter");
  BuyerCustomerModel& buyer = BuyerOf(_view);
  if (buyer.staminaRetryData().charge == 0) {
    _view.Journal("CustomerTryToRenewEnergyState: Stamina charges == 0 - leave shop");
    _view.Journal("CustomerTryToRenewEnergyState: Change to failed state");
    return ChangeTo(_onFailedState);
  }
  _view.Journal("CustomerTryToRenewEnergyState: Stamina spending stamina charge!");
  buyer.AddStaminaByCharge();
  // He is to look around and choose anew. If the old item stayed, a rebuilt figure would start at
  // the counter.
  buyer.ClearItem();
  LazyInjection<ICustomerManager>()->ExecuteRenewEnergy(buyer);
  // Null, because no furniture was out of reach: he neither complains nor loses stamina on entry.
  ChangeTo(owner().states.rollNewTarget, nullptr);
}

}  // namespace customers
