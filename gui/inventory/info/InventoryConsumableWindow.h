#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/inventory/info/SupplyLook.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace inventory_gui {

// Describes a consumable, or a resource such as scrolls or guild coins.
class InventoryConsumableWindow final : public GUIDialog {
 public:
  static constexpr std::string_view SubTitleResourceKey = "gui/general/type/resource",
                                    SubTitleConsumableKey = "gui/general/type/inv_misc",
                                    BeforeDungeonKey = "gui/window/inventory_item/info/run_boost",
                                    AfterDungeonKey = "gui/window/inventory_item/info/repair",
                                    QuantityTooltipLocKey = "tooltip/Inventory/consumable/quantity";

  Event<> onUse;              // raised when the window is already closing
  Event<bool> onScrollClick;  // true: to the next consumable

  void Init(const player::Resource& resource);
  // Consumables that heal or give experience get a button to use them. All others get a text about their use.
  void Init(const MiscItemTemplate& consumable, int32_t count, ConsumableType type);
  void SetArrows(bool areShown);

 private:
  void OnCreated() override;
  void Fill(const SupplyLook& look, std::string_view subTitleKey, int64_t count);
  void OnUse();

  AUTHORED(Image, _itemImage);
  AUTHORED(Text, _title);
  AUTHORED(Text, _subTitle);
  AUTHORED(Text, _description);
  AUTHORED(Text, _count);
  AUTHORED(ButtonProxy, _countButton);
  AUTHORED(ButtonProxy, _useButton);
  AUTHORED(SceneObject, _useDescriptionGroup);
  AUTHORED(Text, _useDescription);
  AUTHORED(ButtonProxy, _leftArrow);
  AUTHORED(ButtonProxy, _rightArrow);
};

}  // namespace inventory_gui
