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

// Shows a crafted product that is rarer than `common`. The player can claim it, or first raise its rarity by
// one step, unless it is `legendary`. Then the craft manager opens a new window for it.
class RarityCraftRewardPresenter final : public Presenter {
 public:
  RarityCraftRewardPresenter(craft::ICraftManager& craftManager, ads::IAdManager& adManager)
      : _craftManager(craftManager), _adManager(adManager) {}

  // `rarityIncreased`: the product's rarity has been raised already, and can't be raised again.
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
