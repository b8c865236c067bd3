#pragma once

#include <memory>
#include <vector>

#include "gui/core/GUIDialog.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace inventory {
class InventoryItem;
}

namespace inventory_gui {

class BrokenItemWidget final : public UIElement {
 public:
  void Init(const InventoryItem& item);

 private:
  AUTHORED(Image, _inventoryItem);
  AUTHORED(Text, _inventoryItemTier);
};

// Asks whether the player accepts the loss of the items that are still broken.
class Repair4ItemsWindow final : public GUIDialog {
 public:
  Event<> OnDestroyAll;

  // Shows only as many items as the template has room for.
  void Init(const std::vector<std::shared_ptr<InventoryItem>>& items);

 private:
  void OnCreated() override;
  void OnDestroyClick();

  AUTHORED(ButtonProxy, _showButton);
  AUTHORED(ButtonProxy, _destroyButton);
  AUTHORED_LIST(BrokenItemWidget, _brokenItems, 4);
};

}  // namespace inventory_gui
