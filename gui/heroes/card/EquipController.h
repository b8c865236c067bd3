#pragma once

#include "game/goals/ITutorialElementsWrapper.h"
#include "game/heroes/Character.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace inventory_gui {
class EquipEmptyWidget;
}

namespace heroes_gui {

// One of a hero's slots for gear: what he wears there, or what he could wear.
class EquipWidget final : public UIElement {
 public:
  Event<EquipWidget&> OnClick;

  void Init(uint32_t slotIndex, const GearContianer& gearContainer, const ItemPtr& item,
            bool availableBetter);
  uint32_t SlotIndex() const { return _slotIndex; }
  Ref<Transform> Button() const;

 private:
  void Created() override;

  AUTHORED(CanvasGroup, _itemCanvas);
  AUTHORED(Text, _itemTierValue);
  AUTHORED(Text, _itemBrokenValue);
  AUTHORED(Image, _rarityIcon);
  AUTHORED(Image, _itemIcon);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(SceneObject, _betterAvailable);
  AUTHORED(inventory_gui::EquipEmptyWidget, _emptyWidget);
  AUTHORED(Image, _background);
  SETTING(Ref<Sprite>, _normalBackground);
  SETTING(Ref<Sprite>, _upgradableBackground);
  AUTHORED(Image, _levelBack);
  SETTING(Ref<Sprite>, _normalLevel);
  SETTING(Ref<Sprite>, _upgradableLevel);

  uint32_t _slotIndex = 0;
};

// All of a hero's slots for gear.
class EquipController final : public UIElement, public goals::ITutorialElementsWrapper {
 public:
  Event<EquipWidget&> OnClickWidget;

  // `inventory` is what the hero wears, `better` is better gear in stock.
  void Init(const std::vector<GearContianer>& gears, const Gear& inventory, const Gear& better);
  Elements GetElements() const override;

 private:
  void OnClick(EquipWidget& widget) { OnClickWidget.Raise(widget); }

  AUTHORED_LIST(EquipWidget, _widgets, 4);
};

}  // namespace heroes_gui
