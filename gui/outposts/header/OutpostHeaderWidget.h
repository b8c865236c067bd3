#pragma once

#include "game/outposts/OutpostState.h"
#include "gui/core/GUIView.h"
#include "gui/outposts/header/OutpostHeaderParamWidget.h"

namespace outposts_gui {

// Below the top bar in an outpost: its prestige, and how fast it makes each resource. For the piece that the
// player looks at it adds what that brings.
class OutpostHeaderWidget final : public GUIView {
 public:
  Event<> onBlockedClick;  // on a speed, while it stands still

  void Init(const OutpostState& outpostState);
  void RefreshPrestige(int32_t prestige, bool animated);
  void RefreshResource(const Resources& resourceInfos, bool working, bool animated);

  void ShowItemInfo(const shop::MapItemWrapperPtr& mapItem, ShowBonusMode mode);
  void HideItemInfo();
  void HideItemInfoInstantly();
  void ClearAnimation() { _showShopItemInfoSeq.Kill(); }

 private:
  void OnCreated() override;
  void InitResourceWidgets(const Resources& resourceInfos, bool working);
  void OnResourceClick();
  void ShowPrestigeTooltip();
  // Both begin the sequence anew.
  void ShowBonuses(int32_t prestige, ShowBonusMode mode);
  void HideBonuses();

  AUTHORED(OutpostHeaderParamWidget, _prestigeWidget);
  AUTHORED_LIST(OutpostHeaderParamWidget, _resourceGrowthWidgets, 3);
  AUTHORED(SceneObject, _tooltipTarget);
  SETTING(float, _bonusAnimDuration, 0.5f);

  const OutpostState* _outpost = nullptr;
  OrderedMap<std::string, Ref<OutpostHeaderParamWidget>> _resWidgets;
  shop::MapItemWrapperPtr _lastItem;
  Sequence _showShopItemInfoSeq;
  bool _isWorking = false;
};

}  // namespace outposts_gui
