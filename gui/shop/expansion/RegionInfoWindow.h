#pragma once

#include "gui/shop/design/DesignWindows.h"

namespace engine {
class Sprite;
}
namespace gui {
class BuyButton;
class ResourceChangePanel;
class ResourcePanel;
}  // namespace gui
namespace shop {
struct ExtensionRegionData;
}

namespace shop_gui {

// A sector on a small plan of the shop.
class ExpandPointState final : public UIElement {
 public:
  enum class State { free, owned, offered };
  void Init(State state);

 private:
  AUTHORED(Image, _logo);
  SETTING(std::vector<Ref<Sprite>>, _spriteStates);
};

// Offers a sector. For coins the player has to wait, for gems he gets it at once. Both buttons close the
// window.
class RegionInfoWindow final : public GUIDialog {
 public:
  Event<> onExpandSoft, onExpandHard;

  UIMode uiMode() const override { return UIMode::CameraLock | UIMode::Expand; }
  TopBarMode uiTopBarMode() const override { return DesignTopBar; }
  void Init(const ExtensionRegionData& data, Vector2 expandBubblePos);

 private:
  void OnCreated() override;

  AUTHORED(ResourceChangePanel, _resourceChangePanel);
  AUTHORED(ResourcePanel, _timePanel);
  AUTHORED_LIST(ExpandPointState, _points, 6);  // one for each sector
  AUTHORED(BuyButton, _expandSoft);
  AUTHORED(BuyButton, _expandHard);
  AUTHORED(RectTransform, _bubbleRoot);  // marks the sector in the scene
};

}  // namespace shop_gui
