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

// The common part of the windows about one champion. It shows him on the window's stage. Some of the windows
// present a reward.
class ChampionWindowPresenter : public Presenter {
 public:
  ChampionWindowPresenter(ICharacterManager& characterManager, IChampionLibrary& championLibrary,
                          IRKCommandDispatcher& dispatcher)
      : _characterManager(characterManager), _championLibrary(championLibrary), _dispatcher(dispatcher) {}

 protected:
  // Shows the champion on the window's stage until the window closes.
  PreviewCharacterPresenter& ShowOnStage(GUIDialog& window);
  // Creates the reward's champion at this rank. Returns false if the data doesn't know him. The reward then
  // counts as shown.
  bool TakeReward(economy::SharedReward reward, economy::RewardTaskContext context, int32_t rank);
  // Puts the champion on the stage when the queued window is shown. When the window closes, the reward is
  // reported as shown.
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

// Introduces a champion who has just joined. In a reward, `item` is the champion, and `count` the rank that
// he reaches.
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
  // Call this while the champion still has the old rank. With `init3dView`, he is shown on the window's
  // stage.
  void Show(std::shared_ptr<Champion> character, bool init3dView);
  void EnqueToShowAsReward(economy::SharedReward reward, economy::RewardTaskContext context,
                           MessagePriority priority);

 private:
  void Fill(ChampionRankUpWindow& window);
};

}  // namespace heroes_gui
