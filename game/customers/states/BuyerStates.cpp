/*
 * Takes a buyer through his walk to a piece of furniture, a chat on the way, his look at the
 * furniture and his way out. The furniture travels as the argument of ChangeTo: a walk hands it to
 * the interaction on arrival, to the roll of a new target on failure, or to the chat, which hands
 * it back for a new walk. A look at furniture spends stamina and ends in a new behaviour roll, or
 * on the way to the counter if an item was chosen. State objects are entered repeatedly, so
 * OnEnter resets what the last visit left, and OnExit removes the handlers that OnEnter added.
 */
#include "game/customers/states/BuyerStates.h"

#include "game/customers/ICustomerManager.h"
#include "game/customers/looks/ICustomerEmotionHelper.h"
#include "game/customers/models/CustomerModels.h"
#include "game/customers/services/IChooseItemService.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/IShopStateManager.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/base/Numbers.h"
#include "libs/base/Random.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

// Seconds, measured with Deadline.
constexpr double DialogCheckPause = 2, LikeCheckPause = 2, LikePatience = 6;
// A customer must be this many cells away from the door to show that he liked the shop.
constexpr float LikeRows = 3;

bool Shows(CustomerEmotionState emotion) {
  return LazyInjection<ICustomerEmotionHelper>()->CheckEmotionChance(emotion);
}

}  // namespace

// ---- walking

void BuyerMoveToPointState::OnEnter(shop::MapItemOnGridPtr target) {
  // A deadline left from an earlier walk would delay the first check. While none is set, Update
  // looks for a chat as soon as the walk is in process.
  _dialogCheck.Cancel();
  _floor.dialogs->sendInvite.Add(this, &BuyerMoveToPointState::OnInviteReceived);
  _floor.dialogs->SetAvailable(_view.customerId(), true);
  WalkTo(std::move(target));
}

void BuyerMoveToPointState::Update() {
  WalkingState::Update();
  const MoveToPointStrategy* walk = _behavior.strategy();
  if (!walk || walk->state() != StrategyState::InProcess) return _dialogCheck.Cancel();
  // An unset deadline means "check now". After a check at time 10, the next one comes in the first
  // frame later than 12.
  if (_dialogCheck.isSet() && !_dialogCheck.Passed()) return;
  _dialogCheck.In(DialogCheckPause);
  if (_floor.dialogs->CheckDialog(_view.customerId())) StartDialog();
}

// The signal carries the id of the invited customer, so other walking buyers must ignore it. Even
// the invited one asks the service to confirm before he stops.
void BuyerMoveToPointState::OnInviteReceived(const std::string& id) {
  if (id == _view.customerId() && _floor.dialogs->CheckInvite(id)) StartDialog();
}

void BuyerMoveToPointState::StartDialog() {
  _view.FailPath();
  // The target goes along, so that the chat can send the buyer back to the same furniture.
  ChangeTo(owner().states.dialogState, _mapItem);
}

// Both states get the same furniture: the first to look at it, the second to treat it as
// unreachable.
void BuyerMoveToPointState::PathCompleted(bool success) {
  ChangeTo(success ? owner().states.interactionState : owner().states.rollNewTarget, _mapItem);
}

void BuyerMoveToPointState::OnExit() {
  // The service may be gone by the time the state is left. If it still exists, the buyer must be
  // withdrawn, or he could be picked for a chat while he isn't walking.
  if (_floor.dialogs) {
    _floor.dialogs->sendInvite.Remove(this, &BuyerMoveToPointState::OnInviteReceived);
    _floor.dialogs->SetAvailable(_view.customerId(), false);
  }
  WalkingState::OnExit();
}

// ---- the chat with another customer

void CustomerDialogState::OnEnter(shop::MapItemOnGridPtr target) {
  // Both handlers are added before AwaitDialog is fired, so that an answer given during that call
  // isn't missed.
  _dialogService->animationReady.Add(this, &CustomerDialogState::OnDialogAnimationReady);
  _view.animationReady.Add(this, &CustomerDialogState::OnCustomerAnimationReady);
  _view.Journal("Enter state CustomerDialogState");
  _currentTarget = std::move(target);
  _hasBegun = false;
  _dialogInfo = _dialogService->GetDialogInfo(_view.customerId()).value_or(DialogInfo());
  FireEvent(FsmEvent::AwaitDialog, _dialogInfo);
}

