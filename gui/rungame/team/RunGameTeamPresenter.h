#pragma once

#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameManager.h"
#include "gui/core/Presenter.h"

namespace rungame_gui {

class RunGameTeamWindow;

// Shows the current team, and lets the player choose a hero for a slot.
class RunGameTeamPresenter final : public Presenter {
 public:
  RunGameTeamPresenter(IRunGameCharacterManager& team, IRunGameManager& runGame,
                       IRunGameFacadeManager& facade)
      : _team(team), _runGame(runGame), _facade(facade) {}

  // Raised with the hero and the slot when the player changes the team.
  Event<const heroes::Hero&, int32_t> OnHeroSelected, OnHeroDeSelected;

  void ShowWindow(Delegate<> onClosing = {});

 private:
  void AddOrUpdateHero(const HeroPtr& hero);
  void RemoveHero(const HeroPtr& hero);
  void OnSlotClicked(int32_t slot);

  IRunGameCharacterManager& _team;
  IRunGameManager& _runGame;
  IRunGameFacadeManager& _facade;
  Ref<RunGameTeamWindow> _window;
};

}  // namespace rungame_gui
