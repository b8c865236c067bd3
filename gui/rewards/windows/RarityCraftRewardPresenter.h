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

// Shows a rare product that was crafted. The player can claim it, or make it even rarer first. In the second
// case, the craft manager then opens this window again.
class RarityCraftRewardPresenter final : public Presenter {
 public:
  RarityCraftRewardPresenter(craft::ICraftManager& craftManager, ads::IAdManager& adManager)
      : _craftManager(craftManager), _adManager(adManager) {}

  // `rarityIncreased`: the rarity was raised already, so no further upgrade is offered.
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
  std::shared_ptr<ads::AdAction> _adAction;  // null if no video is offered
};

}  // namespace rewards_gui
