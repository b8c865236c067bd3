#pragma once

#include "game/inventory/ItemSource.h"
#include "game/inventory/ItemStack.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class Grayscaler;
}  // namespace gui
namespace player {
class Resource;
}

namespace inventory_gui {

struct SupplyLook;

// The card of a consumable, or of a resource such as scrolls.
class ConsumableItemView final : public BaseScrollElement {
 public:
  Event<> onClick, onClickInfoButton;

  void InitFromResource(const player::Resource& resource);
  // The card keeps its count up to date.
  void InitFromConsumable(const MiscItemTemplate& consumable, int32_t count);
  void InfoButtonSetEnabled(bool isEnabled);

 private:
  void OnCreated() override;
  void OnClearResources() override { _change = {}; }
  void Fill(const SupplyLook& look, int64_t count);
  void SetCount(int64_t count);

  AUTHORED(Text, _title);
  AUTHORED(Text, _description);
  AUTHORED(Text, _count);
  AUTHORED(Image, _icon);
  AUTHORED(ButtonProxy, _selector);
  AUTHORED(ButtonProxy, _infoButton);
  AUTHORED(Grayscaler, _grayscaler);
  Subscription _change;
};

}  // namespace inventory_gui
