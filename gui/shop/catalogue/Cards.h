#pragma once

#include "gui/controls/ButtonLockReasons.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace data {
struct PriceContainer;
struct Requirement;
}  // namespace data
namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class Grayscaler;
class NotificationView;
}  // namespace gui
namespace shop {
struct ShopItemData;
struct SurfaceItemData;
struct WallItemData;
}  // namespace shop

namespace shop_gui {

class InventoryGridLine;
class LevelGridTitle;
class MapItemGridPrice;
class RequirementWidget;
class ResourceGridLine;

// The common part of the cards in all catalogues: a picture, a name, what the item gives, and its price or
// the requirement that isn't met.
class CatalogueCard : public BaseScrollElement {
 public:
  Event<> onSelectionButtonClicked;
  Transform& ButtonTransform() const;

 protected:
  void OnCreated() override;
  // Locks the card, or unlocks it if `requirement` is null. A locked card shows the requirement instead of
  // the price and the item's benefits.
  void SetLocked(const Requirement* requirement, ButtonLockReasons reason);
  void SetSpecial(bool isSpecial);
  void SetName(std::string name, bool isFaded);
  // Shows whether the item is in use (`isApplied`) or owned (`isBought`). Otherwise shows its price.
  void ShowOwnership(bool isApplied, bool isBought, const PriceContainer* price);

  AUTHORED(Image, _logo);
  AUTHORED(ResourceGridLine, _resourceLine);
  AUTHORED(MapItemGridPrice, _gridPrice);
  AUTHORED(NotificationView, _notification);

 private:
  AUTHORED(Text, _name);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(SceneObject, _resourceLineAnchor);
  AUTHORED(SceneObject, _unlockedGridLineAnchor);
  AUTHORED(Image, _headerImage);
  AUTHORED(SceneObject, _buttonEffect);
  SETTING(Ref<Sprite>, _standartHeader);
  SETTING(Ref<Sprite>, _specialHeader);
  Ref<RequirementWidget> _reqWidget;
};

// The card of a kind of furniture.
class ShopItemView final : public CatalogueCard {
 public:
  void SetModel(const ShopItemData& data);
  const std::string& Id() const { return _id; }

 private:
  void ShowCount(const ShopItemData& data, bool isCapped);
  void ShowInformation(const ShopItemData& data);

  AUTHORED(Text, _count);
  AUTHORED(Text, _countCapped);
  AUTHORED(SceneObject, _cappedIcon);
  AUTHORED(Grayscaler, _logoGrayscaler);
  AUTHORED(LevelGridTitle, _levelGridTitle);
  AUTHORED(Text, _shortDescriptionText);
  AUTHORED(InventoryGridLine, _gridInventoryLine);
  AUTHORED(Image, _backImage);
  SETTING(Ref<Sprite>, _standartCell);
  SETTING(Ref<Sprite>, _stockCell);
  std::string _id;
};

// The card of a floor, a wall, a type of window or a wall section.
class SurfaceItemView final : public CatalogueCard {
 public:
  void SetModel(const SurfaceItemData& data);
};

// The card of a wall decoration.
class WallItemView final : public CatalogueCard {
 public:
  void SetModel(const WallItemData& data);
};

}  // namespace shop_gui