// If the other customer has gone, this one doesn't wait, and speaks alone.
void CustomerDialogState::Update() {
  // This runs in each frame while there is no partner, but `_hasBegun` lets only the first call
  // start the chat.
  if (!_dialogInfo.dialogCustomer) OnDialogAnimationReady(_view.customerId(), {});
}

void CustomerDialogState::OnDialogAnimationReady(const std::string& customer1, const std::string& customer2) {
  bool isHis = customer1 == _view.customerId() || customer2 == _view.customerId();
  // The order of the two tests matters: a signal about two other customers must not set
  // `_hasBegun`, or this buyer's own chat would never start.
  if (isHis && !std::exchange(_hasBegun, true)) FireEvent(FsmEvent::Dialog, _dialogInfo);
}

// The chat has two steps. When his waiting animation is ready, the buyer only reports it to the
// service; the service's own signal then starts the chat. When the chat's animation is ready, he
// goes on.
void CustomerDialogState::OnCustomerAnimationReady(FsmEvent event) {
  if (event == FsmEvent::AwaitDialog) _dialogService->SetAnimationReady(_view.customerId());
  if (event == FsmEvent::Dialog) GoOn();
}

void CustomerDialogState::GoOn() {
  _dialogService->FinishDialog(_view.customerId());
  if (_currentTarget)
    ChangeTo(owner().states.moveState, _currentTarget);
  else
    ChangeTo(owner().states.leaveShopState);
}

void CustomerDialogState::OnExit() {
  if (_dialogService)
    _dialogService->animationReady.Remove(this, &CustomerDialogState::OnDialogAnimationReady);
  _view.animationReady.Remove(this, &CustomerDialogState::OnCustomerAnimationReady);
  _view.Journal("Exit state CustomerDialogState");
  _currentTarget.reset();
}

// ---- looking at furniture

void CustomerInteractionState::OnEnter(shop::MapItemOnGridPtr target) {
  _view.Journal("Enter state CustomerInteractionState");
  _target = std::move(target);
  _isInspecting = false;
}

void CustomerInteractionState::Update() {
  // A showcase takes two updates: the first fires the Inspect event, the next one searches. Decor
  // is finished within the first.
  if (_isInspecting) return SearchShowcase();
  // A buyer with exactly 0 stamina leaves too.
  if (BuyerOf(_view).currentStamina() <= 0) {
    CustomLog::LogError(
        "Stamina is less than zero for some reason: can not interact with items - leaving store");
    return ChangeTo(owner().states.leaveShopState);
  }
  // Marked before the type is examined, so even furniture of an unexpected type counts as visited.
  _interests->MarkVisited(*_target);

  ShopItemType type = _target->wrapper->template_().type;
  if (type == ShopItemType::decor) return AdmireDecor();
  if (type != ShopItemType::showcase) {
    CustomLog::LogError("unexpected type, roll new target");
    return ChangeTo(owner().states.rollBehaviour);
  }
  _isInspecting = true;
  FireEvent(FsmEvent::Inspect, _floor.MiddleOf(*_target));
}

void CustomerInteractionState::AdmireDecor() {
  BuyerCustomerModel& buyer = BuyerOf(_view);
  _floor.customers->ExecuteSpendStamina(buyer, CustomerRollType::decor, _target.get());

  const MapItemLevel& level = _target->wrapper->currentLvlTemplate();
  // The gain grows with the buyer's level. With 2 per level, 3 per use and level 4, the player
  // gets 2 * 4 + 3 = 11.
  int32_t energy = ToInt32(level.energy_mod_per_customer_level * buyer.level() + level.energy_per_use);
  LazyInjection<player::IResourceService> resources;
  // The energy is added either way. The variant that is given the furniture's place is used just
  // for decor on the shop's map, and not while the shop state says neighbor.
  if (_target->wrapper->IsPlacedOn(shop::ShopMapID) &&
      !LazyInjection<shop::IShopStateManager>()->isNeighbor())
    resources->AddResourceLimitedAnim(ResourceType::energy, energy, PlaceOf(*_target));
  else
    resources->AddResourceLimited(ResourceType::energy, energy);

  if (Shows(CustomerEmotionState::Decor)) FireEvent(DecorInteractionEventType(), _floor.MiddleOf(*_target));
  ChangeTo(owner().states.rollBehaviour);
}

