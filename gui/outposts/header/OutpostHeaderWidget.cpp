/*
 * Shows the outpost's prestige and production speeds, and the title, level, price and bonuses of a
 * selected piece. Init has to come first, since it stores the outpost and maps each resource name
 * to its widget, and the other methods rely on both. The bonuses and the title move in one shared
 * sequence, _showShopItemInfoSeq. ShowBonuses and HideBonuses start it afresh, and SlideTitle then
 * joins it. The selection is kept in _lastItem until HideTitle clears it.
 */
#include "gui/outposts/header/OutpostHeaderWidget.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/PriceText.h"
#include "gui/localisation/Texts.h"
#include "gui/outposts/header/OutpostResourceViewHelper.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace outposts_gui {

void OutpostHeaderWidget::OnCreated() {
  _prestigeWidget->buttonClicked.Add(this, &OutpostHeaderWidget::ShowPrestigeTooltip);
}

void OutpostHeaderWidget::OnResourceClick() {
  // While production runs, a tap on a resource explains the prestige, because the speeds depend on
  // it.
  if (_isWorking)
    ShowPrestigeTooltip();
  else
    onBlockedClick.Raise();
}

void OutpostHeaderWidget::ShowPrestigeTooltip() {
  if (_outpost) TooltipLibrary::ShowOutpostPrestige(_tooltipTarget, _outpost->prestige);
}

// ---- the outpost's prestige and resources

void OutpostHeaderWidget::Init(const OutpostState& outpostState) {
  // Only the address is kept, so the state must outlive its use here. It is set before the
  // resource widgets are filled, because RefreshResource reads the template through it.
  _outpost = &outpostState;
  _prestigeWidget->SetResourceIcon("prestige");
  InitResourceWidgets(outpostState.resources, outpostState.isWorked);
  RefreshPrestige(outpostState.prestige, false);
  HideItemInfoInstantly();
}

void OutpostHeaderWidget::InitResourceWidgets(const Resources& resourceInfos, bool working) {
  _resWidgets.Clear();
  MakeAsMany(_resourceGrowthWidgets, resourceInfos.size());
  for (size_t i = 0; i < _resourceGrowthWidgets.size(); ++i) {
    const Ref<OutpostHeaderParamWidget>& widget = _resourceGrowthWidgets[i];
    widget->object().SetActive(i < resourceInfos.size());
    if (i >= resourceInfos.size()) continue;
    const std::string& name = resourceInfos.begin()[i].key;
    widget->buttonClicked.Add(this, &OutpostHeaderWidget::OnResourceClick);
    widget->SetResourceIcon(name);
    _resWidgets.Set(name, widget);
  }
  // Speeds of a working outpost appear without a flash. If production is stopped, animation is
  // requested, as the blink has to start at once.
  RefreshResource(resourceInfos, working, !working);
}

void OutpostHeaderWidget::RefreshPrestige(int32_t prestige, bool animated) {
  _prestigeWidget->SetValue(std::to_string(prestige), prestige, true, animated);
  // An upgrade gives the selected piece of furniture a new bonus.
  if (_lastItem && _isStandingDecor) {
    ShowBonuses(_lastItem->currentLvlTemplate().prestige, ShowBonusMode::Bonus);
    // ShowBonuses has just killed the sequence in which the title may still have been sliding, so
    // the slide is added again.
    SlideTitle(EndTitlePositionDecor);
  }
}

void OutpostHeaderWidget::RefreshResource(const Resources& resourceInfos, bool working, bool animated) {
  _isWorking = working;
  for (const auto& [name, widget] : _resWidgets) {
    // Stopped production shows 0, whatever speed the state holds. The lookup is by name, so the
    // resources must include each one that Init was given.
    const double speed = working ? resourceInfos.At(name).speed : 0;
    widget->SetValue(
        OutpostResourceViewHelper::CreateResourceSpeedStringColored(_outpost->template_, name, speed), speed,
        working, animated);
  }
}

// ---- the selected piece of furniture

