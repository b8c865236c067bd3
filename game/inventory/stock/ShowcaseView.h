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

// One place on a showcase. The showcase's template gives it an anchor, and perhaps a placeholder or a dummy.
struct ShowcaseSlotView {
  Ref<Transform> transform;
  Ref<MeshFilter> bindedRender;                   // placeholder, shown while the place is empty
  Ref<scene::SlotViewCombinedSkin> combinedSkin;  // dummy that wears the good
  FIELDS(transform, bindedRender, combinedSkin)

  Ref<SceneObject> itemInStock;
  std::optional<scene::SkinPart> usedSkinPart;

  // Shows the good. If it was crafted or bought, and the place has neither placeholder nor dummy, it flies
  // there from the player's finger.
  void AddedItemByTemplate(const InventoryItemTemplate& template_, Rarity rarity, ItemSource source);
  void ClearSlot();

 private:
  void PutOnDummy(const InventoryItemTemplate& template_, Rarity rarity);
};

// Shows the goods of a stock on its piece of furniture.
class ShowcaseView final : public Component {
 public:
  // The view follows one stock at a time.
  void Bind(std::shared_ptr<IStockContainer> container);
  void UnBind();
  // Shows a good on a showcase without a stock, as in a neighbour's shop.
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
