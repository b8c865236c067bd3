/*
 * Leads a gambler from his talk at the counter to an arcade and then out of the shop. The bubble
 * and dialog states continue with whatever state their constructor was given. Choosing an arcade
 * occupies it through the state machine, not through the state, so the reservation outlasts the
 * walk there. It ends when the playing state is left or when the gambler chooses again.
 */
#include "game/customers/states/GamblerStates.h"

#include "game/customers/CustomerStatFlow.h"
#include "game/customers/ICustomerManager.h"
#include "game/customers/ICustomerScreens.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/interactions/IArcadeManager.h"
#include "game/customers/models/CustomerModels.h"
#include "game/customers/view/FsmEventsVisualizer.h"
#include "game/customers/walking/CustomerInterestPointHolder.h"
#include "game/goals/dialogs/ICharacterDialogService.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

// Gives an empty value if there is no arcade or it has no middle cell, so callers may pass a null
// pointer.
std::any InteractionPointOf(const shop::MapItemOnGridPtr& arcade, const ShopFloor& floor) {
  std::optional<Vector2> cell = arcade ? floor.MiddleCellOf(*arcade) : std::nullopt;
  return cell ? std::any(*cell) : std::any();
}

}  // namespace

// ---- talking

void GamblerDialogBubbleState::OnEnter() {
  _view.RotateToCounter();
  _view.Journal("Enter state GamblerDialogBubbleState");
  _bubble = LazyInjection<ICustomerScreens>()->AddDialogBubble(_view.bubleTransform(), _view.model().get());
  // Without a bubble no tap could ever come, so the gambler moves on at once instead of waiting
  // forever.
  if (!_bubble) return ChangeTo(_nextState);
  _bubble->onTap.Add(this, &GamblerDialogBubbleState::QuestBubbleClick);
  _view.SetBubbleId(_bubble->bubbleId());
  LazyInjection<CustomersTransactionBubbles>()->AddQuestBubble(_bubble);
}

void GamblerDialogBubbleState::OnExit() {
  _view.Journal("Exit state GamblerDialogBubbleState todo some data");
  _view.SetBubbleId(0);
  Ref<ITappedBubble> bubble = std::exchange(_bubble, {});
  if (!bubble) return;
  // The handlers go first, so that a late tap can't change the state after it has been left.
  bubble->onTap.Clear();
  if (LazyInjection<CustomersTransactionBubbles> bubbles; bubbles) bubbles->RemoveQuestBubble(bubble);
  bubble->Delete();
}

void GamblerDialogState::OnEnter() {
  _view.Journal("Enter state GamblerDialogState");
  _isShown = false;
}

// The dialog isn't opened in OnEnter, because the counter's window is still closing then.
void GamblerDialogState::Update() {
  // The first update after entry passes, later ones return here while the dialog is open.
  if (std::exchange(_isShown, true)) return;
  LazyInjection<goals::ICharacterDialogService> dialogs;
  // An empty id, or a dialog that can't be shown, counts as completed, so the gambler doesn't get
  // stuck.
  auto dialog = !_dialogId.empty() ? dialogs->ShowDialog(_dialogId) : nullptr;
  if (dialog)
    dialog->OnComplete({this, &GamblerDialogState::OnDialogComplete});
  else
    OnDialogComplete();
}

void GamblerDialogState::OnDialogComplete() {
  // The dialog may report its end after the gambler has left this state. Then neither the flag nor
  // the state may change.
  if (!isCurrent()) return;
  owner().gambler().SetDialogShownFlag();
  ChangeTo(_nextState);
}

void GamblerDialogState::OnExit() { _view.Journal("Exit state GamblerDialogState todo some data"); }

// ---- choosing an arcade

void ChooseSlotMachineState::OnEnter() {
  _view.Journal("Enter state ChooseSlotMachineState");
  FireEvent(FsmEvent::Idle);
  // Gives back the arcade of a previous try before a new one is chosen, so that the gambler never
  // holds two.
  owner().ReleaseArcade();
  // With a maximum of 1, the first entry compares 0, raises the count to 1 and picks an arcade. A
  // second entry compares 1, raises the count to 2 and returns, and Update then leaves because 2 >
  // 1. The old target is kept, so Leave can still name its position.
  if (_currentTry++ >= MaxTryCount) return;
  _currentTarget = CustomerInterestPointHolder(_floor).ChooseAvailableSlotMachine();
  if (_currentTarget) owner().OccupyArcade(_currentTarget->id);
}

void ChooseSlotMachineState::Update() {
  if (_currentTry > MaxTryCount)
    return Leave(Format("Exit state {0} - to much try count: {1}", ToString(), _currentTry));
  if (!_currentTarget) return Leave("no slot machines to pick, leave store");
  _view.Journal("Move to target " + _currentTarget->wrapper->ident());
  ChangeTo(owner().states.moveToNearestPointState, _currentTarget);
}

void ChooseSlotMachineState::Leave(const std::string& why) {
  _view.Journal(why);
  CustomLog::LogWarning(why);
  // The event and the statistic are limited to a gambler outside this zone. He leaves the shop in
  // both cases.
  if (!_floor.pathfinder->InNavMeshControlZone(_view.position())) {
    FireEvent(FsmEvent::GamblerArcadeOccupied, InteractionPointOf(_currentTarget, _floor));
    StatHelper::GetCustomFlow<CustomerStatFlow>().FireInterruptArcade(*_view.model());
  }
  ChangeTo(owner().states.leaveShopState);
}

void ChooseSlotMachineState::OnExit() { _view.Journal("Exit state ChooseSlotMachineState"); }

// ---- playing at an arcade

void InteractWithSlotMachineState::OnEnter(shop::MapItemOnGridPtr target) {
  _view.Journal("Enter state InteractWithSlotMachineState");
  _target = std::move(target);
  _updates = 0;
}

void InteractWithSlotMachineState::Update() {
  // The first update plays, the second shows the result, and later ones do nothing while the
  // animations run.
  if (_updates < 2) {
    if (++_updates == 1)
      Play();
    else
      ShowResult();
  }
}

void InteractWithSlotMachineState::Play() {
  FireEvent(FsmEvent::GamblerPlay, InteractionPointOf(_target, _floor));
  // Must come before ShowResult, which reads the result from the gambler's model.
  _floor.customers->ExecuteGambling(*_view.model(), _target.get());
}

void InteractWithSlotMachineState::ShowResult() {
  using enum GamblerCustomerModel::WinResult;
  LazyInjection<IArcadeManager>()->Interact(_target->id);
  GamblerCustomerModel::WinResult result = owner().gambler().winResult();
  if (result == unknown)
    CustomLog::LogError("unexpected result -- need to execute gambling before check result");
  // An unknown result is logged and then handled as a loss, so the gambler still gets an animation
  // and leaves.
  _isWin = result == win;
  FireEvent(_isWin ? FsmEvent::GamblerWin : FsmEvent::GamblerLose);
  // The change waits until the visualizer's queue has finished, or the gambler would walk off
  // during his win or lose animation.
  _view.eventVisualizer().animatorWaiterQueue().EmptyWait().OnFinishWait(
      {this, [this] { ChangeTo(owner().states.leaveShopState); }});
}

void InteractWithSlotMachineState::OnExit() {
  // Done on exit rather than after the result, so the arcade becomes free even if the state is
  // left early.
  owner().ReleaseArcade();
  _target.reset();
  _view.Journal(Format("Exit state {0} is win: {1}", ToString(), _isWin));
}

}  // namespace customers
