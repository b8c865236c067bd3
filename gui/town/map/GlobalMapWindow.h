#pragma once

#include <span>

#include "engine/motion/Tween.h"
#include "gui/hud/navigation/AreaWindow.h"
#include "gui/town/map/WayPointView.h"

namespace town_gui {

class CloudsPackView;
class GlobalMapPathView;
class PinView;

// The global map: the shop, the outposts, the roads between them, and the travelling heroes.
class GlobalMapWindow final : public AreaWindow {
 public:
  static constexpr float PinOffsetZ = 200;
  // The road beyond the last outpost has no end. These values define how much of this road is drawn as
  // travelled, and where the pin for the heroes is.
  static constexpr float EndlessPathTotalSegments = 100, EndlessPathFinishedSegments = 27,
                         EndlessPathFinishedPinSegments = 5;

  Event<> onAccelerationClicked, onBankClicked, onPinClicked;

  UIMode uiMode() const override { return UIMode::ShowScreenAnimation; }
  TopBarMode uiTopBarMode() const override;
  void Close() override;

  const Ref<SceneObject>& mapRect() const { return _mapRectTransform; }
  const Ref<SceneObject>& resourceParent() const { return _resourceParent; }

  // Moves the clouds away from the open part of the map. `cloudsState` is the number of open outposts.
  Sequence PlayOpenAnimation(size_t cloudsState, Delegate<> onComplete);
  // `wayPoints` contains first the shop and then the outposts. RefreshWayPoints doesn't update the outposts
  // after the first one that is still closed.
  void InitWaypoints(std::span<const WayPoint> wayPoints);
  void RefreshWayPoints(std::span<const WayPoint> wayPoints);
  void RefreshOutpostResources(const std::string& outpostId, const outposts::Resources& resInfo);
  std::vector<Vector3> GetOutpostRewardPositions(const std::string& outpostName) const;

  // Shows the roads that start at the shop or at an open outpost. With `forceUpdate`, also updates roads that
  // are already visible.
  void ShowMapPaths(bool forceUpdate);
  // Shows how far the heroes have come on the road to this outpost. If the name is empty or there is no such
  // road, shows the heroes on the endless road that starts at the last outpost.
  void RefreshMapPath(const std::string& outpostName, int64_t finishedSegments, int64_t totalSegments);
  void SetPinAnimationActive(bool isAnimActive);
  void SetAccelerationBtnActive(bool isAnyOutpostOpened);

 private:
  NavigationAreaType area() const override { return NavigationAreaType::GlobalMap; }
  void OnCreated() override;
  void ApplySafeAreaAnchors(Vector2 anchorMin, Vector2 anchorMax) override;
  Ref<WayPointView> FindWayPoint(const std::string& outpostId) const;

  AUTHORED(SceneObject, _mapRectTransform);
  AUTHORED(RectTransform, _mapContainer);
  AUTHORED_LIST(WayPointView, _wayPointViews, 3);
  AUTHORED_LIST(GlobalMapPathView, _mapPathViews, 3);
  AUTHORED_LIST(CloudsPackView, _cloudsViews, 1);
  AUTHORED(PinView, _pinView);
  AUTHORED(SceneObject, _resourceParent);
  AUTHORED(ButtonProxy, _bankButton);
  AUTHORED(ButtonProxy, _accelerationButton);
};

}  // namespace town_gui
