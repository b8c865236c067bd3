/*
 * Declares the presenter that handles one party slot at a time. ShowWindow chooses the slot, the
 * base calls the private overrides to build the grid and to pass on clicks, and these change the
 * party through _party. The events then tell listeners what has already happened, so a listener
 * needn't change the party itself.
 */
#pragma once

#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameManager.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/picker/BaseDungeonCharacterCard.h"
#include "gui/dungeons/picker/DungeonCharacterCarouselView.h"
#include "gui/dungeons/picker/SelectCharacterPresenterBase.h"
#include "gui/rungame/RunGameHeroWidgets.h"

namespace rungame {
class IRunGameCharacterManager;
}

namespace dungeons_gui {

class RunGameSelectCharacterWindow;

// Lets the player fill, change or empty one slot of his party in the run game (battles along an endless
// road). Champions can't take part.
class RunGameSelectCharacterWindowPresenter final : public SelectCharacterPresenterBase {
 public:
  RunGameSelectCharacterWindowPresenter(heroes::ICharacterManager& characters, IDungeonManager& dungeons,
                                        IRKCommandDispatcher& dispatcher, rungame::IRunGameManager& runGame,
                                        rungame::IRunGameCharacterManager& party,
                                        rungame::IRunGameFacadeManager& facade,
                                        player::IFeatureManager& features)
      : SelectCharacterPresenterBase(characters, dungeons, dispatcher),
        _runGame(runGame),
        _party(party),
        _facade(facade),
        _features(features) {}

  // Raised after the party has changed, with the slot's index.
  Event<const CharacterPtr&, int32_t> OnHeroSelected, OnHeroDeSelected;

  void ShowWindow(int32_t slotIndex);

 private:
  std::vector<CharacterPtr> Candidates() const override;
  CharacterPtr CharacterInSlot() const override;
  void InitCard(BaseCharacterClassNoSelector& card, const CharacterPtr& character) override;
  void OnCharacterClick(const CharacterPtr& hero) override;
  void OnRemoveClick() override;
  // The base has refilled the grid by now, so only the slots at the top are left to update. The
  // flag about hazards isn't used here.
  void OnCharacterInfoClosed(bool) override { UpdateTopBar(); }

  // A lower rank is better; Candidates negates it for the sort key.
  int SortByStatus(const heroes::Character& hero) const;
  rungame_gui::AbilityCheck abilityCheck() const;
  void DeselectCharacter(const CharacterPtr& hero);
  void UpdateTopBar();
  void CloseWindow();

  // The managers are held by reference and must outlive the presenter. The cards' callbacks refer
  // to _runGame, _facade and _party too, so these must also outlive the callbacks.
  rungame::IRunGameManager& _runGame;
  rungame::IRunGameCharacterManager& _party;
  rungame::IRunGameFacadeManager& _facade;
  player::IFeatureManager& _features;
  // Replaced at each ShowWindow. InitGrid passes the same window to the base, whose isOpen() looks
  // at its own reference.
  Ref<RunGameSelectCharacterWindow> _window;
};

}  // namespace dungeons_gui
