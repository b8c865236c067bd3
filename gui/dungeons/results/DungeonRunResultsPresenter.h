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

// Shows the results of a finished dungeon run: experience for the dungeon and the team, and the player's
// rewards, which he gets only when he collects them at the end. Each new level has its own window.
class DungeonRunResultsPresenter final : public Presenter {
 public:
  DungeonRunResultsPresenter(IDungeonManager& dungeons, heroes::CharacterLevelUpManager& levelUps,
                             economy::IRewardTaskService& rewardTasks)
      : _dungeons(dungeons), _levelUps(levelUps), _rewardTasks(rewardTasks) {}

  void Show(uint32_t runId);

 private:
  using CharacterProgress = DungeonEndFlowViewModel::CharacterLevelUpProgressData;

  // ---- the parts of the results, in their order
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
  // The characters whose new levels must still be shown. The first one's window is already open.
  std::deque<CharacterProgress> _levelledUp;
  std::vector<Reward> _rewards;
};

}  // namespace dungeons_gui
