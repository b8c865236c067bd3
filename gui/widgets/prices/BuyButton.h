#pragma once

#include <functional>
#include <optional>

#include "core/commands/payloads/store/OfferEnums.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tween.h"
#include "game/data/PriceContainer.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUISettings.h"
#include "gui/widgets/prices/BuyActionType.h"

namespace data {
struct Requirement;
}
namespace economy {
class IPriceService;
}
namespace engine {
class Image;
class RichText;
}  // namespace engine

namespace gui {

class InventoryCountWidget;
class MeshPatternDecoration;

// How a price button looks for one currency.
struct ResourcePreset {
  ResourceType resource = ResourceType::defaultValue;
  Ref<Sprite> background;
  PatternName patternColors = PatternName::none;
  Color buttonEffectColor = Color::Clear();
  Ref<Sprite> buttonEffectSprite;
  FIELDS(resource, background, patternColors, buttonEffectColor, buttonEffectSprite)
};

// A button with a price: a resource, a consumable or a video to watch. In templates it is `buy`. If the
// player can pay, a click raises onBuy, and the listener must take the payment. Otherwise he sees a warning,
// or a window in which he can get the missing resource.
//
//   _upgrade->SetPrice(level.price, BuyActionType::Upgrade);
//   _upgrade->onBuy.Add(this, &ShelfPresenter::Upgrade);
class BuyButton : public ButtonProxy {
 public:
  using Price = std::optional<PriceContainer>;  // empty: free of charge
  using Predicate = std::function<bool()>;
  static constexpr float PREM_AD_FONT_SIZE = 36;

  Event<const PriceContainer&> onBuy;

  // If `isReadyToBuy` returns false, a click buys nothing. `additionalLocalKeys` are the keys of texts that
  // are inserted into the text of the action.
  void SetPrice(const Price& price, BuyActionType actionType, Predicate isReadyToBuy = {},
                std::vector<std::string> additionalLocalKeys = {});
  // Shows both prices if the button is a `buyDiscount` in its template, otherwise only the new one.
  void SetPriceWithDiscount(const Price& price, const PriceContainer& oldPrice, BuyActionType actionType,
                            Predicate isReadyToBuy = {}, std::vector<std::string> additionalLocalKeys = {});

  // Locks the button. The text with the key `lockString`, followed by the requirement's goal, replaces the
  // action's text. A later SetPrice unlocks the button only if the reason is requirement_not_met.
  void SetLock(const Price& price, std::string_view lockString, const Requirement* requirement,
               ButtonLockReasons lockReasons, std::optional<Color> color = {});
  using ButtonProxy::SetLock;
  void RemoveLock(ButtonLockReasons lockReasons);
  void ClearLocks() override;

  void RequestRebuildOnNextUpdate();
  void OnBuyComplete();
  bool useActiveClickAlways() const override { return true; }

  SETTING(float, notEnoughColorAlpha, 0.5f);
  SETTING(bool, showMaxPrice, false);  // shows "12/20": what the player has, and the price

 protected:
  void ActionClick(const Delegate<>& handler) override;
  bool IsNeedToUseAnimationWithCommit() override;
  void OnBeforeClickAnimationStart() override { StopPulsing(); }
  void UpdateVisualState(DisableStateMode disableStateMode, bool value) override;
  void Created() override;
  void Disabled() override { StopWaitingForApply(); }

 private:
  struct FontSize {
    int32_t SignsCount = 0, OldPriceFont = 0, PriceFont = 0;  // for prices of up to SignsCount digits
    FIELDS(SignsCount, OldPriceFont, PriceFont)
  };

  // ---- appearance
  void SetPriceInternal(const Price& price, BuyActionType actionType, Predicate isReadyToBuy,
                        std::vector<std::string> additionalLocalKeys, bool withDiscount);
  void ShowPrice();
  const ResourcePreset& GetPreset() const;
  void ApplyPreset(const ResourcePreset& preset);
  void ShowOwnedCount();
  void SetActionText(std::string text);
  void InitPrice();
  void ShowAmount();
  void ShowAdAmount();
  void SetOldPrice(const PriceContainer& oldPrice);
  void OnResourcesChanges(ResourceType type, int64_t value);
  void OnSubscriptionUpdated(SubscriptionType type);

  // ---- clicks
  void OnButtonClick();
  void WarnOfPrice();
  void AnimateWaitingForApplyState();
  void ShowWaiting(bool isWaiting);
  void StopPulsing();
  void StopWaitingForApply();
  bool isFree() const { return !_priceContainer || _priceContainer->IsFree(); }
  bool canOpenShop() const { return !isFree() && _priceContainer->isHardPrice(); }

  AUTHORED(Image, _background);
  OPTIONAL(RichText, _description);
  OPTIONAL(SceneObject, _priceContainerRoot);
  OPTIONAL(RichText, _price);
  OPTIONAL(Image, _resourceIcon);
  SETTING(bool, _useSmallIcons, true);
  SETTING(float, _resourceIconShift, 20);
  OPTIONAL(InventoryCountWidget, _countWidget);

  SETTING(ResourcePreset, _defaultPreset);
  SETTING(ResourcePreset, _freePreset);
  SETTING(ResourcePreset, _advertisementPreset);
  SETTING(std::vector<ResourcePreset>, _presets);
  SETTING(bool, _useCustomPreset, false);
  SETTING(ResourcePreset, _customActivePreset);
  OPTIONAL(MeshPatternDecoration, _decorationPattern);
  OPTIONAL(Image, _buttonEffect);

  OPTIONAL(RichText, _oldPrice);
  OPTIONAL(Image, _oldResourceIcon);
  SETTING(float, _oldPriceAlpha, 0.5f);
  SETTING(std::vector<Ref<SceneObject>>, _discountOnlyElements);
  SETTING(std::vector<FontSize>, _fontSizes);  // from low to high SignsCount

  SETTING(bool, _useDoubleClickApplyStratagy, false);
  OPTIONAL(SceneObject, _glowRoot);

  LazyInjection<economy::IPriceService> _priceService;
  Price _priceContainer, _priceOfIcon;
  BuyActionType _actionType = BuyActionType::SpeedUp;
  std::vector<std::string> _additionalLocalKeys;
  Predicate _isReadyToBuy;
  std::string _actionText;
  std::optional<float> _priceOriginalFontSize;
  Sequence _applySequence;
  bool _inited = false, _hasGoal = false, _lastPaymentFail = false;
  bool _inWaitingForApply = false, _showsWaiting = false;
};

}  // namespace gui
