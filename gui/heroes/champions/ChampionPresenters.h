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

// What the windows about one champion share: he is shown on their stage, and some of them celebrate rewards.
class ChampionWindowPresenter : public Presenter {
 public:
  ChampionWindowPresenter(ICharacterManager& characterManager, IChampionLibrary& championLibrary,
                          IRKCommandDispatcher& dispatcher)
      : _characterManager(characterManager), _championLibrary(championLibrary), _dispatcher(dispatcher) {}

 protected:
  // Shows the champion on the window's stage until the window closes.
  PreviewCharacterPresenter& ShowOnStage(GUIDialog& window);
  // The champion of a reward at this rank. False when the data lacks him: the reward counts as shown then.
  bool TakeReward(economy::SharedReward reward, economy::RewardTaskContext context, int32_t rank);
  // Puts the champion on the stage when the waiting window shows. The end of the window is reported to the
  // queue of rewards.
  void PresentAsReward(GUIDialog& window);
  void HandleReward();  // reports the reward as shown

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

// A reward names the champion as its item, and the rank that he reaches as its count.
class ChampionUnlockedWindowPresenter final : public ChampionWindowPresenter {
 public:
  using ChampionWindowPresenter::ChampionWindowPresenter;
  void ShowWindow(std::shared_ptr<Champion> champion);
  void EnqueueToShowAsReward(economy::SharedReward reward, economy::RewardTaskContext context,
                             MessagePriority priority);
};

class ChampionRankUpWindowPresenter final : public ChampionWindowPresenter {
 public:
  using ChampionWindowPresenter::ChampionWindowPresenter;
  void Show(std::shared_ptr<Champion> character, bool init3dView);  // call it while he still has the old rank
  void EnqueToShowAsReward(economy::SharedReward reward, economy::RewardTaskContext context,
                           MessagePriority priority);

 private:
  void Fill(ChampionRankUpWindow& window);
};

}  // namespace heroes_gui
