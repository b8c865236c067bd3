/*
 * Connects the team window with the team's data and the hero picker. Clicks on a slot open a
 * picker, whose choices are only passed on as this presenter's events. The window itself changes
 * when the team manager reports that a hero was added or removed, so it shows the actual team and
 * not the player's request.
 */
#include "gui/rungame/team/RunGameTeamPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/Hero.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IFeatureManager.h"
#include "gui/dungeons/picker/RunGameSelectCharacterWindowPresenter.h"
#include "gui/rungame/team/RunGameTeamWindow.h"

namespace rungame_gui {

void RunGameTeamPresenter::ShowWindow(Delegate<> onClosing) {
  _window = LoadWindow<RunGameTeamWindow>();
  _window->onSlotClicked.Add(this, &RunGameTeamPresenter::OnSlotClicked);
  _window->InitSlots();
  // Heroes already in the team take the same path as those added later. _window must be set by
  // now, or they would be skipped.
  for (const HeroPtr& hero : _team.pendingTeam()) AddOrUpdateHero(hero);
  _team.onHeroAdded.AddListener(this, &RunGameTeamPresenter::AddOrUpdateHero);
  _team.onHeroRemoved.AddListener(this, &RunGameTeamPresenter::RemoveHero);
  _window->onClosing.Add(this, [onClosing = std::move(onClosing)] { onClosing(); });
  _window->Show();
}

void RunGameTeamPresenter::AddOrUpdateHero(const HeroPtr& hero) {
  if (!_window) return;
  _window->AddOrUpdateTeamMember(*hero, _team.GetSlotIndex(hero->uid()), [this](uint32_t uid) {
    return RunGameAbilityStatusHelper::CheckAbilityStatus(_runGame, _facade, uid);
  });
}

void RunGameTeamPresenter::RemoveHero(const HeroPtr& hero) {
  if (_window) _window->RemoveTeamMember(*hero);
}

void RunGameTeamPresenter::OnSlotClicked(int32_t slot) {
  // The picker reports a general character, while these events carry a Hero. The cast is to a
  // reference, so it throws if the character is of another kind.
  auto passOnTo = [](const Event<const heroes::Hero&, int32_t>& event) {
    return [&event](const heroes::CharacterPtr& hero, int32_t index) {
      event.Raise(dynamic_cast<const heroes::Hero&>(*hero), index);
    };
  };
  auto picker = NewPresenter<dungeons_gui::RunGameSelectCharacterWindowPresenter>();
  picker->OnHeroSelected.Add(this, passOnTo(OnHeroSelected));
  picker->OnHeroDeSelected.Add(this, passOnTo(OnHeroDeSelected));
  picker->ShowWindow(slot);
}

}  // namespace rungame_gui
