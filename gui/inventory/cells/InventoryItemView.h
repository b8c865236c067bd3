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
  Event<> onLockClicked;  // raised after the lock has changed; isLockOn returns the new state

  // An item's primary stat raises the main stat of the hero who wears the item. If the card is for a certain
  // hero, pass the hero's main stat as `mainStat`. The card then shows the icon of this stat.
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

  // Returns the cards below `itemsRoot`, so that the tutorial can point at them. Each card has two keys: the
  // item's ident, and the card's number. The first card has the number "0".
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
  // Each element shows one stat. If the item has more stats than there are elements, the other stats aren't
  // shown.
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
