#pragma once

#include "engine/motion/Tween.h"
#include "gui/core/GUIDialog.h"
#include "gui/inventory/showcases/InventorySlotLine.h"

namespace engine {
class Graphic;
class Text;
}  // namespace engine
namespace shop {
class MapItemWrapper;
}

namespace inventory_gui {

class ShowcaseTypesGridLineWidget;

// Shows one showcase: the kinds of items that it takes, the items in it, and the slots of later levels.
class ShowcaseWindow final : public GUIDialog {
 public:
  Event<int32_t> onSlotClick, onLockClick;  // raised with the slot's id
  Event<bool /*isForward*/> onScroll;

  void Init(const shop::MapItemWrapper& data, const IStockContainer& stockContainer, bool isVip);
  void RefreshSlots(const IStockContainer& stockContainer);
  void ShowArrows(bool active);

 private:
  void OnCreated() override;
  void CloseImpl() override;
  void SetContentTypes(const shop::MapItemWrapper& data);
  void SetSlotLine(const shop::MapItemWrapper& data);
  void PlayAppearSlotsAnimation();
  void OnSlotClick(int32_t slotId) { onSlotClick.Raise(slotId); }
  void OnLockClick(int32_t slotId) { onLockClick.Raise(slotId); }

  AUTHORED(Text, _showcaseTitleText);
  SETTING(Color, _defaultColor, 1, 1, 1, 1);
  AUTHORED(Text, _lvlText);
  AUTHORED(SceneObject, _defaultText);
  AUTHORED(SceneObject, _vipText);
  AUTHORED(ShowcaseTypesGridLineWidget, _showcaseTypesGridLineWidget);
  AUTHORED(ButtonProxy, _arrowLeft);
  AUTHORED(ButtonProxy, _arrowRight);
  AUTHORED(Graphic, _slotsUiBlocker);

  // Copied for each shelf and each line of slots. A line that doesn't fit gets a new shelf.
  AUTHORED(SceneObject, _shelfPref);
  AUTHORED(InventorySlotLine, _slotLinePointPref);
  SETTING(int32_t, _slotsPerShelf, 3);

  std::vector<Ref<SceneObject>> _shelves;
  std::vector<Ref<InventorySlotLine>> _slotOnLvl;
  Sequence _appearAnimation;
};

}  // namespace inventory_gui
