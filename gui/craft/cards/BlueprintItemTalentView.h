#pragma once

#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

namespace craft_gui {

// The card for the talents of one subtype of products. Shows how many of their levels the player has.
class BlueprintItemTalentView final : public BaseScrollElement {
 public:
  Event<> onClick;

  void Init(const std::string& subtype);
  const std::string& subtype() const { return _subtype; }
  Transform& clickButtonTransform() const;

 private:
  void OnCreated() override;
  void OnClearResources() override { _upgrades = {}; }
  void RefreshData();

  AUTHORED(Image, _icon);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(Text, _progress);
  SETTING(int32_t, _bigProgressTextsize, 48);

  std::string _subtype;
  Subscription _upgrades;
};

}  // namespace craft_gui
