#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
struct GUIAnimationShowCaseSlotsSettings;
}  // namespace gui
namespace inventory {
class InventoryItem;
struct SlotBinding;
}  // namespace inventory

namespace inventory_gui {

class ShowcaseTypesGridLineWidget;

// A slot in a showcase's window. Only the template for filled slots has parts for an item.
class InventoryItemSmall : public UIElement {
 public:
  Event<int32_t> onClick, onLockClick;  // raised with the slot's id

  void Init(int32_t currentSlotId, bool isAvailable);
  void SetItem(const InventoryItem& item, double stockContainerPriceCoefficient);

  bool HasAppearAnimation() const { return _fadeRoot && _isNotEmpty; }
  // An animation in which the item drops into the slot. The item is invisible until the animation begins.
  Sequence GetAppearAnimation(const GUIAnimationShowCaseSlotsSettings& settings);

 private:
  void Created() override;
  void Click();

  AUTHORED(Image, _icon);
  OPTIONAL(ButtonProxy, _clickBtn);
  OPTIONAL(CanvasGroup, _fadeRoot);
  OPTIONAL(Image, _rarity);
  OPTIONAL(Text, _priceName);
  OPTIONAL(Image, _priceArrow);
  OPTIONAL(Text, _tier);
  OPTIONAL(Image, _background);
  OPTIONAL(Image, _tierBackground);
  SETTING(Ref<Sprite>, _normalBackSprite);
  SETTING(Ref<Sprite>, _upgradableBackSprite);
  SETTING(Ref<Sprite>, _normalTierBackSprite);
  SETTING(Ref<Sprite>, _upgradableTierBackSprite);
  SETTING(Color, _normalTierColor, 1, 1, 1, 1);
  int32_t _slotId = 0;
  bool _isLocked = false, _isNotEmpty = false;
};

// A slot that a later level of the showcase unlocks.
class InventoryItemSmallLocked final : public InventoryItemSmall {
 public:
  void SetLockedLevel(int32_t lockedLvl);

 private:
  AUTHORED(Text, _lockedByLvlText);
};

// An empty slot, with icons for the kinds of items that fit into it.
class InventoryItemSmallMultipleIcons final : public InventoryItemSmall {
 public:
  void InitFilters(const SlotBinding& slotBinding);

 private:
  AUTHORED(ShowcaseTypesGridLineWidget, _icons);
};

}  // namespace inventory_gui
