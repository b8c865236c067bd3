/*
 * Picks the window for a crafted product, fills it and turns its clicks into craft manager calls
 * for the remembered slot. A claim closes the window from here, while an upgrade click is followed
 * by the window closing itself. The paid upgrade goes straight to the craft manager, but the
 * advertised one waits for the ad's result.
 */
#include "gui/rewards/windows/RarityCraftRewardPresenter.h"

#include "game/ads/AdActions.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/rewards/windows/RarityCraftRewardWindow.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

void RarityCraftRewardPresenter::EnqueueToShowRarityItem(const inventory::InventoryItem& item, int32_t slotId,
                                                         bool rarityIncreased, int32_t count,
                                                         MessagePriority priority) {
  _slotId = slotId;
  bool canUpgrade = !rarityIncreased && item.rarity() != Rarity::legendary;
  // A single product below `rare` gets an ad action. With a `count` of 2 none is made, though the
  // paid upgrade is still offered.
  if (canUpgrade && count <= 1 && item.rarity() < Rarity::rare)
    _adAction = std::make_shared<ads::AdActionUpgradeRarity>(uint32_t(slotId), ads::AdAction::Callback());

  // An action that isn't available now falls through to the window with the paid button alone.
  if (_adAction && _adAction->IsAvailable())
    _window = EnqueueMessageWindow<UpgradeRarityCraftRewardWindowWithAds>(priority);
  else if (canUpgrade)
    _window = EnqueueMessageWindow<UpgradeRarityCraftRewardWindow>(priority);
  else
    _window = EnqueueMessageWindow<RarityCraftRewardWindow>(priority);
  _window->onCommit.Add(this, &RarityCraftRewardPresenter::OnCommit);
  _window->Init(item, count);

  if (auto window = _window.As<UpgradeRarityCraftRewardWindow>()) {
    window->SetHardPrice(economy::PriceFactories::FromUpgradeRarityByHard(item, count));
    window->onUpgradeHard.Add(this, &RarityCraftRewardPresenter::OnUpgradeRarityHard);
  }
  // This window derives from `UpgradeRarityCraftRewardWindow`, so it has passed the check above
  // too and offers both prices.
  if (auto window = _window.As<UpgradeRarityCraftRewardWindowWithAds>()) {
    window->SetAdsPrice(economy::AdsPriceContainer::FromUpgradeRarityByAds());
    window->onUpgradeAdvertisement.Add(this, &RarityCraftRewardPresenter::OnUpgradeRarityAdvertisement);
    // The window is only queued here, so the suggestion is reported when it really appears.
    window->onShown.Add(this, [this] {
      if (_adAction) _adAction->SendSuggestAdEvent();
    });
  }
}

void RarityCraftRewardPresenter::OnCommit() {
  _craftManager.CraftClaim(_slotId);
  _window->Close();
}

void RarityCraftRewardPresenter::OnUpgradeRarityHard() { _craftManager.CraftUpgrade(_slotId, true); }

// The action's `callBacks` keep this presenter alive. It must release the action, or neither is destroyed.
void RarityCraftRewardPresenter::OnUpgradeRarityAdvertisement() {
  if (!_adAction) return;
  _adAction->callBacks = StayingFor(&RarityCraftRewardPresenter::OnAdsSuccess);
  _adManager.ShowAdForAction(std::exchange(_adAction, nullptr));
}

void RarityCraftRewardPresenter::OnAdsSuccess(bool success) {
  // Without a successful ad the slot is neither upgraded nor claimed here.
  if (!success) return CustomLog::LogError("Cancel ugrade: showing add failed");
  _craftManager.CraftUpgrade(_slotId, false);
}

}  // namespace rewards_gui
