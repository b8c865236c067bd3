#pragma once

#include "game/customisation/CustomisationItem.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class NotificationView;
class PriceText;
class SelectedTab;
}  // namespace gui

namespace customisation_gui {

// A cell of the wardrobe: something to wear, a colour, or the choice to wear nothing.
class PlayerCustomizationItemView final : public BaseScrollElement {
 public:
  Event<> onSelect;

  void Init(const CustomisationItem& item, bool isBought, bool selected);
  void InitAsEmptyItem(bool selected) { InitAsEmpty(_emptySlotPreview, selected); }
  void InitAsEmptyColor(bool selected) { InitAsEmpty(_emptyColor, selected); }
  void SetSelected(bool selected);

 private:
  void OnCreated() override;
  void InitAsEmpty(const std::string& icon, bool selected);
  void ShowPrice(bool isShown);

  AUTHORED(ButtonProxy, _selector);
  AUTHORED(Image, _background);
  AUTHORED(Image, _previewIcon);
  AUTHORED(SceneObject, _selectedCheckMark);
  AUTHORED(SceneObject, _payedStateRoot);    // shown when the item has to be paid for
  AUTHORED(SceneObject, _unpayedStateRoot);  // shown when the item is free or owned
  AUTHORED(PriceText, _price);
  AUTHORED(Image, _priceIcon);
  AUTHORED(NotificationView, _notification);
  SETTING(Ref<Sprite>, _selectedBack);
  SETTING(Ref<Sprite>, _notSelectedBack);
  // Icons for "wear nothing" and "no colour".
  SETTING(std::string, _emptySlotPreview);
  SETTING(std::string, _emptyColor);
  SETTING(Color, _emptySlotNormalColor);
  SETTING(Color, _emptySlotSelectedColor);
  bool _isEmpty = false;
};

// A tab of the wardrobe for one slot, such as hats. It has a badge while one of its items is new.
class PlayerCustomizationTypeBtnWidget final : public GUIView {
 public:
  Event<> onTypeSelected;

  CustomisationSlot type() const { return _type; }
  void Init(CustomisationSlot type);
  void Select(int selectedIndex, int order, int maxCount);

 private:
  void OnCreated() override;

  AUTHORED(Image, _image);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(SelectedTab, _selectedTab);
  OPTIONAL(NotificationView, _notification);
  CustomisationSlot _type = CustomisationSlot::None;
};

// A sub-tab of the wardrobe: either the items for a slot, or the colours for the chosen item.
class PlayerCustomizationSubTabBtnWidget final : public GUIView {
 public:
  Event<> onSubTypeSelected;

  void Select(int selectedIndex, int order, int maxCount);
  void UpdateColor(const Color& selectedColor) { ShowSwatch(_normalState, selectedColor, true); }
  void SetEmptyColor() { ShowSwatch(_emptyColor, Color::White(), true); }
  void SetDisabledState() { ShowSwatch(_disabledState, Color::White(), false); }

 private:
  void OnCreated() override;
  void ShowSwatch(const Ref<Sprite>& sprite, const Color& color, bool isInteractable);

  AUTHORED(Image, _image);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(SelectedTab, _selectedTab);
  SETTING(Ref<Sprite>, _emptyColor);
  SETTING(Ref<Sprite>, _disabledState);
  SETTING(Ref<Sprite>, _normalState);
};

}  // namespace customisation_gui
