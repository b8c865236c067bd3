#pragma once

#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace data {
struct PriceContainer;
}
namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace gui {

class TextFitContainer;

// An icon, a name and a value: an amount, a stat or a duration. `isPool`: the panel is in a row of a list. In
// templates it is `resourcePanel`, `resourceRow` or `resourceAmount`.
class ResourcePanel : public UIElement {
 public:
  static constexpr std::string_view GeneralLocName = "gui/general/info/{0}";

  // ---- icon, name and value together
  void SetResource(const std::string& ident, std::string_view value, bool isPool = false);
  // Does nothing if the price's type isn't RewardType::resource.
  void SetReward(const PriceContainer& price, bool isPool = false);
  // The panel's tooltip, if any, then explains the stat.
  void SetStatProperty(const std::string& iconName, std::string name, std::string_view value);
  // The key of the name's text is "gui/general/info/" + `id`. `spriteID` is the name of a resource's icon.
  void SetProperty(std::string_view id, const std::string& spriteID, std::string_view value,
                   bool useSmallIcon, bool isPool = false);
  void SetPrestige(std::string_view value, bool isPool = false) {
    SetProperty("prestige", "prestige", value, false, isPool);
  }
  void SetSize(std::string_view value, std::string_view sizeType, bool isPool = false) {
    SetProperty(sizeType, "size", value, _useSmallIcons, isPool);
  }
  void SetEnergy(std::string_view value, std::string_view energyType, bool isPool = false) {
    SetProperty(energyType, "energy", value, _useSmallIcons, isPool);
  }
  void SetCapacity(std::string_view value, bool isPool = false) {
    SetProperty("capacity", "inventory", value, false, isPool);
  }
  void SetCustomerAddCount(std::string_view value, bool isPool = false) {
    SetProperty("customers_add_count", "customers_add_count", value, false, isPool);
  }
  void SetTimer(double duration, bool isPool = false);

  // ---- single parts
  // Sets the name and value, but not the icon. The name's text key is "gui/general/info/" + `name`.
  void SetBaseProperty(std::string_view name, std::string_view value);
  void SetPropertyValue(std::string_view value);
  void SetPropertyValueDirect(std::string_view value);  // also calls UpdateSize
  void SetPropertyName(std::string name);
  void SetPropertyIcon(const std::string& fullPath);
  void SetSmallIconUsage(bool useSmallIcons) { _useSmallIcons = useSmallIcons; }

  // ---- the panel's size
  void UpdateSize();
  void UpdateInfoSize();
  const Ref<RectTransform>& infoRect() const { return _infoRect; }

 protected:
  void Created() override;

 private:
  void LoadIcon(const std::string& name, bool useSmallIcon, bool isPool);
  void ShowTooltip();

  AUTHORED(Image, _icon);
  OPTIONAL(Text, _propertyName);
  AUTHORED(Text, _propertyValue);
  SETTING(bool, _useSmallIcons, false);
  SETTING(std::string, _tooltipTitle);   // a text key
  SETTING(std::string, _tooltipString);  // a text key
  SETTING(std::string, _tooltipSprite);  // an icon's address
  OPTIONAL(Button, _tooltipButton);
  OPTIONAL(TextFitContainer, _textFitContainer);
  OPTIONAL(RectTransform, _numeric);
  OPTIONAL(RectTransform, _infoRect);
};

// Shows a size, such as that of furniture. Its picture goes into SizeViewParent.
class SizeResourcePanel final : public ResourcePanel {
 public:
  const Ref<SceneObject>& SizeViewParent() const { return _sizeViewParent; }

 private:
  AUTHORED(SceneObject, _sizeViewParent);
};

// A value before and after a change. In templates it is `resourceChange`.
class ResourceChangePanel final : public UIElement {
 public:
  AUTHORED(ResourcePanel, resourcePanel);

  void SetFromText(std::string text);
  void SetTxtActive(bool isActive);

 private:
  AUTHORED(Text, _from);
};

}  // namespace gui
