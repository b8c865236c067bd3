/*
 * Swaps two overlapping pages of stats, either at once or with an animation. Init decides which
 * pages exist for the player, and the Select methods then give one page the selected look and the
 * other the hidden look. Both ways start by killing the running sequence, so two swaps don't move
 * the same pages together. The selected type is stored as soon as a swap begins, so a tap during
 * the animation turns back from the new page.
 */
#include "gui/heroes/stats/StatRotateController.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/stats/StatsWidget.h"
#include "libs/base/Text.h"

namespace heroes_gui {
namespace {

StatsPageType Other(StatsPageType page) {
  return page == StatsPageType::Common ? StatsPageType::Runner : StatsPageType::Common;
}

}  // namespace

void StatsPageWidget::SetState(const PageAnimationState& state) {
  // Taps on stats are accepted on the selected page only, so the faded page can't open tooltips.
  _statView->SetButtonsActivity(state.pageState == PageState::Selected);
  rectTransform().SetAnchoredPosition(state.anchoredPosition);
  _canvasGroup->SetAlpha(state.alpha);
  _statView->SetScale(state.scale);
  _statView->SetShadowAlpha(state.shadowAlpha);
}

// The buttons switch as soon as this is called, not when the sequence plays. The movement, fade,
// scale and shadow then run side by side for animDuration.
Sequence StatsPageWidget::AnimateSequence(const PageAnimationState& state) {
  _statView->SetButtonsActivity(state.pageState == PageState::Selected);
  const float seconds = state.animDuration;
  return Sequence(this)
      .Append(TweenAnchored(&rectTransform(), state.anchoredPosition, seconds).SetEase(state.moveCurve))
      .Join(TweenAlpha(_canvasGroup, state.alpha, seconds).SetEase(state.alphaCurve))
      .Join(_statView->ItemsScaleAnimation(state.scale, seconds))
      .Join(_statView->ItemsShadowAnimation(state.shadowAlpha, seconds, state.shadowCurve));
}

// ---- StatRotateController

void StatRotateController::Created() { _rotateButton->AddClickListener(this, &StatRotateController::Rotate); }

void StatRotateController::Rotate() { SelectAnimated(Other(_selectedPageType)); }

StatsPageWidget& StatRotateController::PageOf(StatsPageType type) const {
  for (const StatsPageInfo& page : _statWidgetsInfoList)
    if (page.type == type) return *page.widget;
  throw ArgumentError(Format("There is no page {0}", type), "type");
}

void StatRotateController::Init(StatsPageType pagesTypes) {
  int shown = 0;
  for (const auto& [type, widget] : _statWidgetsInfoList) {
    // The types are bit flags: Common | Runner is 3, and 3 & 2 == 2 keeps the Runner page. With
    // Common alone, 1 & 2 is 0 and that page is switched off.
    const bool isThere = (pagesTypes & type) == type;
    widget->SetVisibility(isThere);
    widget->rectTransform().SetAnchoredPosition({});
    shown += isThere;
  }
  SetShown(_rotateButton, shown > 1);
}

void StatRotateController::ShowPages(bool hasRunner, bool isInRunGame) {
  using enum StatsPageType;
  // Init comes first because it resets the positions of the pages, which SelectNonAnimated then
  // sets from the two states.
  Init(hasRunner ? Common | Runner : Common);
  SelectNonAnimated(hasRunner && isInRunGame ? Runner : Common);
}

void StatRotateController::SelectNonAnimated(StatsPageType pageType) {
  _sequence.Kill();
  _selectedPageType = pageType;
  // Both pages must be in the list, even if Init has switched one off, because PageOf throws for a
  // missing type.
  PageOf(Other(pageType)).SetState(_hiddenState);
  PageOf(pageType).SetState(_selectedState);
  PageOf(pageType).object().SetAsLastSibling();
}

void StatRotateController::SelectAnimated(StatsPageType pageType) {
  _sequence.Kill();
  // The exchange hands back the old page to hide while it stores the new one. The new page comes
  // to the front partway through: with the default 0.3 seconds and fraction 0.5, that is after
  // 0.15 seconds.
  _sequence = Sequence(this)
                  .Append(PageOf(std::exchange(_selectedPageType, pageType)).AnimateSequence(_hiddenState))
                  .Join(PageOf(pageType).AnimateSequence(_selectedState))
                  .Insert(_selectedState.animDuration * _setLastSiblingTimeParam,
                          [this, pageType] { PageOf(pageType).object().SetAsLastSibling(); });
}

}  // namespace heroes_gui
