#pragma once

#include "engine/motion/Tween.h"
#include "gui/heroes/stats/CharacterStatView.h"
#include "libs/base/OrderedMap.h"

namespace heroes_gui {

struct CharacterLevelUpAnimationSettings;

// What a level or a rank adds to the stats. In templates it is `heroStatsDiff`.
class StatsDiffWidgetView final : public UIElement {
 public:
  void Show(std::span<const CharacterStatData> data);
  void SetMainStat(Stats stat) { _statsGroupView.SetMainStat(stat); }
  // Hides the numbers at once, and returns an animation that reveals them.
  Sequence ShowAnimateStats(const CharacterLevelUpAnimationSettings& animSettings);

 private:
  AUTHORED_LIST(CharacterStatView, _stats, 5);
  SETTING(int32_t, _backY, -18);
  CharacterStatsGroupView _statsGroupView;
};

// Shows which stats of a character change, and by how much. The main stat is first.
class StatsDiffWidgetPresenter {
 public:
  explicit StatsDiffWidgetPresenter(Ref<StatsDiffWidgetView> view) : _view(std::move(view)) {}

  void ShowDiff(const Character& character, const Character& nextLevel);
  // Shows the main stat even if it doesn't change.
  void ShowDiff(const OrderedMap<Stats, int32_t>& statsDiff, Stats mainStat) {
    Show(statsDiff, mainStat, true);
  }

 private:
  void Show(const OrderedMap<Stats, int32_t>& statsDiff, Stats mainStat, bool alwaysMain);

  Ref<StatsDiffWidgetView> _view;
};

}  // namespace heroes_gui
