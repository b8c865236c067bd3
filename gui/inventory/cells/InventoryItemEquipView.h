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

// A hero's empty slot: the subtypes of goods that it takes.
class EquipEmptyWidget final : public UIElement {
 public:
  // A slot that names no subtypes raises an ArgumentError.
  void Init(const GearContianer& gearContainer);

 private:
  AUTHORED_LIST(Image, _icons, 4);
};

// The card of a good that a hero may wear, of one that could be crafted for him, or of none at all.
class InventoryItemEquipView final : public InventoryItemView {
 public:
  Event<> onFavoriteClick;

  void SetEmpty(bool empty, const GearContianer& gearContainer);
  void SetBreakdown(int32_t breakdown);
  void SetEquipped(bool equipped);
  void SetAsOffer(bool isOffer, std::string blueprintItemIdent = {});
  void SetFavoriteMark(bool isFavorite);  // calls no listener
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
