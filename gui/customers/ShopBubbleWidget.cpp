/*
 * Fills the bubble of a trade or a quest deal and reports taps on it. A trade is kept and
 * followed: each change of its state runs UpdateView again. A quest deal is read once, so for such
 * a bubble `transaction()` stays empty.
 */
#include "gui/customers/ShopBubbleWidget.h"

#include "core/commands/payloads/quests/QuestDealWrapper.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Text.h"
#include "game/customers/deals/OfferTransaction.h"
#include "game/customers/models/Visitor.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/RarityImage.h"
#include "libs/utils/Collections.h"

namespace customers_gui {

void ShopBubbleWidget::OnAwake() {
  if (!_randomBackPool.empty()) {
    // Both backgrounds get the same sprite, because the customer's type isn't known until Init.
    // With an empty pool they keep their authored sprites.
    auto back = FindAsset<Sprite>(GetRandomElement(_randomBackPool));
    _buyerBackRoot->SetSprite(back);
    _sellerBackRoot->SetSprite(back);
  }
  // Connects the button to OnTap.
  CustomerBubble::OnAwake();
}

void ShopBubbleWidget::Init(std::shared_ptr<OfferTransaction> transaction) {
  _transaction = std::move(transaction);
  CustomerType type = _transaction->visitor()->type();
  InitViewType(type == CustomerType::seller, type == CustomerType::gambler);
  UpdateView();
  _transaction->stateUpdated.Add(this, &ShopBubbleWidget::UpdateView);
  _itemsCount->SetText("");
  _tag = CustomerTag;
}

void ShopBubbleWidget::Init(const QuestDealWrapper& wrapper) {
  InitViewType(!wrapper.isBuyer(), false);
  GUIConstants::LoadRewardSprite(_icon, wrapper.goods().type, wrapper.goods().ident);
  ShowRarity(wrapper.goods().rarity);
  _vipIndicator->SetActive(false);
  // A single item shows no number: a count of 1 gives an empty text, 3 gives "x3".
  _itemsCount->SetText(wrapper.displayCount() >= 2 ? Format("x{0}", wrapper.displayCount()) : "");
  _tag = QuestTag;
}

void ShopBubbleWidget::InitViewType(bool isSeller, bool isGambler) {
  // A gambler gets the buyer's background as well as his own.
  _buyerBackRoot->object().SetActive(isGambler || !isSeller);
  _sellerBackRoot->object().SetActive(isSeller);
  _gamblerBackRoot->SetActive(isGambler);
}

void ShopBubbleWidget::UpdateView() {
  const inventory::InventoryItem& item = *_transaction->item();
  // Loads the icon only if the sprite's name has changed, since a deal can be updated many times
  // with the same item. The stored name starts empty, so the first real name is loaded.
  if (std::exchange(_currentLoadingSprite, item.template_().sprite) != item.template_().sprite)
    GUIConstants::LoadInventoryItemIcon(_icon, _currentLoadingSprite);
  ShowRarity(item.rarity());
  _vipIndicator->SetActive(_transaction->isVip());
}

void ShopBubbleWidget::ShowRarity(Rarity rarity) {
  RarityImage::SetImageRarityMaterial(_icon, rarity, RarityImage::OutlineWeight::large);
  _rarityIconController->SetRarity(rarity);
}

void ShopBubbleWidget::OnTap() {
  // A listener of the first event may destroy the bubble. `self` is then empty, and the second
  // event isn't raised on a dead object.
  Ref<ShopBubbleWidget> self = this;
  // False marks a tap by the player; FireClick passes true.
  onDealClick.Raise(false);
  if (self) onShowBubbleInfo.Raise(true);
}

void ShopBubbleWidget::SetVisible(bool visible) {
  _isVisible = visible;
  // Applies the stored flag again. After Enabled(false), SetVisible(true) leaves the bubble off
  // until Enabled(true) comes.
  Enabled(_isEnabled);
}

void ShopBubbleWidget::Enabled(bool enable) {
  _isEnabled = enable;
  UIBubble::Enabled(_isEnabled && _isVisible);
}

}  // namespace customers_gui
