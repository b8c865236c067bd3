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
  // The road beyond the last outpost has no end. These values say how much of it is drawn as travelled, and
  // where the heroes' pin is.
  static constexpr float EndlessPathTotalSegments = 100, EndlessPathFinishedSegments = 27,
                         EndlessPathFinishedPinSegments = 5;

  Event<> onAccelerationClicked, onBankClicked, onPinClicked;

  UIMode uiMode() const override { return UIMode::ShowScreenAnimation; }
  TopBarMode uiTopBarMode() const override;
  void Close() override;

  const Ref<SceneObject>& mapRect() const { return _mapRectTransform; }
  const Ref<SceneObject>& resourceParent() const { return _resourceParent; }

  // Moves the clouds away from the open part of the map. `cloudsState`: the number of open outposts.
  Sequence PlayOpenAnimation(size_t cloudsState, Delegate<> onComplete);
  // `wayPoints` begins with the shop. Outposts after the first closed one aren't refreshed.
  void InitWaypoints(std::span<const WayPoint> wayPoints);
  void RefreshWayPoints(std::span<const WayPoint> wayPoints);
  void RefreshOutpostResources(const std::string& outpostId, const outposts::Resources& resInfo);
  std::vector<Vector3> GetOutpostRewardPositions(const std::string& outpostName) const;

  // Shows the roads from the shop and from open outposts. With `forceUpdate`, also updates visible roads.
  void ShowMapPaths(bool forceUpdate);
  // Shows how far the heroes have come on the road to this outpost. Without such a road, they are on the
  // endless one after the last outpost.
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
