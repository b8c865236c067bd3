/*
 * Shows one place on the map and the resources that wait there. Init copies the way point and
 * comes first; ShowAndRefresh then marks the view as shown and moves the resource widget to the
 * bubble root. Until that has happened, Refresh and RefreshResources return without a change.
 * Whether the place is open is read through the stored OutpostState pointer each time, so changes
 * to that state show up without another Init.
 */
#include "gui/town/map/WayPointView.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/outposts/ResourceGrowWidget.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace town_gui {

void WayPointView::Created() {
  // Looks up the delegate at the time of the click, so a later Init changes the action without a
  // new listener.
  _wayPointButton->AddClickListener(this, [this] { _wayPoint.onClick(); });
}

void WayPointView::Init(const WayPoint& wayPoint) {
  if (!wayPoint.name.empty()) _name->SetText(wayPoint.name);
  _wayPoint = wayPoint;
  if (const outposts::OutpostState* outpost = wayPoint.outpostState) {
    _widget->Init(outpost->resources, wayPoint.onResourcesClick);
    GUIConstants::LoadOutpostSprite(_icon, outpost->name);
  } else {
    _widget->object().SetActive(false);
  }
  // Must come before isOpened() below: isShop() is false until then, and the shop's name would be
  // hidden.
  _isInitiated = true;
  // Hides the names of closed outposts here, because Refresh isn't called for all of them.
  _name->object().SetActive(isOpened());
}

void WayPointView::ShowAndRefresh(const WayPoint& wayPoint) {
  _isShowed = true;
  _widget->object().SetParent(_bubbleRoot);
  Refresh(wayPoint);
}

void WayPointView::Refresh(const WayPoint& wayPoint) {
  // The shop has no outpost state, so it stops here and keeps what Init set.
  if (!wayPoint.outpostState || !_isShowed || !_isInitiated) return;
  _name->object().SetActive(isOpened());
  RefreshResources(wayPoint.outpostState->resources);
}

void WayPointView::RefreshResources(const outposts::Resources& resInfo) {
  if (!_isShowed) return;
  bool hasAny = false;
  for (const auto& [key, info] : resInfo) hasAny |= isOpened() && int64_t(info.amount) != 0;
  // Read before SetActive, so that the animation starts when the widget appears and not at each
  // update.
  bool wasShown = _widget->object().isActiveInHierarchy();
  _widget->object().SetActive(hasAny);
  if (!hasAny) return;
  _widget->Refresh(resInfo);
  if (!wasShown) _widgetShowAnim->Init();
}

void WayPointView::Hide() { object().SetActive(false); }

std::string WayPointView::outpostId() const {
  return isShop() ? NameOf(WayPointType::Shop) : _wayPoint.outpostState ? _wayPoint.outpostState->name : "";
}

std::vector<Vector3> WayPointView::rewardPositions() const {
  std::vector<Vector3> positions;
  for (const Ref<Transform>& anchor : _widget->rewardAnchors) positions.push_back(anchor->position());
  return positions;
}

}  // namespace town_gui
