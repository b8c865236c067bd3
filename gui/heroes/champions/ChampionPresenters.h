#pragma once

#include "game/economy/rewards/RewardCommands.h"
#include "gui/controls/previews/PreviewCharacterPresenter.h"
#include "gui/core/Presenter.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace data {
class IChampionLibrary;
}
namespace gui {
class GUIDialog;
}

namespace heroes_gui {

class ChampionHireWindow;
class ChampionRankUpWindow;

// A copy of the champion for previews, one rank higher.
std::shared_ptr<Champion> AtNextRank(ICharacterManager& characterManager, const Champion& champion);

// The base class of presenters for windows that show a champion in 3D. Some windows present a reward.
class ChampionWindowPresenter : public Presenter {
 public:
  ChampionWindowPresenter(ICharacterManager& characterManager, IChampionLibrary& championLibrary,
                          IRKCommandDispatcher& dispatcher)
      : _characterManager(characterManager), _championLibrary(championLibrary), _dispatcher(dispatcher) {}

 protected:
  // Shows the champion in 3D until the window closes.
  PreviewCharacterPresenter& ShowOnStage(GUIDialog& window);
  // Creates the reward's champion with this rank. Calls HandleReward and returns false if the data lacks him.
  bool TakeReward(economy::SharedReward reward, economy::RewardTaskContext context, int32_t rank);
  // Shows the champion in 3D while the window is visible, and calls HandleReward when it has closed.
  void PresentAsReward(GUIDialog& window);
  void HandleReward();  // reports that the player has seen the reward

  ICharacterManager& _characterManager;
  std::shared_ptr<Champion> _champion;

 private:
  void ShowChampion();
  void HideChampion() { _stage.Hide(); }

  IChampionLibrary& _championLibrary;
  IRKCommandDispatcher& _dispatcher;
  CharacterStage _stage;
  std::optional<economy::CommonRewardHandledCommand> _handleReward;
};

class ChampionHireWindowPresenter final : public ChampionWindowPresenter {
 public:
  using ChampionWindowPresenter::ChampionWindowPresenter;
  void ShowWindow(std::shared_ptr<Champion> champion);

 private:
  void Hire();

  Ref<ChampionHireWindow> _window;
};

// Introduces a champion who has just joined.
class ChampionUnlockedWindowPresenter final : public ChampionWindowPresenter {
 public:
  using ChampionWindowPresenter::ChampionWindowPresenter;
  void ShowWindow(std::shared_ptr<Champion> champion);
  // `reward->item` names the champion, `reward->count` is his rank.
  void EnqueueToShowAsReward(economy::SharedReward reward, economy::RewardTaskContext context,
                             MessagePriority priority);
};

class ChampionRankUpWindowPresenter final : public ChampionWindowPresenter {
 public:
  using ChampionWindowPresenter::ChampionWindowPresenter;
  // Call this before the champion's rank is raised. If `init3dView` is true, the champion is shown in 3D.
  void Show(std::shared_ptr<Champion> character, bool init3dView);
  void EnqueToShowAsReward(economy::SharedReward reward, economy::RewardTaskContext context,
                           MessagePriority priority);

 private:
  void Fill(ChampionRankUpWindow& window);
};

}  // namespace heroes_gui
