#pragma once

#include <map>

#include "gui/core/GUIDialog.h"
#include "gui/shop/counter/TransactionButtonView.h"

namespace craft {
class BlueprintItem;
}
namespace gui {
class ProductCardContainerView;
class RarityIconController;
}  // namespace gui
namespace inventory {
class InventoryItem;
}
namespace payloads {
class QuestDealWrapper;
}

namespace shop_gui {

// The arrows that lead to the other waiting customers.
class CustomerInteractionWindowBottomContainer final : public Component {
 public:
  void SetLeftRightButtonsVisualState(bool usable);

 private:
  AUTHORED(CanvasGroup, _leftButtonRoot);
  AUTHORED(CanvasGroup, _rightButtonRoot);
};

// The window for deals: the card of the good, and a button for each action. It stays open from one customer
// to the next, so each Init must set everything that can differ.
class CustomerCounterInteractionWindow final : public GUIDialog {
 public:
  using Action = CustomerActionType;
  using Reason = customers::UnavailabilityReason;
  using Item = inventory::InventoryItem;

  Event<> OnConfirm, OnCancel, OnSurcharge, OnDiscount, OnPayLess, OnPayMore, OnTalk, OnChangeItem, OnChoose;
  Event<> OnCraft, OnClaimCraft, OnWait, OnLeft, OnRight;

  UIMode uiMode() const override { return UIMode::CameraLock | UIMode::ShowScreenAnimation; }
  TopBarMode uiTopBarMode() const override;
  void SetTradingBuff(bool isBuffed);  // the sign in the top bar

  // ---- the good's card
  void Init(CustomerType customerType, const TransactionButtonView::Provider& reasons);
  void UpdateItem(const Item& item, int32_t inventoryCount, int32_t dealCount);
  void UpdatePrice(int64_t price, customers::PriceState state, bool isVip, bool isGambler);
  Vector3 talentPriceEffectAnchor() const;

  void Init(QuestDealWrapper& deal);
  void UpdateInventoryCount(QuestDealWrapper& deal);

  // ---- the buttons. Buying and selling share the confirm button. Actions without a button are ignored.
  Ref<TransactionButtonView> GetViews(Action action) const;
  void SetButtonVisibleState(Action action, bool visible);
  void SetEnergyPrice(Action action, int32_t price);
  void SetButtonInteractiveState(Action action, bool interactive, std::optional<Reason> reason = {});
  // Shows why the action isn't possible, instead of its energy price. Ignores reasons that have no text.
  void SetWarningCodeText(Action action, Reason reason);
  void SetWarningLocalizedText(Action action, const std::string& text);
  void SetWarningPopupCode(Action action, WarningCode code);

  void UpdateSmallTalkPrice(std::optional<int32_t> result);
  void UpdateDefaultChangeItem(const Item& item, bool isVip);
  void SetCraftVisibilityState(const craft::BlueprintItem* blueprint);  // null hides the button
  void SetClaimVisibilityState(bool visible, bool isReady = false);
  void SetRightLeftButtonsState(bool usable) { _bottomContainer->SetLeftRightButtonsVisualState(usable); }
  void StartButtonsAnimation(Delegate<> onComplete = {});

 private:
  bool animateChangeVisible() const override { return true; }
  void PlayAppearAnimation(Delegate<> onComplete) override;
  void OnCreated() override;
  void InitDeal(bool isSeller, bool isGambler, Action confirm,
                const TransactionButtonView::Provider& reasons);
  void SetGambler(bool isGambler);
  void SetPrice(int64_t price);
  void SetCount(int32_t count);

  AUTHORED(ProductCardContainerView, _productCardContainerView);
  AUTHORED(Image, _itemIcon);
  AUTHORED(Image, _itemTypeIcon);
  AUTHORED(Text, _itemLevel);
  AUTHORED(CanvasGroup, _itemTierGroup);
  AUTHORED(Text, _itemsCount);
  AUTHORED(RarityIconController, _rarityIconController);
  AUTHORED(CanvasGroup, _gamblerEnergyGroup);
  AUTHORED(SceneObject, _talentPriceEffectAnchor);

  AUTHORED(TransactionButtonView, _confirmButtonView);
  AUTHORED(TransactionButtonView, _surchargeButtonView);
  AUTHORED(TransactionButtonView, _discountButtonView);
  AUTHORED(TransactionButtonView, _payMoreButtonView);
  AUTHORED(TransactionButtonView, _payLessButtonView);
  AUTHORED(TransactionButtonView, _talkButtonView);
  AUTHORED(TransactionButtonView, _changeItemButtonView);
  AUTHORED(TransactionButtonView, _cancelButtonView);
  AUTHORED(Button, _chooseItemButton);
  AUTHORED(CanvasGroup, _changeItemVipGroup);
  AUTHORED(Image, _talkResultIcon);
  SETTING(std::string, _likeSprite);  // addresses of images
  SETTING(std::string, _dislikeSprite);
  AUTHORED(ButtonProxy, _craftButton);
  AUTHORED(Text, _craftTime);
  AUTHORED(ButtonProxy, _claimButton);
  AUTHORED(Text, _claimText);
  AUTHORED(ButtonProxy, _waitButton);
  AUTHORED(ButtonProxy, _leftButton);
  AUTHORED(ButtonProxy, _rightButton);
  AUTHORED(CustomerInteractionWindowBottomContainer, _bottomContainer);
  AUTHORED(GUIAnimationSetter, _buttonsAnim);
  AUTHORED(GUIAnimationSetter, _nextDealAnim);
  AUTHORED(GUIAnimationSetter, _priceAnim);

  std::map<Action, Ref<TransactionButtonView>> _actionButtonCache;
  std::optional<int64_t> _shownPrice;  // none until this deal's price has been shown
  bool _isBuffed = false, _isOnScreen = false;
};

}  // namespace shop_gui
