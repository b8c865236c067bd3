/*
 * Declares a popup that is filled by Init and switched on or off by Show, with the two steps
 * independent of each other.
 */
#pragma once

#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

namespace inventory_gui {

// A short description of a reagent, inside another window.
class ResourceInfoPopup final : public UIElement {
 public:
  void Init(const std::string& itemId, int32_t quantity);
  // Hides the object without destroying it, so the popup can be shown again.
  void Show(bool isShow) { object().SetActive(isShow); }

 private:
  void Created() override;

  AUTHORED(Image, _icon);
  AUTHORED(Text, _name);
  AUTHORED(Text, _shortDescription);
  AUTHORED(Text, _description);
  AUTHORED(Text, _quantity);
  AUTHORED(ButtonProxy, _close);
};

}  // namespace inventory_gui
