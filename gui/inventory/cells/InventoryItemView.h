#pragma once

#include "game/data/Rarity.h"
#include "game/data/Stats.h"
#include "game/goals/ITutorialElementsWrapper.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Button;
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class RarityIconController;
class RKToggle;
}  // namespace gui
namespace inventory {
class InventoryItem;
}

namespace inventory_gui {

// The card of a stack of items in a grid. In templates it is `goodsCard`. To listen to the events of all
// cards in a grid, use Carousel::On.
class InventoryItemView : public BaseScrollElement {
 public:
  struct StatBinding {
    Ref<CanvasGroup> canvasGroup;
    Ref<RectTransform> root;
    Ref<Image> image;
    Ref<Text> value;
    FIELDS(canvasGroup, root, image, value)
  };

  Event<> onSelectionButtonClicked;
  Event<> onLockClicked;  // isLockOn returns the new state

  // The item's primary stat has the icon of `mainStat`, the main stat of the hero that the card is for.
  void Init(const InventoryItem& item, std::string itemNameLocalized, int32_t quantity, int64_t cost,
            Stats mainStat = Stats::primary, bool showPriceValueAsVip = false);
  const std::string& Ident() const { return _ident; }  // empty while the card is unused
  Rarity rarity() const { return _rarity; }

  void SetUpgradableState(bool isUpgradable);
  void SetPrice(int64_t price, bool isVip);
  void SetEnergyPrice(int32_t price);
  void ShowVipShowCaseBadgeState(bool isVisible);
  void SetAvailableLockState(bool isVisible, bool interactable);
  void SetLockState(bool isLocked, bool withoutAnimation);
  bool isLockOn() const;
  Transform& ButtonTransform() const;

  // The cards below `itemsRoot`, for the tutorial: by the item's ident, and by the card's number from "0".
  static goals::ITutorialElementsWrapper::Elements ElementsBelow(const SceneObject& itemsRoot);

  void OnDispose() override;

 protected:
  void OnCreated() override;

  AUTHORED(Text, _quantityText);
  AUTHORED(Text, _priceText);

 private:
  void SpawnStats(const OrderedMap<Stats, int32_t>& stats, Stats mainStat);
  void OnSelected() { onSelectionButtonClicked.Raise(); }
  void OnLock(bool) { onLockClicked.Raise(); }

  AUTHORED(Text, _name);
  AUTHORED(Text, _tier);
  AUTHORED(Image, _preview);
  AUTHORED(Image, _filters);
  AUTHORED(Image, _pattern);
  AUTHORED(Image, _priceIcon);
  AUTHORED(RarityIconController, _rarityController);
  AUTHORED(SceneObject, _energyPriceContainer);
  AUTHORED(Text, _energyPrice);
  AUTHORED(Button, _selector);
  AUTHORED(RKToggle, _lock);
  SETTING(bool, _showStats, false);
  // One for each stat. Stats that don't fit aren't shown.
  SETTING(std::vector<StatBinding>, _statsBindings);
  SETTING(float, _statOffset, 0);
  OPTIONAL(SceneObject, _vipBadgeRoot);
  AUTHORED(Image, _background);
  AUTHORED(Image, _ribbon);
  AUTHORED(Image, _levelBack);
  SETTING(Ref<Sprite>, _normalBackground);
  SETTING(Ref<Sprite>, _upgradableBackground);
  SETTING(Ref<Sprite>, _normalRibbon);
  SETTING(Ref<Sprite>, _upgradableRibbon);
  SETTING(Ref<Sprite>, _normalLevel);
  SETTING(Ref<Sprite>, _upgradableLevel);

  std::string _ident;
  Rarity _rarity = Rarity::common;
};

}  // namespace inventory_gui
