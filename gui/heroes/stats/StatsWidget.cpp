/*
 * Shows a character's stats on a page and provides the scale, shadow and button changes used when
 * pages are swapped. A presenter collects the stats to show, and the view chooses between its
 * one-column and two-column sets of views according to the height it has. Look changes go to both
 * sets, so the choice made by Show doesn't affect them. The current scale and shadow are
 * remembered as starting points for the animations.
 */
#include "gui/heroes/stats/StatsWidget.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "game/economy/values/StatsHelper.h"
#include "game/heroes/Character.h"
#include "game/rungame/RunGameHelpers.h"
#include "gui/controls/ButtonProxy.h"
#include "libs/base/Numbers.h"

namespace heroes_gui {

void StatsWidgetView::Show(std::span<const CharacterStatData> data) {
  // There is no gap after the last cell, hence the subtraction: 5 stats need 171 * 5 - 12 = 843. A
  // page 800 high then uses two columns. No stats give -12, which selects one column.
  _activeHeight = (CellSize.y + Spacing.y) * float(data.size()) - Spacing.y;
  bool twoLines = rectTransform().height() < _activeHeight;
  // The group hides just the views it is given, so the set that isn't used has to be hidden here.
  for (const auto& view : twoLines ? _oneLineStats : _twoLineStats) view->SetVisible(false);
  _statsGroupView.SetViews(twoLines ? _twoLineStats : _oneLineStats);
  _statsGroupView.Show(data, false);
}

std::vector<Ref<CharacterStatView>> StatsWidgetView::allViews() const {
  std::vector<Ref<CharacterStatView>> all = _oneLineStats;
  all.insert(all.end(), _twoLineStats.begin(), _twoLineStats.end());
  return all;
}

void StatsWidgetView::SetScale(float t) {
  _scale = t;
  for (const auto& view : allViews()) view->transform().SetLocalScale(Vector3::One() * t);
}

void StatsWidgetView::SetShadowAlpha(float t) {
  _shadowAlpha = t;
  for (const auto& view : allViews()) view->shadow()->SetColor(Color::Black().WithAlpha(t));
}

void StatsWidgetView::SetButtonsActivity(bool active) {
  for (const auto& view : allViews()) view->button()->SetInteractive(active);
}

Tween StatsWidgetView::ItemsScaleAnimation(float targetScale, float duration) {
  // Starts from the stored scale, which SetScale updates on each step, so a swap that interrupts
  // another continues from the size reached.
  return TweenValue(this, _scale, targetScale, duration, [this](float t) { SetScale(t); });
}

Tween StatsWidgetView::ItemsShadowAnimation(float targetAlpha, float duration, const Easing& curve) {
  return TweenValue(this, _shadowAlpha, targetAlpha, duration, [this](float t) { SetShadowAlpha(t); })
      .SetEase(curve);
}

// ---- presenters

void StatsWidgetPresenter::Show(const CharacterPtr& character) {
  const Stats main = character->mainStat();
  // The main stat is listed even at 0; the other stats are dropped at 0.
  std::vector<CharacterStatData> data{{main, character->GetStatValue(main)}};
  for (Stats stat : economy::StatsHelper::GetAllStats())
    if (int32_t value = character->GetStatValue(stat); value && stat != main) data.push_back({stat, value});
  _widget->Show(data);
  _widget->SetMainStat(main);
}

void RunStatsWidgetPresenter::Show(const CharacterPtr& character) {
  using rungame::RunGameHelpers;
  // For no character, or one who isn't a hero, the widget keeps what it showed before.
  if (!character || character->characterType() != CharacterType::hero) return;
  std::vector<CharacterStatData> data;
  for (Stats stat : economy::StatsHelper::GetAllStats()) {
    float value = float(character->GetStatValue(stat));
    if (value == 0) continue;
    // The main stat is tested first, so it becomes attack even if it is luck or stamina; a hero
    // whose main stat is stamina gets no hp entry. Other stats are left out. A crit chance of 0.25
    // is shown as 25.
    if (stat == character->mainStat())
      data.push_back({Stats::attack, ToInt32(RunGameHelpers::GetCharacterAttackPower(value))});
    else if (stat == Stats::luck)
      data.push_back({Stats::crit, ToInt32(RunGameHelpers::GetCharacterCritChance(value) * 100)});
    else if (stat == Stats::stamina)
      data.push_back({Stats::hp, ToInt32(RunGameHelpers::GetCharacterHp(value))});
  }
  // No main stat is marked here, and Show has cleared earlier marks on the views it shows.
  _widget->Show(data);
}

}  // namespace heroes_gui
