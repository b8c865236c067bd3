#pragma once

#include <memory>

#include "gui/craft/common/ProductLook.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace craft {
class BlueprintItem;
}
namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class NotificationView;
}  // namespace gui

namespace craft_gui {

// The data that a blueprint's card shows.
struct BlueprintItemData {
  explicit BlueprintItemData(std::shared_ptr<BlueprintItem> blueprint);

  std::shared_ptr<BlueprintItem> blueprintItem;
  ProductLook product;
  int32_t grade = 0;
};

// The base of all cards of blueprints. Shows the product's picture, name, tier and subtype.
class BlueprintItemBaseView : public BaseScrollElement {
 public:
  Event<> onSelectionButtonClicked, onSelectionInfoButtonClicked, onToggleClick;

  void Init(const BlueprintItemData& data);
  // Null until Init, and after OnDispose.
  const std::shared_ptr<BlueprintItem>& blueprint() const { return _blueprint; }
  bool NotificationVisibility() const;
  Transform& ClickButtonTransform() const;

  void OnDispose() override;

 protected:
  void OnCreated() override;
  virtual void CustomInit(const BlueprintItemData& data) {}

  AUTHORED(Image, _preview);
  OPTIONAL(ButtonProxy, _clickButton);
  OPTIONAL(NotificationView, _notificationView);

 private:
  AUTHORED(Text, _name);
  AUTHORED(Text, _itemTier);
  AUTHORED(Image, _subTypeImage);

  std::shared_ptr<BlueprintItem> _blueprint;
};

}  // namespace craft_gui
