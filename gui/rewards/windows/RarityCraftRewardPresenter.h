#pragma once

#include "gui/core/Presenter.h"

namespace ads {
class AdAction;
class IAdManager;
}  // namespace ads
namespace craft {
class ICraftManager;
}
namespace inventory {
class InventoryItem;
}

namespace rewards_gui {

class RarityCraftRewardWindow;

// Lets the player claim a rare product from its craft slot, or make it rarer first: then the craft manager
// asks for this window again.
class RarityCraftRewardPresenter final : public Presenter {
 public:
  RarityCraftRewardPresenter(craft::ICraftManager& craftManager, ads::IAdManager& adManager)
      : _craftManager(craftManager), _adManager(adManager) {}

  // `rarityIncreased`: no further upgrade is offered.
  void EnqueueToShowRarityItem(const inventory::InventoryItem& item, int32_t slotId, bool rarityIncreased,
                               int32_t count, MessagePriority priority);

 private:
  void OnCommit();
  void OnUpgradeRarityHard();
  void OnUpgradeRarityAdvertisement();
  void OnAdsSuccess(bool success);

  craft::ICraftManager& _craftManager;
  ads::IAdManager& _adManager;
  Ref<RarityCraftRewardWindow> _window;
  int32_t _slotId = 0;
  std::shared_ptr<ads::AdAction> _adAction;  // while it is offered
};

}  // namespace rewards_gui
