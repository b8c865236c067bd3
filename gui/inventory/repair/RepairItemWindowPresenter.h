#pragma once

#include <memory>

#include "engine/motion/Tween.h"
#include "gui/core/Presenter.h"
#include "gui/inventory/repair/PreviewRepairInventoryItemPresenter.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace ads {
class AdActionRepairItem;
class IAdManager;
}  // namespace ads
namespace inventory {
class IRepairItemManager;
}

namespace inventory_gui {

class RepairItemWindow;

// Lets the player repair the items that broke during a dungeon run, then shows the run's results. Unrepaired
// items are lost.
//
//   repairs.InitRepairItems(runId);
//   NewPresenter<RepairItemWindowPresenter>()->ShowWindow(runId);
class RepairItemWindowPresenter final : public Presenter {
 public:
  RepairItemWindowPresenter(IRepairItemManager& repairItemManager, ads::IAdManager& adManager,
                            IRKCommandDispatcher& dispatcher)
      : _repairItemManager(repairItemManager), _adManager(adManager), _dispatcher(dispatcher) {}

  void ShowWindow(uint32_t runId);

 private:
  void SetItem(int32_t index);
  void Scroll(bool forward);

  void RepairForHard();
  void RepairAllForHard();
  void RepairForFree();
  void OnFreeRepairResult(bool isSuccess);

  void TryShowAdsButton();
  void OnAdsButtonClick();
  void OnAdsSuccess(bool isSuccess);

  void MoveOn();
  void FinishWithDelay();
  void After(float seconds, Delegate<> step);
  void Leave();
  void Finish();
  void OnClosing();

  IRepairItemManager& _repairItemManager;
  ads::IAdManager& _adManager;
  IRKCommandDispatcher& _dispatcher;
  Ref<RepairItemWindow> _window;  // empty as soon as the window begins to close
  PreviewRepairInventoryItemPresenter _preview;
  Sequence _nextStep;  // after a pause, shows the next item or ends the repairs
  uint32_t _runId = 0;
  int32_t _selectedItemIndex = 0;
  std::shared_ptr<ads::AdActionRepairItem> _adActionRepair;
  int32_t _adsCachedReward = 0;  // the number of free repairs that the offered video gives
};

}  // namespace inventory_gui
