#pragma once

#include "engine/motion/Tween.h"
#include "gui/heroes/stats/CharacterStatView.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace heroes_gui {

// A page of stats, in one column, or in two if the stats don't fit into one. In templates it is `heroStats`.
class StatsWidgetView final : public UIElement {
 public:
  static constexpr Vector2 CellSize{150, 159}, Spacing{12, 12};

  void Show(std::span<const CharacterStatData> data);
  void SetMainStat(Stats stat) { _statsGroupView.SetMainStat(stat); }
  float activeHeight() const { return _activeHeight; }  // the height that the stats need in one column

  // ---- switching between pages
  void SetScale(float t);
  void SetShadowAlpha(float t);
  void SetButtonsActivity(bool active);
  Tween ItemsScaleAnimation(float targetScale, float duration);
  Tween ItemsShadowAnimation(float targetAlpha, float duration, const Easing& curve);

 private:
  std::vector<Ref<CharacterStatView>> allViews() const;

  AUTHORED_LIST(CharacterStatView, _oneLineStats, 5);
  AUTHORED_LIST(CharacterStatView, _twoLineStats, 5);
  CharacterStatsGroupView _statsGroupView;
  float _activeHeight = 0, _scale = 1, _shadowAlpha = 0;
};

// Shows a character's main stat, and those of his other stats that aren't 0.
class StatsWidgetPresenter : public ICharacterWidgetPresenter {
 public:
  explicit StatsWidgetPresenter(Ref<StatsWidgetView> widget) : _widget(std::move(widget)) {}
  void Show(const CharacterPtr& character) override;

 protected:
  Ref<StatsWidgetView> _widget;
};

// Shows a hero's stats in the run game (see game/rungame). Does nothing for champions.
class RunStatsWidgetPresenter final : public StatsWidgetPresenter {
 public:
  using StatsWidgetPresenter::StatsWidgetPresenter;
  void Show(const CharacterPtr& character) override;
};

}  // namespace heroes_gui