void CustomerInteractionState::SearchShowcase() {
  BuyerCustomerModel& buyer = BuyerOf(_view);
  // Spent before the search, so a visit that yields nothing costs stamina as well.
  _floor.customers->ExecuteSpendStamina(buyer, CustomerRollType::showcase, _target.get());

  LazyInjection<IChooseItemService> choice;
  std::optional<CustomerItem> item = choice->FindRelevantItem(buyer, _target.get());
  // A chance of 0.25 gives the limit 25, so rolls from 0 to 24 succeed. With a chance of 0, no
  // roll does. A buyer who finds an item but fails the roll goes on without a bubble or a warning.
  if (item && Chance().Range(0, 100) < ToInt32(buyer.itemChooseChance() * 100)) {
    choice->ChooseItem(buyer, item, _target.get());
    FireEvent(FsmEvent::SelectedUsableItem, *item);
    return ChangeTo(owner().states.moveToCounter);
  }
  if (!item) {
    if (Shows(CustomerEmotionState::NoItem))
      if (auto missed = choice->TryFindRelevantSubFilter(buyer, *_target))
        FireEvent(FsmEvent::NoUsableItemFound, *missed);
    CustomLog::LogWarning(" " + buyer.ident() + " can not find relevant item for choosing");
  }
  ChangeTo(owner().states.rollBehaviour);
}

void CustomerInteractionState::OnExit() {
  _view.Journal("Exit state CustomerInteractionState");
  _target.reset();
}

// ---- leaving the shop

void BuyerLeaveShopState::OnEnter() {
  LeaveShopState::OnEnter();
  _likeCheck.Cancel();
  // The chance is rolled once on entry, not at each check. In(0) makes the first check due in the
  // next frame.
  if (!_isLikeStateFinished && Shows(CustomerEmotionState::Like)) _likeCheck.In(0);
}

void BuyerLeaveShopState::Update() {
  if (_likeCheck.Passed()) {
    if (_view.navMeshController().isActive() && IsFarEnough()) {
      // Must be set before the change: the like state returns to this state, and OnEnter would
      // otherwise roll for another stop.
      _isLikeStateFinished = true;
      _view.FailPath();
      return ChangeTo(dynamic_cast<CustomerBuyerStateMachine&>(owner()).states.likeState);
    }
    // Too early to stop, so the same check is repeated after a pause while the buyer keeps
    // walking.
    _likeCheck.In(LikeCheckPause);
  }
  LeaveShopState::Update();
}

bool BuyerLeaveShopState::IsFarEnough() const {
  shop::MapItemOnGridPtr entrance = _floor.mapItems->GetShopEntrance();
  Vector2Int cell = pathfinder::PathfinderHelpers::GetGridPosition(_view.position(),
                                                                   _floor.pathfinder->gridStartPosition());
  // Cells farther from the door have a smaller y. With the entrance at y = 10, a buyer in row 7 is
  // far enough (10 - 7 = 3), one in row 8 isn't. Without an entrance, he never stops.
  return entrance && entrance->position.y - float(cell.y) >= LikeRows;
}

void CustomerLikeState::OnEnter() {
  _view.Journal("Enter state CustomerLikeState");
  _view.animationReady.Add(this, &CustomerLikeState::OnCustomerAnimationReady);
  _view.bubbleClicked.Add(this, &CustomerLikeState::OnCustomerBubbleClicked);
  _patience.In(LikePatience);
  FireEvent(FsmEvent::Like);
}

void CustomerLikeState::Update() {
  // Passed is true just once, so the cancel event isn't repeated. The state itself ends later,
  // when the animation of that event is ready.
  if (_patience.Passed()) FireEvent(FsmEvent::LikeCanceled);
}

void CustomerLikeState::OnCustomerBubbleClicked() {
  _view.Journal("OnCustomerBubbleClicked");
  // After a tap the time limit no longer applies, and the state ends when the Like animation
  // reports that it is ready.
  _patience.Cancel();
}

void CustomerLikeState::OnCustomerAnimationReady(FsmEvent event) {
  _view.Journal(Format("OnCustomerAnimationReady {0}", event));
  if (event == FsmEvent::Like || event == FsmEvent::LikeCanceled) ChangeTo(owner().states.leaveShopState);
}

void CustomerLikeState::OnExit() {
  _view.Journal("Exit state CustomerLikeState");
  _view.animationReady.Remove(this, &CustomerLikeState::OnCustomerAnimationReady);
  _view.bubbleClicked.Remove(this, &CustomerLikeState::OnCustomerBubbleClicked);
}

}  // namespace customers