void OutpostHeaderWidget::ShowItemInfo(const shop::MapItemWrapperPtr& mapItem, ShowBonusMode mode,
                                       bool isOldItem) {
  // A repeated call for the selected piece would restart the animation, so it ends here. After the
  // piece has been hidden, _lastItem is null and the same piece can be shown again.
  if (!_outpost || mapItem == _lastItem) return;
  _lastItem = mapItem;
  InitTitle(*mapItem, isOldItem);

  const bool isDecor = mapItem->template_().type == ShopItemType::decor;
  // Decor that is only being tried out doesn't count. Otherwise RefreshPrestige would replace its
  // bonus with one that has no plus sign.
  _isStandingDecor = isDecor && mode == ShowBonusMode::Bonus;
  if (isDecor)
    ShowBonuses(mapItem->currentLvlTemplate().prestige, mode);
  else
    HideBonuses();
  _titleRoot->object().SetActive(true);
  // Bonuses make the boxes taller, 154 instead of 90, so the title of decor ends at -180 and not
  // at -114.
  SlideTitle(isDecor ? EndTitlePositionDecor : EndTitlePositionCounter);
}

void OutpostHeaderWidget::SlideTitle(float to) {
  _showShopItemInfoSeq.Join(TweenAnchored(_titleRoot, Axis::y, to, _titleAnimDuration))
      .SetEase(_titleAnimCurve);
}

void OutpostHeaderWidget::InitTitle(const shop::MapItemWrapper& item, bool isOldItem) {
  const ShopItemType type = item.template_().type;
  _title->SetText(Localized(item.template_().client.title));
  _level->SetText(std::to_string(item.currentLvl()));
  // This depends on the order of ShopItemType: the types before decor show a level, while decor
  // and those after it don't, except for the counter.
  _level->object().SetActive(type < ShopItemType::decor || type == ShopItemType::outpost_counter);

  const PriceContainer* price = isOldItem ? nullptr : FirstPrice(item.price);
  // A null pointer hides the price area, whose name and icon then keep their old content until the
  // next price is shown.
  _price->SetActive(price);
  if (!price) return;
  _priceName->Init(*price);
  GUIConstants::LoadResourceSprite(_priceIcon, price->item);
}

void OutpostHeaderWidget::ShowBonuses(int32_t prestige, ShowBonusMode mode) {
  ClearAnimation();
  _showShopItemInfoSeq = Sequence(this).Append(
      _prestigeWidget->GetShowBonusAnimation(std::to_string(prestige), mode, _titleAnimDuration));
  for (const auto& [name, widget] : _resWidgets) {
    const ResSpeedData& speed = _outpost->template_.resources.At(name);
    // The gain is the difference between two speeds, because speed needn't grow evenly with
    // prestige. If SpeedAt gives 10 at 100 and 12 at 120, a piece with a prestige of 20 gains 2.
    // The sum is made in double, so it can't overflow as a sum of int32_t could.
    const double gain =
        speed.SpeedAt(double(_outpost->prestige) + prestige) - speed.SpeedAt(_outpost->prestige);
    _showShopItemInfoSeq.Join(widget->GetShowBonusAnimation(
        OutpostResourceViewHelper::CreateResourceSpeedString(_outpost->template_, name, gain), mode,
        _titleAnimDuration));
  }
}

void OutpostHeaderWidget::HideBonuses() {
  ClearAnimation();
  _showShopItemInfoSeq = Sequence(this).Append(_prestigeWidget->GetHideBonusAnimation(_titleAnimDuration));
  for (const auto& [name, widget] : _resWidgets)
    _showShopItemInfoSeq.Join(widget->GetHideBonusAnimation(_titleAnimDuration));
}

void OutpostHeaderWidget::HideItemInfo() {
  // The boxes shrink with an animation, while the title disappears at once.
  HideBonuses();
  HideTitle();
}

void OutpostHeaderWidget::HideItemInfoInstantly() {
  // A sequence that was still running would go on changing the heights set below.
  ClearAnimation();
  HideTitle();
  _prestigeWidget->HideBonus();
  for (const auto& [name, widget] : _resWidgets) widget->HideBonus();
}

void OutpostHeaderWidget::HideTitle() {
  _lastItem = nullptr;
  _titleRoot->object().SetActive(false);
  // The next title starts from here: decor slides from -114 to -180, while the counter is already
  // in place.
  _titleRoot->SetAnchoredPosition({_titleRoot->anchoredPosition().x, EndTitlePositionCounter});
}

void OutpostHeaderWidget::OnUpdateMapItem(const shop::MapItemWrapperPtr& mapItem) {
  // Pieces are compared by ident, so a different wrapper of the selected piece also updates the
  // level.
  if (_lastItem && _lastItem->ident() == mapItem->ident())
    _level->SetText(std::to_string(mapItem->currentLvl()));
}

}  // namespace outposts_gui
