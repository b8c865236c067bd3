/*
 * Steers the repair of the items that broke in one dungeon run, between the item manager, the
 * window and the bench preview. SetItem chooses the item, a repair goes to the manager, and its
 * outcome is shown on the bench and in the window. MoveOn then schedules the next item or the end
 * through _nextStep. _window is empty before loading and after closing, so handlers that can run
 * late test it. Leave and Finish end the flow, and Finish opens the run's results.
 */
#include "gui/inventory/repair/RepairItemWindowPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/ads/AdActions.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/core/GUITriggers.h"
#include "gui/dungeons/results/DungeonRunResultsPresenter.h"
#include "gui/inventory/repair/Repair4ItemsWindow.h"
#include "gui/inventory/repair/RepairItemWindow.h"
#include "gui/widgets/lists/Paging.h"

namespace inventory_gui {

void RepairItemWindowPresenter::ShowWindow(uint32_t runId) {
  _runId = runId;
  // Nothing is broken, so the results open without this window; Finish allows for an empty
  // _window.
  if (_repairItemManager.itemCountLeftToRepair() == 0) return Finish();
  _window = LoadWindow<RepairItemWindow>();
  _window->onScroll.Add(this, &RepairItemWindowPresenter::Scroll);
  _window->onRepairSingleForFreeClick.Add(this, &RepairItemWindowPresenter::RepairForFree);
  _window->onRepairSingleForHardClick.Add(this, &RepairItemWindowPresenter::RepairForHard);
  _window->onRepairAllHardForClick.Add(this, &RepairItemWindowPresenter::RepairAllForHard);
  _window->onAdsButtonClick.Add(this, &RepairItemWindowPresenter::OnAdsButtonClick);
  _window->onCancelRepairClick.Add(this, &RepairItemWindowPresenter::Leave);
  _window->onClosing.Add(this, &RepairItemWindowPresenter::OnClosing);

  _window->SetItems(_repairItemManager.repairingItems(), _repairItemManager.freeRepairs());
  TryShowAdsButton();
  SetItem(0);
  _window->Show();
}

void RepairItemWindowPresenter::SetItem(int32_t index) {
  _selectedItemIndex = index;
  const InventoryItem& item = *_repairItemManager.repairingItems().at(size_t(index)).item;
  RepairItemWindow::AllPrice allPrice;
  if (_repairItemManager.itemCountLeftToRepair() > 1) allPrice = _repairItemManager.GetRepairAllPrice();
  _window->SetCurrent(index, item, allPrice);
  _preview.Show(item.template_(), item.rarity());
}

void RepairItemWindowPresenter::Scroll(bool forward) {
  if (!_window || _repairItemManager.HasPendingRequest())
    return;  // the item must stay on the bench until the server has answered
  // A click on an arrow replaces the waiting automatic scroll, which would otherwise skip a
  // further item.
  _nextStep.Kill();
  // The loop below needs at least one repairable item to end.
  if (_repairItemManager.itemCountLeftToRepair() == 0) return FinishWithDelay();
  int32_t index = _selectedItemIndex;
  // Steps at least once, then past items already repaired: from index 0 with item 1 repaired,
  // forward lands on 2.
  do index = TurnPage(index, _repairItemManager.repairingItems().size(), forward);
  while (!_repairItemManager.IsRepairable(index));
  SetItem(index);
}

// ---- repairs

void RepairItemWindowPresenter::RepairForHard() {
  if (!_window || !_repairItemManager.IsRepairable(_selectedItemIndex)) return;
  if (!_repairItemManager.TryRepairItemByHard(_selectedItemIndex)) return;
  // A repair for hard has its answer at once, so start and finish follow each other without a
  // wait.
  _preview.StartRepairs(true);
  _preview.FinishRepairs(true);
  _window->Repair(_selectedItemIndex);
  _window->ShowSuccessHardRepair();
  MoveOn();
}

void RepairItemWindowPresenter::RepairAllForHard() {
  if (!_window || _repairItemManager.itemCountLeftToRepair() == 0) return;
  if (!_repairItemManager.RepairAllItemsByHard()) return;
  _preview.StartRepairs(true);
  _preview.FinishRepairs(true);
  _window->AllItemsRepairedForHard();
  FinishWithDelay();
}

void RepairItemWindowPresenter::RepairForFree() {
  if (_repairItemManager.HasPendingRequest()) return;
  int32_t tries = _repairItemManager.freeRepairs();
  if (tries < 1) return _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::no_free_repairs));
  if (!_window || !_repairItemManager.IsRepairable(_selectedItemIndex)) return;
  // The controls stay off until OnFreeRepairResult turns them on again.
  _window->DisableControls();
  _window->ResetFreeRepairClickTitle();
  // Uses the count from before this attempt: with 3 tries left the bench receives 3.
  _preview.StartRepairs(false, tries);
  _repairItemManager.TryRepairItemForFree(_selectedItemIndex)
      ->OnResult({this, &RepairItemWindowPresenter::OnFreeRepairResult});
}

