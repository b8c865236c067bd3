/*
 * Keeps a sector's border, position and bubbles in step with its data. Init does all the work and
 * can be repeated: it runs again with the stored sector when the component is enabled, and reuses
 * bubbles that exist. Disabling the component deletes both bubbles, and the next Init creates
 * those that are needed.
 */
#include "gui/shop/expansion/ExtensionRegion.h"

#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/layout/ShopBuilderManager.h"
#include "gui/shop/bubbles/ExpandBubbleWidget.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "gui/widgets/timers/UpgradeTimerBubble.h"

namespace shop_gui {

std::string ExpansionTimerName(const ExtensionRegionData& area) {
  return ShopBuilderManager::TimerName(area.index);
}

// Gives -1 until Init has received a sector.
int32_t ExtensionRegion::index() const { return _areaWrapper ? _areaWrapper->index : -1; }

BubbleParameters ExtensionRegion::bubbleParameters() const {
  return {.anchorTransform = &transform(), .sceneType = {SceneType::shopScene}, .bubbleTag = bubbleTag};
}

void ExtensionRegion::Init(ExtensionRegionPtr areaWrapper) {
  // Enabled may come before the first sector is set, and then passes null.
  if (!areaWrapper) return;
  _areaWrapper = std::move(areaWrapper);
  const ExtensionRegionData& area = *_areaWrapper;
  if (_border) _border->SetActive(!area.currentRegion && area.canExpand && area.expire_time == 0);
  // A sector that is already part of the shop, or can't be added yet, has no bubbles. Its position
  // isn't updated either.
  if (area.currentRegion || !area.canExpand) return DeleteAllBubbles();
  Vector2 center = area.visual.centerPosition;
  // The plan is flat, so its y becomes the scene's z: a centre of (3, 5) moves the marker to x = 3
  // and z = 5, at its old height.
  transform().SetLocalPosition({center.x, transform().localPosition().y, center.y});

  // An expansion whose time is over still counts as under way, so its timer bubble shows the
  // completed state.
  bool isUnderWay = area.expire_time != 0 || area.expandTimeComplete;
  if (isUnderWay || !expandBubbleWidgetShow) {
    DeleteExpandBubble();
  } else if (!_expandBubbleWidget) {
    // Created only if there is none, so repeated calls of Init add neither a second bubble nor a
    // second listener.
    _expandBubbleWidget = _bubbleManager->AddNewBubble<ExpandBubbleWidget>(bubbleParameters());
    _expandBubbleWidget->onClick.Add(this, &ExtensionRegion::OnExpand);
  }
  if (isUnderWay) ShowTimer();
}

void ExtensionRegion::ShowTimer() {
  if (!_upgradeTimerWidget && updateBubbleWidgetShow) {
    BubbleParameters parameters = bubbleParameters();
    parameters.scaling = BubbleScalingParametrs::DontScale();
    _upgradeTimerWidget = _bubbleManager->AddNewBubble<UpgradeTimerBubble>(parameters);
    _upgradeTimerWidget->onOpenUpgrade.Add(this, &ExtensionRegion::OnOpenExpand);
    _upgradeTimerWidget->SetSpecificTypeUpgrade(true);
  }
  // Runs on each call, also for an existing bubble, so that it learns when the expansion is
  // complete.
  if (_upgradeTimerWidget)
    _upgradeTimerWidget->Init(TimerType::Region, ExpansionTimerName(*_areaWrapper),
                              _areaWrapper->expandTimeComplete);
}

Vector2 ExtensionRegion::GetExpandBubblePosition() const {
  return _expandBubbleWidget ? _expandBubbleWidget->rectTransform().anchoredPosition() : Vector2();
}

void ExtensionRegion::DeleteExpandBubble() {
  // The member is cleared before the bubble is deleted. A second call then does nothing, and Init
  // can create a new bubble.
  if (auto bubble = std::exchange(_expandBubbleWidget, nullptr); bubble && _bubbleManager)
    _bubbleManager->DeleteBubble(bubble, true);
}

void ExtensionRegion::DeleteAllBubbles() {
  DeleteExpandBubble();
  if (auto bubble = std::exchange(_upgradeTimerWidget, nullptr); bubble && _bubbleManager)
    _bubbleManager->DeleteBubble(bubble, true);
}

}  // namespace shop_gui
