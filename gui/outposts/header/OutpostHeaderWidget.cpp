#include "gui/outposts/header/OutpostHeaderWidget.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/controls/Switching.h"
#include "gui/outposts/header/OutpostResourceViewHelper.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace outposts_gui {

using Self = OutpostHeaderWidget;

void Self::OnCreated() { _prestigeWidget->buttonClicked.Add(this, &Self::ShowPrestigeTooltip); }

void Self::OnResourceClick() { _isWorking ? ShowPrestigeTooltip() : onBlockedClick.Raise(); }

void Self::ShowPrestigeTooltip() {
  if (_outpost) TooltipLibrary::ShowOutpostPrestige(_tooltipTarget, _outpost->prestige);
}

// ---- the outpost

void Self::Init(const OutpostState& outpostState) {
  _outpost = &outpostState;
  _prestigeWidget->SetResourceIcon("prestige");
  InitResourceWidgets(outpostState.resources, outpostState.isWorked);
  RefreshPrestige(outpostState.prestige, false);
  HideItemInfoInstantly();
}

void Self::InitResourceWidgets(const Resources& resourceInfos, bool working) {
  _resWidgets.Clear();
  MakeAsMany(_resourceGrowthWidgets, resourceInfos.size());
  for (size_t i = 0; i < _resourceGrowthWidgets.size(); ++i) {
    const Ref<OutpostHeaderParamWidget>& widget = _resourceGrowthWidgets[i];
    widget->object().SetActive(i < resourceInfos.size());
    if (i >= resourceInfos.size()) continue;
    const std::string& name = resourceInfos.begin()[i].key;
    widget->buttonClicked.Add(this, &Self::OnResourceClick);
    widget->SetResourceIcon(name);
    _resWidgets.Set(name, widget);
  }
  RefreshResource(resourceInfos, working, !working);
}

void Self::RefreshPrestige(int32_t prestige, bool animated) {
  _prestigeWidget->SetValue(std::to_string(prestige), prestige, true, animated);
}

void Self::RefreshResource(const Resources& resourceInfos, bool working, bool animated) {
  _isWorking = working;
  for (const auto& [name, widget] : _resWidgets) {
    const double speed = working ? resourceInfos.At(name).speed : 0;
    widget->SetValue(
        OutpostResourceViewHelper::CreateResourceSpeedStringColored(_outpost->template_, name, speed), speed,
        working, animated);
  }
}

// ---- a piece

void Self::ShowItemInfo(const shop::MapItemWrapperPtr& mapItem, ShowBonusMode mode) {
  if (!_outpost || mapItem == _lastItem) return;
  _lastItem = mapItem;
  mapItem->template_().type == ShopItemType::decor ? ShowBonuses(mapItem->currentLvlTemplate().prestige, mode)
                                                   : HideBonuses();
}

void Self::ShowBonuses(int32_t prestige, ShowBonusMode mode) {
  ClearAnimation();
  _showShopItemInfoSeq = Sequence(this).Append(
      _prestigeWidget->GetShowBonusAnimation(std::to_string(prestige), mode, _bonusAnimDuration));
  for (const auto& [name, widget] : _resWidgets) {
    const ResSpeedData& speed = _outpost->template_.resources.At(name);
    const double gain =
        speed.SpeedAt(double(_outpost->prestige) + prestige) - speed.SpeedAt(_outpost->prestige);
    _showShopItemInfoSeq.Join(widget->GetShowBonusAnimation(
        OutpostResourceViewHelper::CreateResourceSpeedString(_outpost->template_, name, gain), mode,
        _bonusAnimDuration));
  }
}

void Self::HideBonuses() {
  ClearAnimation();
  _showShopItemInfoSeq = Sequence(this).Append(_prestigeWidget->GetHideBonusAnimation(_bonusAnimDuration));
  for (const auto& [name, widget] : _resWidgets)
    _showShopItemInfoSeq.Join(widget->GetHideBonusAnimation(_bonusAnimDuration));
}

void Self::HideItemInfo() {
  HideBonuses();
  _lastItem = nullptr;
}

void Self::HideItemInfoInstantly() {
  ClearAnimation();
  _lastItem = nullptr;
  _prestigeWidget->HideBonus();
  for (const auto& [name, widget] : _resWidgets) widget->HideBonus();
}

}  // namespace outposts_gui
