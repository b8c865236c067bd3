#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace inventory {
class InventoryItem;
}

namespace inventory_gui {

// An item in the row of broken items. The item's icon breaks into two halves, and Repair joins them again.
class BrokenInvItemListItem final : public UIElement {
 public:
  void Setup(const InventoryItem& item);
  void SetSelectedState(bool isSelected);
  void Repair();
  void Clear();

 private:
  AUTHORED(SceneObject, _imagesRoot);
  AUTHORED(SceneObject, _leftHalf);
  AUTHORED(SceneObject, _rightHalf);
  AUTHORED_LIST(Image, _itemImages, 2);
  AUTHORED(Image, _statusIcon);
  AUTHORED(Text, _tier);
  AUTHORED(CanvasGroup, _rootCanvasGroup);
  SETTING(Ref<Sprite>, _repairedSprite);
  SETTING(Ref<Sprite>, _brokenSprite);
  SETTING(float, _selectedScale, 1.15f);
  SETTING(float, _deselectedAlpha, 0.6f);
  Tween _repairAnimations, _selectedAnimation;
};

}  // namespace inventory_gui
