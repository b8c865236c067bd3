#pragma once

#include "game/outposts/OutpostState.h"
#include "gui/core/GUIView.h"
#include "gui/outposts/header/OutpostHeaderParamWidget.h"

namespace gui {
class PriceText;
}

namespace outposts_gui {

// The header below the top bar in an outpost. It shows the prestige and how fast each resource is produced.
// If a piece of furniture is selected, it also shows the piece's name and what the piece adds.
class OutpostHeaderWidget final : public GUIView {
 public:
  Event<> onBlockedClick;  // a tap on a resource while production has stopped

  void Init(const OutpostState& outpostState);
  void RefreshPrestige(int32_t prestige, bool animated);
  void RefreshResource(const Resources& resourceInfos, bool working, bool animated);

  void ShowItemInfo(const shop::MapItemWrapperPtr& mapItem, ShowBonusMode mode, bool isOldItem);
  void HideItemInfo();
  void HideItemInfoInstantly();
  void OnUpdateMapItem(const shop::MapItemWrapperPtr& mapItem);
  void ClearAnimation() { _showShopItemInfoSeq.Kill(); }

 private:
  static constexpr float EndTitlePositionDecor = -180, EndTitlePositionCounter = -114;

  void OnCreated() override;
  void InitResourceWidgets(const Resources& resourceInfos, bool working);
  void OnResourceClick();
  void ShowPrestigeTooltip();
  void InitTitle(const shop::MapItemWrapper& item, bool isOldItem);
  void SlideTitle(float to);
  void HideTitle();
  // Both functions replace the running animation.
  void ShowBonuses(int32_t prestige, ShowBonusMode mode);
  void HideBonuses();

  AUTHORED(OutpostHeaderParamWidget, _prestigeWidget);
  AUTHORED_LIST(OutpostHeaderParamWidget, _resourceGrowthWidgets, 3);
  AUTHORED(SceneObject, _tooltipTarget);
  AUTHORED(RectTransform, _titleRoot);
  AUTHORED(Text, _title);
  AUTHORED(Text, _level);
  AUTHORED(SceneObject, _price);
  AUTHORED(Image, _priceIcon);
  AUTHORED(PriceText, _priceName);
  SETTING(float, _titleAnimDuration, 0.5f);
  SETTING(Ease, _titleAnimCurve, Ease::outCubic);

  const OutpostState* _outpost = nullptr;
  OrderedMap<std::string, Ref<OutpostHeaderParamWidget>> _resWidgets;
  shop::MapItemWrapperPtr _lastItem;
  bool _isStandingDecor = false;  // `_lastItem` is decor that the outpost has already
  Sequence _showShopItemInfoSeq;
  bool _isWorking = false;
};

}  // namespace outposts_gui
