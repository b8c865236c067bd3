/*
 * Plays the dungeon's experience gain one segment at a time. Show copies the segments, displays
 * the start of the first one and lets AnimateStep follow the block's appearance. InitStep,
 * AnimateStep and OnDungeonStepCommit then form a loop over _subStateCounter that ends with
 * onNextState. A segment that reaches a new level stops the loop until a listener calls
 * OnDungeonStepCommit.
 */
#include "gui/dungeons/results/DungeonResultsLocationWidget.h"

#include "core/utils/StringExtensions.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Text.h"

namespace dungeons_gui {

void DungeonResultsLocationWidget::Show(const DungeonEndFlowViewModel& viewModel,
                                        const DungeonEndWindowAnimationSettings& settings) {
  const Dungeon& dungeon = *viewModel.EndedDungeon;
  _segments = viewModel.dungeonLevelUpProgressData;
  if (const MilestoneData* last = dungeon.GetByLevel(dungeon.maxLvl())) _lastGoal = last->goal;

  object().SetActive(true);
  _header->SetText(Localized(LocalizationUtils::GetDungeonGroupNameKey(viewModel.EndedRoom->group())));
  _bar->Initialize(viewModel.EndedDungeon);
  _bar->SetNewProgressBarColor(GUIConstants::settings().expBarProgressData.newDungeonExpColor);
  // Done before the block appears, so that it has its values while it grows.
  if (!_segments.empty()) InitStep();
  _moving = DungeonEndWindowAnimationHelper::ConstructShowBlockAnimation(*this, _header, settings)
                .OnComplete(this, &DungeonResultsLocationWidget::AnimateStep);
}

// Shows the experience from which the next animation begins. The bar also marks the experience before the
// run, except at the dungeon's highest level.
void DungeonResultsLocationWidget::InitStep() {
  const LevelSegment& step = _segments[_subStateCounter];
  if (_subStateCounter == 0 || step.atMaxLevel) _bar->UpdateProgress(step.currentLevel, step.fromExp, true);
  _bar->UpdateProgress(step.currentLevel, step.fromExp, false);
  if (step.atMaxLevel)
    ShowExp(_lastGoal, _lastGoal);
  else
    ShowExp(step.fromExp, step.maxExp);
  _levelTitle->SetText(
      Localized(step.atMaxLevel ? "gui/window/end_run/dungeon/level_max" : "gui/window/end_run/dungeon/level",
                step.currentLevel));
}

// If a run leads from 40 to 100 in level 2 and on to 30 in level 3, the bar goes from 40 to 100,
// the event is raised with 3, and after the commit the bar goes from 0 to 30.
void DungeonResultsLocationWidget::AnimateStep() {
  if (_segments.empty()) return onNextState.Raise();
  const LevelSegment step = _segments[_subStateCounter];
  // At the highest level, or if the run gave no experience, there is nothing to animate, and the
  // step counts as done at once.
  if (step.atMaxLevel || (_subStateCounter == 0 && !step.isNewLevel && step.fromExp == step.toExp))
    return OnDungeonStepCommit();
  _moving =
      _bar->AnimateDungeonProgress(step, {this, [this, step](int32_t exp) { ShowExp(exp, step.maxExp); }})
          .OnComplete([this, step] {
            if (step.isNewLevel)
              onDungeonNewLevelAnimationReady.Raise(step.currentLevel + 1);
            else
              OnDungeonStepCommit();
          });
}

// Call this exactly once for each step. The test is for equality, so a call after the last step
// would read beyond the end of _segments.
void DungeonResultsLocationWidget::OnDungeonStepCommit() {
  if (++_subStateCounter == _segments.size()) return onNextState.Raise();
  InitStep();
  AnimateStep();
}

void DungeonResultsLocationWidget::ShowExp(int32_t current, int32_t max) {
  _expCount->SetText(Format("{0} / {1}", WrapWithColorTag(std::to_string(current), _progressColor), max));
}

}  // namespace dungeons_gui
