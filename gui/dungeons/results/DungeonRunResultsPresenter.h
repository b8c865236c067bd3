#pragma once

#include <deque>

#include "game/dungeons/DungeonEndFlowViewModel.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"
namespace economy {
class IRewardTaskService;
}
namespace heroes {
class CharacterLevelUpManager;
}

namespace dungeons_gui {

class DungeonEndWindow;

// Shows what a finished run brings to the dungeon, to the team and to the player, with windows for
// new levels. The player gets nothing until he collects it at the end.
class DungeonRunResultsPresenter final : public Presenter {
 public:
  DungeonRunResultsPresenter(IDungeonManager& dungeons, heroes::CharacterLevelUpManager& levelUps,
                             economy::IRewardTaskService& rewardTasks)
      : _dungeons(dungeons), _levelUps(levelUps), _rewardTasks(rewardTasks) {}

  void Show(uint32_t runId);

 private:
  using CharacterProgress = DungeonEndFlowViewModel::CharacterLevelUpProgressData;

  // ---- stages, in their order
  void ShowLocation();
  void ShowDungeonLevelUp(int32_t level);
  void ShowCharacters();
  void OnShowCharacterLevelup(const CharacterProgress& progress);
  void ShowNextLevelUp();
  void ShowFullScreenRewards();
  void ShowRewardPanel();
  void Complete();

  void OnInfoClick();
  void OnGrabRewards();
  bool isOpen() const;

  IDungeonManager& _dungeons;
  heroes::CharacterLevelUpManager& _levelUps;
  economy::IRewardTaskService& _rewardTasks;

  Ref<DungeonEndWindow> _window;
  DungeonEndFlowViewModel _viewModel;
  std::deque<CharacterProgress> _levelledUp;  // the window of the first one is shown
  std::vector<Reward> _rewards;
};

}  // namespace dungeons_gui
