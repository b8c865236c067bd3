#pragma once

#include <span>

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace data {
struct PriceContainer;
}
namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class PriceText;
class ResourcePanel;
}  // namespace gui

// The rows of information on a catalogue card.
namespace shop_gui {

// Shows the price of an item, or why it has none.
class MapItemGridPrice final : public UIElement {
 public:
  void InitPrice(const PriceContainer* price);  // null hides the price
  // Shows how many pieces are in storage or, for 0, that the player owns a design of floors or walls.
  void InitExist(int32_t existCount);
  void InitEquip();
  void InitSoldOut();

 private:
  void ShowState(std::string text, const Color& color);

  AUTHORED(ResourcePanel, _resourcePanel);
  AUTHORED(PriceText, _priceText);
  AUTHORED(Text, _exist);
  SETTING(Color, _baseTextColor);
  SETTING(Color, _equipTextColor);
};

// Shows one benefit of an item, or the item's size.
class ResourceGridLine final : public UIElement {
 public:
  void InitResource(const std::string& id, int32_t count);
  void InitPrestige(int32_t count);
  void InitCapacity(int32_t count);
  void InitCustomerAddCount(int32_t count);
  void InitSize(std::string_view size);

 private:
  AUTHORED(ResourcePanel, _resourcePanel);
};

class LevelGridTitle final : public UIElement {
 public:
  void SetLevel(int32_t level);
  void SetActiveCustomize(bool isActive) { _customizeGroup->SetActive(isActive); }

 private:
  AUTHORED(Text, _lvl);
  AUTHORED(SceneObject, _customizeGroup);
};

// The kinds of goods that a showcase takes.
class InventoryGridLine final : public UIElement {
 public:
  // Shows one icon for each of these kinds of goods.
  void SetSubtypes(std::span<const std::string> idents);
  void AddSubtypes(std::span<const std::string> idents);

 private:
  AUTHORED_LIST(Image, _icons, 4);
  OPTIONAL(SceneObject, _iconsParent);
  OPTIONAL(Image, _iconTemplate);
};

}  // namespace shop_gui
