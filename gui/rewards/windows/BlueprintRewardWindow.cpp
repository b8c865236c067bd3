/*
 * Fills the reward windows of a blueprint with its name, tier, texts and a preview of the product.
 * Init stores the model first, because the later steps read the blueprint from it, and then calls
 * SetState, for which the unlock and upgrade windows have their own versions. The preview and the
 * animation wait for onShow, since the window may spend time in a queue.
 */
#include "gui/rewards/windows/BlueprintRewardWindow.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/items/InventoryItemTemplate.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/SetShown.h"
#include "gui/craft/common/ProductLook.h"
#include "gui/inventory/info/StatPanelView.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

void BlueprintRewardWindow::Init(UnlockBlueprintRewardViewModel viewModel, State state) {
  _viewModel = std::move(viewModel);
  std::string name = craft_gui::ProductLook::Of(blueprint().template_()).title;
  if (name.empty()) CustomLog::LogError("empty localized title for " + blueprint().ident());
  _nameItem->SetText(name);
  if (_nameItemUp) _nameItemUp->SetText(name);
  _lvl->SetText(std::to_string(blueprint().tier()));
  ShowTierBack(_tierBackground);
  SetState(state);

  // The model is hidden whenever the window hides, so it is set up again each time the window is
  // shown.
  onShow.Add(this, [this, state] {
    Setup3DPreview(state);
    PlayInTurn({_animation});
  });
  onHide.Add(this, &BlueprintRewardWindow::HideModel);
  onClosing.Add(this, &BlueprintRewardWindow::HideModel);
}

void BlueprintRewardWindow::ShowTierBack(const Ref<Image>& back) const {
  if (back) back->SetSprite(blueprint().template_().isUpgradable() ? _upgradableTierBack : _normalTierBack);
}

void BlueprintRewardWindow::SetState(State state) {
  bool isMilestone = state == State::BlueprintLevelUp;
  SetShown(_descriptionRoot, !isMilestone);
  SetShown(_descriptionWithIconRoot, isMilestone);
  SetShown(_subIcon, isMilestone);
  // A milestone normally shows without the blueprint's background, but one with isUnlockBp set
  // keeps it.
  SetShown(_blueprintBack, !isMilestone || _viewModel.isUnlockBp);
  _title->SetText(
      Localized(isMilestone ? "gui/window/reward/blueprint_milestone" : "gui/window/reward/blueprint_open"));
  if (!isMilestone) return;

  _descriptionWithIcon->SetText(Localized(_viewModel.levelUpRewardDescription));
  if (!_viewModel.levelUpRewardIconFullPath.empty())
    GOUtils::LoadAddressableIcon(_descriptionIcon, _viewModel.levelUpRewardIconFullPath);
  _countOverride->SetText(_viewModel.countOverride);
}

void BlueprintRewardWindow::Setup3DPreview(State state) {
  const InventoryItemTemplate* product = blueprint().template_().productItem();
  if (!product) return;
  // An unlocked blueprint gets a flat icon that fades in over an underlay. The other states get
  // the full preview, with the proxy for rotation switched on.
  _rotateProxy->SetActive(state != State::BlueprintUnlocked);
  if (_rotateProxy->isActive()) {
    _previewPresenter.Show(*product);
  } else {
    FadeInItemIcon(product->sprite);
    _previewPresenter.ShowUnderlayOnlyForItem(*product, true);
  }
  // This method runs again each time the window is shown, and the check of _halo keeps it from
  // adding a second halo.
  if (state != State::BlueprintUnlocked && state != State::BlueprintLevelUp && !_halo)
    _halo = SpawnHalo("UI_Large_Glow_common", _background);
  _previewPresenter.SetCameraPos(_cameraPosition);
}

void BlueprintRewardWindow::FadeInItemIcon(const std::string& sprite) {
  const auto& fade =
      GUIConstants::settings().customAnimationSettings.blueprintUnlockFadeOutAnimationIconSettings;
  SetShown(_itemIcon, true);
  GUIConstants::LoadInventoryItemIcon(_itemIcon, sprite);
  RarityImage::SetImageRarityMaterial(_itemIcon, Rarity::common, RarityImage::OutlineWeight::thick);
  // The icon becomes transparent at once, not when the tween starts, or it would be fully visible
  // during the delay.
  _itemIcon->SetAlpha(0);
  TweenAlpha(_itemIcon, 1, fade.duration).SetDelay(fade.delay);
}

// ---- BlueprintUnlockRewardWindow

void BlueprintUnlockRewardWindow::OnCreated() {
  BlueprintRewardWindow::OnCreated();
  _unlockButton->onBuy.Add(this, [this](const PriceContainer&) { onUnlock.Raise(); });
  // While the window waited for its turn, the player may have become able to pay.
  onShow.Add(this, &BlueprintUnlockRewardWindow::ShowPrice);
}

void BlueprintUnlockRewardWindow::SetState(State) {
  _title->SetText(Localized("gui/window/reward/blueprint_unlock"));
  // Init has already written the tier of the blueprint into this label. SetState runs after that,
  // so the tier from ProductLook replaces it.
  _lvl->SetText(std::to_string(craft_gui::ProductLook::Of(blueprint().template_()).tier));
  ShowPrice();
}

void BlueprintUnlockRewardWindow::ShowPrice() {
  _unlockButton->SetPrice(blueprint().UnlockedPrice(), BuyActionType::Unlock);
}

// ---- BlueprintUpgradeRewardWindow

void BlueprintUpgradeRewardWindow::SetState(State) {
  _title->SetText(Localized("gui/window/reward/blueprint_upgrade"));
  const BlueprintTemplate& after = blueprint().template_();
  // `upgradeFrom` names the blueprint before the upgrade. If there is no such entry, `before` is
  // null and both previews below are made from the same product.
  const BlueprintTemplate* before =
      after.upgrade ? LazyInjection<IBlueprintLibrary>()->GetEntryByName(after.upgrade->upgradeFrom)
                    : nullptr;
  LazyInjection<inventory::IInventoryManager> goods;
  // Both previews have the same rarity, so the differences in price and stats come from the
  // products alone.
  auto from = goods->CreateItemPreview((before ? *before : after).product.item, Rarity::common);
  auto to = goods->CreateItemPreview(after.product.item, Rarity::common);
  // The comparison needs both items. If one is missing, the window keeps its new title and the
  // rest is left as it is.
  if (!from || !to) return;

  _tierFrom->SetText(std::to_string(from->tier()));
  _tierTo->SetText(std::to_string(to->tier()));
  _priceFrom->SetText(TextValueFormatter::FormatNumerical(from->softPrice()));
  _priceTo->SetText(TextValueFormatter::FormatNumerical(to->softPrice()));
  ShowTierBack(_tierFromBackground);
  ShowTierBack(_tierToBackground);

  OrderedMap<Stats, int32_t> gains;
  // Only stats that grow are listed: from 12 to 15 gives a gain of 3, while 15 to 12, or no
  // change, is left out.
  for (Stats stat : {Stats::primary, Stats::luck, Stats::stamina})
    if (int32_t gain = to->GetStatValue(stat) - from->GetStatValue(stat); gain > 0) gains[stat] = gain;
  _stats->SetPropertyWithPrimaryMultiStats(gains);
  GUIConstants::LoadFilterIcon(_filterIcon, to->subtype());
  _subtype->SetText(LocalizationUtils::GetLocalizedSubType(to->subtype()));
}

}  // namespace rewards_gui
