#pragma once

#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"

namespace craft {
class BlueprintItem;
}
namespace engine {
class Image;
class Text;
class Toggle;
}  // namespace engine

namespace inventory_gui {

// A small view of a blueprint: its product, its tier, and the star for favourites.
class ItemMicroView final : public UIElement {
 public:
  Event<> onToggleClick;

  void Init(const craft::BlueprintItem& blueprint);

 private:
  void Created() override;
  void ToggleClick(bool);

  AUTHORED(Toggle, _favoriteToggle);
  AUTHORED(Text, _itemTier);
  AUTHORED(Image, _preview);
};

}  // namespace inventory_gui
