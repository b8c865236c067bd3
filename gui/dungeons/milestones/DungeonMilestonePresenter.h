#pragma once

#include "game/dungeons/DungeonBonusViewModel.h"
#include "game/dungeons/list/DungeonListItemData.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/DungeonLevel.h"
#include "gui/dungeons/milestones/DungeonLevelUpViewModel.h"
#include "gui/dungeons/milestones/DungeonMilestoneWindow.h"
#include "gui/widgets/lists/Carousel.h"

namespace dungeons_gui {

// Shows the rewards for all levels of a dungeon, and the sums of all bonuses that the dungeon already has.
class DungeonMilestonePresenter final : public Presenter {
 public:
  explicit DungeonMilestonePresenter(DungeonLevelUpViewModelService& service) : _service(service) {}

  void ShowDungeonMilestoneInfo(const DungeonListItemData& dungeonData);
  // Shows the dungeon as if it had reached `level`, and without the sums of its bonuses.
  void ShowDungeonMilestoneInfoWithCustomFakeData(const DungeonListItemData& dungeonData,
                                                  const DungeonLevel& level);

  // Adds up the dungeon's bonuses at `dungeonLevel`. Returns one entry for each kind of bonus, with a row for
  // each place that has it. Bonuses for reagents have one entry for each place instead, because each place
  // has its own reagent.
  static std::vector<DungeonBonusViewModel> Summarize(std::span<const DungeonLevelUpViewModel> milestones,
                                                      int32_t dungeonLevel);

 private:
  void Load(const Dungeon& dungeon, const DungeonLevel& level);

  DungeonLevelUpViewModelService& _service;
  Ref<DungeonMilestoneWindow> _window;
  Carousel<DungeonLevelUpViewModel, DungeonMilestoneView> _milestones;
};

}  // namespace dungeons_gui
