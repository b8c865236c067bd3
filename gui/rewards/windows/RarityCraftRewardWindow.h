#pragma once

#include "game/data/PriceContainer.h"
#include "gui/controls/previews/ItemPreviews.h"
#include "gui/rewards/windows/RewardWindow.h"
#include "gui/widgets/prices/BuyActionType.h"

namespace gui {
class BuyButton;
class InventoryItemMultiStatView;
class ResourcePanel;
}  // namespace gui
namespace inventory_gui {
class StatPanelView;
}

namespace rewards_gui {

// Shows a crafted product that is rarer than `common`, and a button to claim it.
class RarityCraftRewardWindow : public RewardWindow {
 public:
  void Init(const inventory::InventoryItem& item, int32_t count);

  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }

 protected:
  void OnCreated() override { CommitBy(_claimButton); }
  void OnDestroyed() override { HideModel(); }
  // Lets `button` offer the next rarity. A click closes the window at once: another one shows the result.
  void OfferUpgrade(BuyButton& button, const PriceContainer& price, const Event<>& onUpgrade);

 private:
  void LayOutMulticraft(std::string_view effect, const Ref<PoolObject>& halo);
  void HideModel() { _previewPresenter.HidePreviewScene(); }

  AUTHORED(Text, _subtitle);
  AUTHORED(Text, _itemName);
  AUTHORED(Text, _itemRarity);
  AUTHORED(inventory_gui::StatPanelView, _statPanel);
  AUTHORED(ResourcePanel, _costPanel);
  OPTIONAL(InventoryItemMultiStatView, _breakDown);
  AUTHORED(ButtonProxy, _claimButton);
  AUTHORED(GUIAnimationSetter, _mainBlockAnimation);
  AUTHORED(GUIAnimationSetter, _widgetAnimation);
  AUTHORED(GUIAnimationSetter, _btnBlockAnimation);
  AUTHORED(SceneObject, _background);
  AUTHORED(SceneObject, _previewFrame);
  SETTING(float, _multicraftOffsetFromCenter, 230);
  SETTING(float, _multicraftScale, 0.7f);
  PreviewInventoryItemPresenter _previewPresenter{PreviewSceneName::Inventory};
  Rarity _rarity = Rarity::common;
};

// Also has a button that raises the product's rarity by one step for gems.
class UpgradeRarityCraftRewardWindow : public RarityCraftRewardWindow {
 public:
  Event<> onUpgradeHard;

  void SetHardPrice(const PriceContainer& price);

 private:
  AUTHORED(BuyButton, _hardBtn);
};

// Also has a button that raises the rarity for watching a video.
class UpgradeRarityCraftRewardWindowWithAds final : public UpgradeRarityCraftRewardWindow {
 public:
  Event<> onUpgradeAdvertisement;

  void SetAdsPrice(const PriceContainer& price);

 private:
  AUTHORED(BuyButton, _advertisementBtn);
};

}  // namespace rewards_gui
