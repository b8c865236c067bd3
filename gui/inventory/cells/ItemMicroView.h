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

// A blueprint at a glance: its product, its tier and its star.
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
