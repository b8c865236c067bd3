#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Component.h"
#include "game/inventory/stock/IStockContainer.h"
#include "game/scene/characters/SkinPart.h"

namespace engine {
class MeshFilter;
}
namespace scene {
class SlotViewCombinedSkin;
}

namespace inventory {

// Shows one item on a showcase. `transform` is the item's place.
struct ShowcaseSlotView {
  Ref<Transform> transform;
  Ref<MeshFilter> bindedRender;                   // placeholder, shown while the place is empty
  Ref<scene::SlotViewCombinedSkin> combinedSkin;  // mannequin that wears the item
  FIELDS(transform, bindedRender, combinedSkin)

  Ref<SceneObject> itemInStock;
  std::optional<scene::SkinPart> usedSkinPart;

  // Shows the item. If it was crafted or bought, it flies here from where the player touched the screen,
  // except to places with a placeholder or a mannequin.
  void AddedItemByTemplate(const InventoryItemTemplate& template_, Rarity rarity, ItemSource source);
  void ClearSlot();

 private:
  void PutOnDummy(const InventoryItemTemplate& template_, Rarity rarity);
};

class ShowcaseView final : public Component {
 public:
  // Shows the goods of this container from now on.
  void Bind(std::shared_ptr<IStockContainer> container);
  void UnBind();
  // Shows an item that isn't in an IStockContainer, for example in a neighbour's shop.
  void AddedItemByTemplate(const InventoryItemTemplate& template_, Rarity rarity, int32_t slotIndex,
                           ItemSource source);

  SETTING(std::vector<ShowcaseSlotView>, slotViews);

 private:
  void Sync();
  void CreateDebugSlots();
  void OnItemAdded(const std::shared_ptr<InventoryItem>& item, int32_t slotIndex, ItemSource source);
  void OnItemRemoved(const std::shared_ptr<InventoryItem>&, int32_t slotIndex);

  std::shared_ptr<IStockContainer> _stock;
};

}  // namespace inventory
