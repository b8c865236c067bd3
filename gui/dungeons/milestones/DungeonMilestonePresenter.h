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

// Shows what the levels of a dungeon bring, and the sums of all bonuses that it already has.
class DungeonMilestonePresenter final : public Presenter {
 public:
  explicit DungeonMilestonePresenter(DungeonLevelUpViewModelService& service) : _service(service) {}

  void ShowDungeonMilestoneInfo(const DungeonListItemData& dungeonData);
  // Shows the dungeon as if it had reached this level, and without the sums.
  void ShowDungeonMilestoneInfoWithCustomFakeData(const DungeonListItemData& dungeonData,
                                                  const DungeonLevel& level);

  // Adds up the bonuses by kind and place. Those for reagents have an entry for each place. Each other kind
  // has one entry, with a row for each place.
  static std::vector<DungeonBonusViewModel> Summarize(std::span<const DungeonLevelUpViewModel> milestones,
                                                      int32_t dungeonLevel);

 private:
  void Load(const Dungeon& dungeon, const DungeonLevel& level);

  DungeonLevelUpViewModelService& _service;
  Ref<DungeonMilestoneWindow> _window;
  Carousel<DungeonLevelUpViewModel, DungeonMilestoneView> _milestones;
};

}  // namespace dungeons_gui
