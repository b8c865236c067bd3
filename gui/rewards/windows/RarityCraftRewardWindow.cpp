/*
 * Fills a reward window from the crafted item once, in `Init`, and leaves the model and the
 * animations to the moment when the window is shown. The model is hidden again on hiding, closing
 * and destruction. The derived windows pass their own button and event to `OfferUpgrade`, which
 * relies on the rarity stored by `Init`, so prices must be set after it.
 */
#include "gui/rewards/windows/RarityCraftRewardWindow.h"

#include "engine/ui/Text.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/common/rewards/RewardHaloHelper.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/panels/InventoryItemMultiStatView.h"
#include "gui/controls/panels/ResourcePanel.h"
#include "gui/inventory/info/StatPanelView.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"

namespace rewards_gui {

void RarityCraftRewardWindow::Init(const inventory::InventoryItem& item, int32_t count) {
  _rarity = item.rarity();
  _subtitle->SetText(Localized(Format("gui/window/craft_masterpiece/{0}", _rarity)) +
                     (count > 1 ? Format(" x{0}", count) : ""));
  _itemName->SetText(Localized(item.template_().client.title));
  _itemName->SetColor(RarityHelpers::GetRarityColor(_rarity));
  _itemRarity->SetText(Localized(LocalizationUtils::GetRarityNameKey(_rarity)));
  _costPanel->SetResource("soft", std::to_string(item.softPrice()));
  _statPanel->SetPropertyWithPrimaryMultiStats(item.ExtractStats());
  if (_breakDown) _breakDown->InitAsBreakDown(item.breakdown().value());

  std::string_view effect = RewardHaloHelper::GetEffectName(item.ident(), RewardType::inv_item, _rarity);
  Ref<PoolObject> halo = SpawnHalo(effect, _background);
  if (count > 1) LayOutMulticraft(effect, halo);

  // The callback runs after `Init` has returned, so it takes the item's template and the stored
  // rarity instead of the `item` reference. The template must outlive the window's use of it.
  onShow.Add(this, [this, good = &item.template_()] {
    _previewPresenter.Show(*good, _rarity);
    _previewPresenter.SetCameraPos(scene::CameraPositions::Close);
    PlayInTurn({_mainBlockAnimation, _widgetAnimation, _btnBlockAnimation});
  });
  onHide.Add(this, &RarityCraftRewardWindow::HideModel);
  onClosing.Add(this, &RarityCraftRewardWindow::HideModel);
}

// Several copies of the product are shown as two side by side.
void RarityCraftRewardWindow::LayOutMulticraft(std::string_view effect, const Ref<PoolObject>& halo) {
  // Position and scale are set, not added to, and y and z stay. With the default settings the pair
  // stands at x = -230 and x = 230, at 0.7 of full size.
  auto place = [this](const auto& thing, float side) {
    if (!thing) return;
    Vector3 position = thing->transform().localPosition();
    position.x = side * _multicraftOffsetFromCenter;
    thing->transform().SetLocalPosition(position);
    thing->transform().SetLocalScale(Vector3::One() * _multicraftScale);
  };
  // The halo that `Init` has spawned becomes the left one, so just one more is needed.
  place(halo, -1);
  place(SpawnHalo(effect, _background), 1);
  place(_previewFrame->Copy(_previewFrame->parent()), 1);
  place(_previewFrame, -1);
}

void RarityCraftRewardWindow::OfferUpgrade(BuyButton& button, const PriceContainer& price,
                                           const Event<>& onUpgrade) {
  // A price of zero or less means that there is no offer: the button is hidden and gets no
  // listener.
  button.object().SetActive(price.count > 0);
  if (price.count <= 0) return;
  button.SetPrice(price, BuyActionType::UpgradeRarity, {},
                  {LocalizationUtils::GetUpgradeToRarityKey(GetNextRarity(_rarity))});
  // `onUpgrade` is captured by reference and must live as long as this listener. Both callers pass
  // an event that is a member of this same window.
  button.onBuy.Add(this, [this, &onUpgrade](const PriceContainer&) {
    onUpgrade.Raise();
    CloseWith({.withAnimation = false});
  });
}

void UpgradeRarityCraftRewardWindow::SetHardPrice(const PriceContainer& price) {
  OfferUpgrade(*_hardBtn, price, onUpgradeHard);
}

void UpgradeRarityCraftRewardWindowWithAds::SetAdsPrice(const PriceContainer& price) {
  OfferUpgrade(*_advertisementBtn, price, onUpgradeAdvertisement);
}

}  // namespace rewards_gui
