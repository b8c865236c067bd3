#pragma once

#include "gui/dungeons/results/DungeonEndWindowAnimationSettings.h"
#include "gui/dungeons/results/ExperienceProgressBar.h"

namespace dungeons_gui {

// The first of the three blocks in DungeonEndWindow: the dungeon's experience grows, level by level.
class DungeonResultsLocationWidget final : public UIElement {
 public:
  // Raised with the level that was reached. The animation then waits for OnDungeonStepCommit.
  Event<int32_t> onDungeonNewLevelAnimationReady;
  Event<> onNextState;  // raised once, after the last animation

  void Show(const DungeonEndFlowViewModel& viewModel, const DungeonEndWindowAnimationSettings& settings);
  void OnDungeonStepCommit();
  // Ends the present animation at once.
  void Skip() { _moving.Complete(true); }

 private:
  void InitStep();
  void AnimateStep();
  void ShowExp(int32_t current, int32_t max);

  AUTHORED(Text, _header);
  AUTHORED(Text, _levelTitle);
  AUTHORED(Text, _expCount);
  AUTHORED(ExperienceProgressBarMarkerContainer, _bar);
  SETTING(std::string, _progressColor, "#A2FF59");

  std::vector<LevelSegment> _segments;
  size_t _subStateCounter = 0;
  int32_t _lastGoal = 0;
  Sequence _moving;
};

}  // namespace dungeons_gui