void RepairItemWindowPresenter::OnFreeRepairResult(bool isSuccess) {
  // The answer may arrive after the window has closed.
  if (!_window) return;
  _window->EnableControls();
  _preview.FinishRepairs(isSuccess);
  _window->UpdateFreeRepairs(_repairItemManager.freeRepairs(), isSuccess);
  // After a failure the same item stays selected, so the player can try again or pay.
  if (isSuccess) {
    _window->Repair(_selectedItemIndex);
    MoveOn();
  }
  TryShowAdsButton();
}

// ---- videos for more free repairs

void RepairItemWindowPresenter::TryShowAdsButton() {
  if (_repairItemManager.freeRepairs() > 0 || _repairItemManager.itemCountLeftToRepair() == 0) return;
  // An empty limit skips the count. A limit of 1 still allows this offer and stores 0, so the next
  // call hides the button.
  if (std::optional<int32_t> limit = _repairItemManager.repairAdLimits()) {
    if (*limit < 1) return _window->SetAdsButtonVisible(false);
    _repairItemManager.SetRepairAdLimits(*limit - 1);
  }
  _adActionRepair = std::make_shared<ads::AdActionRepairItem>(_runId, Delegate<bool>());
  // Kept in a field so that OnAdsSuccess grants the number that the button showed.
  _adsCachedReward = _adActionRepair->IsAvailable() ? _adActionRepair->CalculateRepairCount() : 0;
  if (_adsCachedReward == 0) return;
  _window->SetAdsButtonVisible(true, _adsCachedReward);
  _adActionRepair->SendSuggestAdEvent();
}

// Shows a video ad for free repairs. The action's callback keeps this presenter alive, so that the video
// counts even if a lost connection closes the window. `_adActionRepair` is emptied, or the two would keep
// each other alive for ever.
void RepairItemWindowPresenter::OnAdsButtonClick() {
  if (!_window) return;
  _window->SetAdsButtonVisible(false);
  const auto action = std::exchange(_adActionRepair, nullptr);
  // Availability is asked again, because it may have changed since the button appeared.
  if (!action || !action->IsAvailable()) return;
  action->callBacks = StayingFor(&RepairItemWindowPresenter::OnAdsSuccess);
  _adManager.ShowAdForAction(action);
}

void RepairItemWindowPresenter::OnAdsSuccess(bool isSuccess) {
  if (!isSuccess) return;
  _repairItemManager.AddFreeRepairs(_adsCachedReward);
  if (_window) _window->SetFreeRepairCount(_repairItemManager.freeRepairs());
}

// ---- the next item, and the end

void RepairItemWindowPresenter::MoveOn() {
  if (_repairItemManager.itemCountLeftToRepair() == 0) return FinishWithDelay();
  After(_window->autoScrollWaitTime, [this] { Scroll(true); });
}

void RepairItemWindowPresenter::FinishWithDelay() {
  _window->DisableControls();
  _window->ShowFinishRepairsState();
  After(_window->finishRepairWaitTime, [this] { Leave(); });
}

void RepairItemWindowPresenter::After(float seconds, Delegate<> step) {
  // One step waits at a time: a new one replaces the old.
  _nextStep.Kill();
  _nextStep = Sequence(this).AppendInterval(seconds).Append(std::move(step));
}

void RepairItemWindowPresenter::Leave() {
  if (!_window || _repairItemManager.HasPendingRequest()) return;
  // Items that are still broken lead to the question. With none, as after a full repair, the flow
  // ends without it.
  std::vector<std::shared_ptr<InventoryItem>> broken;
  for (const RepairItem& piece : _repairItemManager.repairingItems())
    if (!piece.notRepairable) broken.push_back(piece.item);
  if (broken.empty()) return Finish();

  Ref<Repair4ItemsWindow> question = LoadWindow<Repair4ItemsWindow>();
  question->Init(broken);
  question->OnDestroyAll.Add(this, &RepairItemWindowPresenter::Finish);
  question->Show();
}

void RepairItemWindowPresenter::Finish() {
  _repairItemManager.DestroyAllUnRepairItems();
  if (_window) _window->Close();
  NewPresenter<dungeons_gui::DungeonRunResultsPresenter>()->Show(_runId);
}

void RepairItemWindowPresenter::OnClosing() {
  // Empties _window first, so that a late answer or video result finds no window to change.
  std::exchange(_window, nullptr)->DisableControls();
  // A waiting step would otherwise run on without the window.
  _nextStep.Kill();
  _preview.HidePreviewScene();
}

}  // namespace inventory_gui
