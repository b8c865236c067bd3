#pragma once

#include <memory>

#include "game/data/Reward.h"
#include "game/rungame/IRunGameScreens.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace ads {
class AdAction;
}
namespace commands {
class IRKCommandDispatcher;
}
namespace gui {
class IGUIManager;
}
namespace rungame {
class IRunGameCharacterManager;
class IRunGameFacadeManager;
}  // namespace rungame

namespace rungame_gui {

class RunGameOfflineRewardsWindow;

// Opens the windows that show the run game's rewards, and claims the rewards at the same time. It outlives
// them, so that the rewards for an ad arrive even if the window was closed.
class RunGameRewardsPresenter final : public IRunGameRewardsPresenter, public Tracked {
 public:
  RunGameRewardsPresenter(IGUIManager& gui, IRunGameFacadeManager& facade, IRunGameCharacterManager& team,
                          IRKCommandDispatcher& dispatcher)
      : _gui(gui), _facade(facade), _team(team), _dispatcher(dispatcher) {}

  void TryShowRewardsWindow() override;
  void TryShowOfflineRewardsWindow() override;

 private:
  void ClaimStash(bool fromStart);
  std::shared_ptr<ads::AdAction> NewAdAction(const Ref<RunGameOfflineRewardsWindow>& window,
                                             std::vector<Reward> rewards);

  IGUIManager& _gui;
  IRunGameFacadeManager& _facade;
  IRunGameCharacterManager& _team;
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace rungame_gui
