#pragma once

#include "gui/inventory/cells/InventoryItemView.h"

namespace data {
struct GearContianer;
}
namespace engine {
class Toggle;
}
namespace gui {
class Grayscaler;
}

namespace inventory_gui {

// Shows which subtypes of items fit into a hero's empty slot.
class EquipEmptyWidget final : public UIElement {
 public:
  // Throws an ArgumentError if `gearContainer`, the hero's slot, names no subtypes.
  void Init(const GearContianer& gearContainer);

 private:
  AUTHORED_LIST(Image, _icons, 4);
};

// The card of an item that a hero can wear, or that could be crafted for him, or of an empty slot.
class InventoryItemEquipView final : public InventoryItemView {
 public:
  Event<> onFavoriteClick;

  void SetEmpty(bool empty, const GearContianer& gearContainer);
  void SetBreakdown(int32_t breakdown);
  void SetEquipped(bool equipped);
  void SetAsOffer(bool isOffer, std::string blueprintItemIdent = {});
  void SetFavoriteMark(bool isFavorite);  // doesn't raise onFavoriteClick
  void ShowLocked(bool locked);
  void ShowBetterBadge(bool better);

 private:
  void OnCreated() override;
  void Enabled() override;
  void ToggleClick(bool) { onFavoriteClick.Raise(); }

  AUTHORED(Text, _breakdown);
  AUTHORED(SceneObject, _emptyContent);
  SETTING(std::vector<Ref<SceneObject>>, _emptyDisabledContent);
  AUTHORED(SceneObject, _equipped);
  AUTHORED(Grayscaler, _lockedGrayscaler);
  AUTHORED(SceneObject, _betterBadge);
  AUTHORED(EquipEmptyWidget, _emptyWidget);
  AUTHORED(CanvasGroup, _itemIconCanvasGroup);
  AUTHORED(SceneObject, _craftOfferIcon);
  AUTHORED(Toggle, _favoriteToggle);

  std::string _blueprintItemIdent;
};

}  // namespace inventory_gui
