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
  float activeHeight() const { return _activeHeight; }  // the height of the visible stats, as one column

  // ---- functions for turning pages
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

// Shows a character's main stat, and the other stats that he has.
class StatsWidgetPresenter : public ICharacterWidgetPresenter {
 public:
  explicit StatsWidgetPresenter(Ref<StatsWidgetView> widget) : _widget(std::move(widget)) {}
  void Show(const CharacterPtr& character) override;

 protected:
  Ref<StatsWidgetView> _widget;
};

// Shows the values of a hero's stats in the battles of the run game. Does nothing for other characters.
class RunStatsWidgetPresenter final : public StatsWidgetPresenter {
 public:
  using StatsWidgetPresenter::StatsWidgetPresenter;
  void Show(const CharacterPtr& character) override;
};

}  // namespace heroes_gui
