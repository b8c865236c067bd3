/*
 * Shows the hazards of a room as a row of icons, each either active or covered, with a tooltip on
 * click. The row keeps its widgets between rooms: Show adds missing ones, hides spare ones and
 * gives each its hazard, and then Update asks the caller's tests for the states and counts the
 * covered hazards for the text. Update can be called alone when the team changes but the hazards
 * stay the same.
 */
#include "gui/dungeons/header/DungeonHazardWidget.h"

#include "core/container/LazyInjection.h"
#include "core/utils/StringExtensions.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/dungeons/HazardTemplate.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/core/IGUILoader.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "gui/widgets/tooltips/TooltipData.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/base/Text.h"

namespace dungeons_gui {

void DungeonHazardWidget::Created() { _button->AddClickListener(this, &DungeonHazardWidget::ShowTooltip); }

const std::string& DungeonHazardWidget::iconName() const {
  // A template without an icon of its own uses its name as the icon's name.
  return _template->client.icon.empty() ? _template->name : _template->client.icon;
}

void DungeonHazardWidget::Init(const HazardTemplate& hazard, bool active, bool animate,
                               HazardCount getCompatibleHeroCount, bool showTooltip) {
  // Only the address is kept, so the template has to outlive its use here. It is set first because
  // iconName reads it.
  _template = &hazard;
  _getCompatibleHeroCount = std::move(getCompatibleHeroCount);
  _showTooltip = showTooltip;
  GUIConstants::LoadHazardIcon(_icon, iconName());
  SetIsActiveState(active, animate);
}

void DungeonHazardWidget::SetIsActiveState(bool active, bool animate) {
  _isActiveHazard = active;
  for (const auto& part : {_activeBadge, _activeBack}) part->SetActive(active);
  for (const auto& part : {_coveredBadge, _coveredBack}) part->SetActive(!active);

  // The names are bound by position, so they have to follow the order of the fields in
  // ScaleAnimationSettings.
  const auto [normal, min, max, duration] = _scaleAnimationSettings;
  if (active || !animate) {
    // The pulse can stop at any size, so the badge is put back to its normal scale.
    _pulse.Kill();
    _coveredBadge->transform().SetLocalScale(Vector3::One() * normal);
  } else if (!_pulse) {
    // Started only if none is running, so repeated updates do not restart it. With the default
    // settings the badge shrinks from 2 to 1.5 in one second, after growing for one.
    _pulse = Sequence(this)
                 .Append(TweenScale(_coveredBadge, max, duration / 2).From(min))
                 .Append(TweenScale(_coveredBadge, min, duration / 2))
                 .SetLoops(Endless);
  }
}

void DungeonHazardWidget::SetVisualState(bool isVisible) {
  object().SetActive(isVisible);
  // A fade made with GetOpacityTween may have left the widget transparent, and it is reused for
  // other hazards.
  ResetOpacity();
}

void DungeonHazardWidget::ResetOpacity() { _group->SetAlpha(1); }

Tween DungeonHazardWidget::GetOpacityTween(float endValue, float duration) {
  return TweenAlpha(_group, endValue, duration);
}

void DungeonHazardWidget::ShowTooltip() {
  // Raised even if the tooltip is turned off, so the row can still report the click.
  onClick.Raise();
  if (!_showTooltip) return;
  TooltipRows rows{TooltipTextIconData(Localized(_template->client.title),
                                       Format(GUIConstants::DUNGEONS_HAZARD_PATH, iconName())),
                   TooltipTextData(TooltipLibrary::Gray(Localized(_template->client.description)))};
  if (_isActiveHazard) {
    // An empty function counts as 0, and the line about heroes is left out below 1.
    if (const int32_t count = _getCompatibleHeroCount ? _getCompatibleHeroCount(*_template) : 0; count >= 1)
      rows.push_back(TooltipTextData(Localized("tooltip/hazards/heroes_with_compatible_perk_count", count)));
  } else if (_template->activate != HazardTemplate::ActiveState::disable) {
    rows.push_back(TooltipTextData(Localized("tooltip/hazards/blocked_by_hero")));
  }
  Tooltip::ShowTooltip(&object(), rows);
}

void DungeonHazardsRow::Show(std::span<const HazardTemplate* const> hazards, const HazardTest& isActive,
                             const HazardTest& isAnimated, const HazardCount& getCompatibleHeroCount,
                             bool showTooltip) {
  // The row only grows. The click listener is added once, at creation, so reuse does not double
  // it.
  while (_hazards.size() < hazards.size())
    _hazards.emplace_back(LazyInjection<IGUILoader>()->LoadWidget<DungeonHazardWidget>(_hazardsRoot))
        ->onClick.Add(this, [this] { onClick.Raise(); });
  for (size_t i = 0; i < _hazards.size(); ++i) {
    _hazards[i]->SetVisualState(i < hazards.size());
    if (i >= hazards.size()) continue;
    _hazards[i]->object().SetName(hazards[i]->name);
    // Active without animation is a neutral start that also stops a pulse from an earlier room.
    // Update sets the real state below.
    _hazards[i]->Init(*hazards[i], true, false, getCompatibleHeroCount, showTooltip);
  }
  Update(isActive, isAnimated);
}

void DungeonHazardsRow::Update(const HazardTest& isActive, const HazardTest& isAnimated) {
  int32_t blocked = 0;
  for (const Ref<DungeonHazardWidget>& widget : _hazards) {
    // A hidden widget still points to its earlier hazard, which must not be tested or counted.
    if (!widget->isVisible()) continue;
    widget->SetIsActiveState(isActive(widget->template_()), isAnimated && isAnimated(widget->template_()));
    // Adds 1 for a covered hazard and 0 for an active one, so 3 hazards with 2 active give 1.
    blocked += !widget->isActiveHazard();
  }
  UpdateHazardRewards(blocked);
}

void DungeonHazardsRow::UpdateHazardRewards(int32_t blockedCount) {
  if (!_hazardRewardDescription) return;
  const std::string count = std::to_string(blockedCount);
  _hazardRewardDescription->SetText(
      blockedCount < 1 ? Localized("gui/window/dungeon/hazards/description")
                       : Localized("gui/window/dungeon/hazards/block_count",
                                   _countSize > 0 ? WrapWithSizeTag(count, _countSize) : count));
}

}  // namespace dungeons_gui
