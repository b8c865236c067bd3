#pragma once

#include "engine/ui/UIElement.h"
#include "game/outposts/OutpostState.h"
#include "gui/town/TownForward.h"
#include "libs/base/Delegate.h"

namespace outposts_gui {
class ResourceGrowWidget;
}

namespace town_gui {

ENUM(WayPointType, int32_t, Shop = 0, Outpost)

struct WayPoint {
  WayPointType wayPointType = WayPointType::Shop;
  Delegate<> onClick, onResourcesClick;
  std::string name;                                      // in the player's language
  const outposts::OutpostState* outpostState = nullptr;  // null for the shop
};

// A place on the global map: the shop, or an outpost with the resources that it has gathered.
class WayPointView final : public UIElement {
 public:
  void Init(const WayPoint& wayPoint);
  void ShowAndRefresh(const WayPoint& wayPoint);
  void Refresh(const WayPoint& wayPoint);
  void RefreshResources(const outposts::Resources& resInfo);
  void Hide();

  bool isShowed() const { return _isShowed; }
  bool isOpened() const { return isShop() || (_wayPoint.outpostState && _wayPoint.outpostState->isOpened); }
  std::string outpostId() const;  // "Shop" for the shop; empty before Init
  std::vector<Vector3> rewardPositions() const;

 private:
  void Created() override;
  bool isShop() const { return _isInitiated && _wayPoint.wayPointType == WayPointType::Shop; }

  AUTHORED(Image, _icon);
  AUTHORED(Text, _name);
  AUTHORED(outposts_gui::ResourceGrowWidget, _widget);
  AUTHORED(ButtonProxy, _wayPointButton);
  AUTHORED(SceneObject, _bubbleRoot);  // drawn above the clouds
  AUTHORED(GUIAnimationSetter, _widgetShowAnim);
  WayPoint _wayPoint;
  bool _isInitiated = false, _isShowed = false;
};

}  // namespace town_gui
