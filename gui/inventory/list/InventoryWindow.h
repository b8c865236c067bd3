#pragma once

#include "gui/core/GUIDialog.h"

namespace engine {
class Text;
}
namespace gui {
class ScrollRectCarouselView;
}

namespace inventory_gui {

class ResourceInfoPopup;

// Shows the player's goods, reagents, consumables and loot boxes, on four tabs with a grid each.
class InventoryWindow final : public GUIDialog {
 public:
  Event<> onSortClick;

  AUTHORED(ScrollRectCarouselView, inventoryCarouselView);
  AUTHORED(ScrollRectCarouselView, reagentCarouselView);
  AUTHORED(ScrollRectCarouselView, miscCarouselView);
  AUTHORED(ScrollRectCarouselView, lootBoxCarouselView);
  AUTHORED(SceneObject, sortButtonsParent);
  AUTHORED(ResourceInfoPopup, resourceInfoPopup);

  TopBarMode uiTopBarMode() const override {
    return TopBarMode::soft | TopBarMode::energy | TopBarMode::playerLevel;
  }

  // Shows one of the four grids, and hides the others.
  void ShowGrid(const Ref<ScrollRectCarouselView>& grid, bool isEmpty);
  void SetInventorySizeText(std::string text);
  void SetSortNameText(std::string text);

 private:
  void OnCreated() override;

  AUTHORED(Text, _inventorySizeText);
  AUTHORED(ButtonProxy, _subSortButton);
  AUTHORED(Text, _sortNameText);
  AUTHORED(SceneObject, _emptyInventory);
};

}  // namespace inventory_gui
