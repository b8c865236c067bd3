/*
 * Runs the chats between pairs of buyers as a small state machine, with one state and one dialog
 * entry per customer. CheckDialog pairs an available speaker with a listener nearby and raises
 * sendInvite, and CheckInvite lets the listener accept. SetAnimationReady is then called for each
 * of the two, and once both are ready it raises animationReady. FinishDialog ends the chat for one
 * customer and must be called for each.
 */
#include "game/customers/services/CustomersDialogService.h"

#include "game/customers/looks/ICustomerEmotionHelper.h"
#include "game/customers/models/CustomerModel.h"
#include "game/customers/view/CustomerView.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

// Customers must be this many cells away from the counter and the door to chat.
constexpr float ClearOfTraffic = 7;
// Measured between the positions of the views, not in grid cells like the distance above.
constexpr float Earshot = 2;

}  // namespace

shop::IMapItemManager& CustomersDialogService::mapItemManager() const { return *_mapManager; }
pathfinder::IPathfinderService& CustomersDialogService::pathFinderService() const {
  return *_pathFinderService;
}

// States and dialogs belong to the customers of the old list, so they are dropped together with
// it.
void CustomersDialogService::InitializeCustomers(Ref<const CustomerViews> customers) {
  _customers = std::move(customers);
  _dialogStates.Clear();
  _dialogs.Clear();
}

void CustomersDialogService::RemoveCustomer(Id customerId) {
  _dialogStates.Remove(customerId);
  _dialogs.Remove(customerId);
}

void CustomersDialogService::Clear() {
  sendInvite.Clear();
  animationReady.Clear();
  // Passing the present list keeps the customers but resets their states, so those who have
  // finished a chat can chat again.
  InitializeCustomers(_customers);
}

// A customer without an entry counts as NotAvailable, so ids needn't be registered before they are
// asked for.
CustomersDialogService::DialogState CustomersDialogService::StateOf(Id customerId) const {
  const DialogState* state = _dialogStates.Find(customerId);
  return state ? *state : DialogState::NotAvailable;
}

Ref<CustomerView> CustomersDialogService::ViewOf(Id customerId) const {
  const Ref<CustomerView>* view = _customers ? _customers->Find(customerId) : nullptr;
  if (view && *view) return *view;
  CustomLog::LogError("Customer " + customerId + " not found");
  return {};
}

// ---- inviting another customer to chat

void CustomersDialogService::SetAvailable(Id customerId, bool isAvailable) {
  // Relies on the order of the enum: states after Available belong to a chat and must not be
  // overwritten.
  if (StateOf(customerId) <= DialogState::Available)
    _dialogStates.Set(customerId, isAvailable ? DialogState::Available : DialogState::NotAvailable);
}

bool CustomersDialogService::CheckConditions(CustomerView& view) const {
  if (view.navMeshController().isActive() || view.model()->type() != CustomerType::buyer) return false;
  shop::MapItemOnGridPtr counter = mapItemManager().GetCounter(),
                         entrance = mapItemManager().GetShopEntrance();
  if (!counter || !entrance) return false;
  // The counter and the entrance are given in cells, so the position has to be converted before
  // the distances are compared.
  Vector2 cell =
      pathfinder::PathfinderHelpers::GetGridPosition(view.position(), pathFinderService().gridStartPosition())
          .ToVector2();
  return Distance(cell, counter->anchor_position) >= ClearOfTraffic &&
         Distance(cell, entrance->position) >= ClearOfTraffic;
}

Ref<CustomerView> CustomersDialogService::TryGetDialogCustomer(const CustomerView& speaker) const {
  // Takes the first match in the order of the map, not the nearest one: of two suitable buyers at
  // distances 1.5 and 0.5, the one listed first is invited.
  for (const auto& [ident, state] : _dialogStates) {
    if (state != DialogState::Available || ident == speaker.customerId()) continue;
    Ref<CustomerView> other = ViewOf(ident);
    if (other && Distance(other->position(), speaker.position()) < Earshot && CheckConditions(*other))
      return other;
  }
  return {};
}

bool CustomersDialogService::CheckDialog(Id customerId) {
  // The chance is rolled before the state is checked, so a roll is made even for a customer who
  // isn't available.
  if (!_emotionHelper->CheckEmotionChance(CustomerEmotionState::Dialog) ||
      StateOf(customerId) != DialogState::Available)
    return false;
  Ref<CustomerView> speaker = ViewOf(customerId);
  Ref<CustomerView> listener =
      speaker && CheckConditions(*speaker) ? TryGetDialogCustomer(*speaker) : nullptr;
  if (!listener) return false;

  std::string invited = listener->customerId();
  speaker->Journal("start dialog with " + invited);
  // Each entry points to the other customer: the listener's entry holds the speaker, and the
  // speaker's entry holds the listener.
  _dialogs.Set(invited, {speaker, false, GetSceneType()});
  _dialogs.Set(customerId, {listener, true, GetSceneType()});
  _dialogStates.Set(invited, DialogState::Invite);
  _dialogStates.Set(customerId, DialogState::AwaitAnimation);
  // The event comes last, so that a handler that calls CheckInvite at once finds the states and
  // dialogs already set.
  sendInvite.Raise(invited);
  return true;
}

bool CustomersDialogService::CheckInvite(Id customerId) {
  if (StateOf(customerId) != DialogState::Invite) return false;
  const DialogInfo* info = _dialogs.Find(customerId);
  Ref<CustomerView> speaker = info ? info->dialogCustomer : nullptr;
  // The speaker may have finished or been removed since the invitation. The listener then becomes
  // Available again instead of waiting for him.
  bool accepts = speaker && StateOf(speaker->customerId()) == DialogState::AwaitAnimation;
  _dialogStates.Set(customerId, accepts ? DialogState::AwaitAnimation : DialogState::Available);
  if (Ref<CustomerView> listener = accepts ? ViewOf(customerId) : nullptr)
    listener->Journal("start dialog by invite " + speaker->customerId());
  return accepts;
}

// ---- during a chat

std::optional<DialogInfo> CustomersDialogService::GetDialogInfo(Id customerId) const {
  if (const DialogInfo* info = _dialogs.Find(customerId)) return *info;
  CustomLog::LogError("Dialog " + customerId + " not found");
  return {};
}

void CustomersDialogService::SetAnimationReady(Id customerId) {
  if (StateOf(customerId) == DialogState::AwaitAnimation)
    _dialogStates.Set(customerId, DialogState::AwaitDialog);
  // A customer who is already in AwaitDialog gets past this check, so a repeated call can raise
  // the event again.
  if (StateOf(customerId) != DialogState::AwaitDialog) return;
  std::optional<DialogInfo> info = GetDialogInfo(customerId);
  if (!info || !info->dialogCustomer) return;
  std::string other = info->dialogCustomer->customerId();
  // For the first of the two, the other is still in AwaitAnimation and nothing is raised. The
  // second call finds both ready and raises the event with its own id first.
  if (StateOf(other) >= DialogState::AwaitDialog) animationReady.Raise(customerId, other);
}

void CustomersDialogService::FinishDialog(Id customerId) {
  // Finished comes after Available in the enum, so SetAvailable can't bring the customer back into
  // a chat. The partner's state and entry stay untouched.
  _dialogStates.Set(customerId, DialogState::Finished);
  _dialogs.Remove(customerId);
}

}  // namespace customers
