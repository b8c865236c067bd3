/*
 * Lets the player fill, replace or empty a party slot, and changes the party itself before it
 * raises an event. ShowWindow sets the slot and loads a window, and the base builds the grid from
 * Candidates and InitCard. A successful click changes _party and then closes the window. The slots
 * at the top aren't updated by the events but by UpdateTopBar, which reads the party again.
 */
#include "gui/dungeons/picker/RunGameSelectCharacterWindowPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/FeatureType.h"
#include "game/data/games/Segment.h"
#include "game/heroes/Character.h"
#include "game/heroes/CharacterState.h"
#include "game/heroes/Hero.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IFeatureManager.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "gui/controls/ButtonLockReasons.h"
#include "gui/core/GUITriggers.h"
#include "gui/dungeons/picker/RunGameSelectCharacterWindow.h"
#include "gui/hud/WarningCode.h"

namespace dungeons_gui {

void RunGameSelectCharacterWindowPresenter::ShowWindow(int32_t slotIndex) {
  // Set before the grid is shown, because CharacterInSlot and the cards' tests depend on it.
  _selectedSlotIndex = slotIndex;
  _window = LoadWindow<RunGameSelectCharacterWindow>();
  InitGrid(_window);
  ShowGrid();
  const Segment* segment = _facade.currentSegment();
  // Without a current segment, the encounter counts as 0. Two segments and three encounters passed
  // are shown as "3-4".
  _window->Init(slotIndex, _facade.segmentPassed(), int32_t(segment ? segment->encounters_passed : 0));
  _window->SetEmptyTeamWarning(!_party.hasPendingTeam());
  UpdateTopBar();
  _window->Show();
}

void RunGameSelectCharacterWindowPresenter::UpdateTopBar() {
  for (const auto& [slot, uid] : _party.pendingTeamInSlots())
    if (auto widget = _window->GetSlot(slot)) widget->UpdateAbility(abilityCheck(), uid);
  // The empty slots come second, so a slot that is in both lists ends up empty.
  for (int32_t slot : _party.GetAllEmptySlots())
    if (auto widget = _window->GetSlot(slot)) widget->SetEmpty();
  _window->SetHero(CharacterInSlot().get());
}

void RunGameSelectCharacterWindowPresenter::CloseWindow() {
  if (!isOpen()) return;
  // Brings the slots up to date before closing, so that the window shows the changed party while
  // it disappears.
  UpdateTopBar();
  _window->Close();
}

rungame_gui::AbilityCheck RunGameSelectCharacterWindowPresenter::abilityCheck() const {
  // Captures the two managers instead of this, so the callback depends on their lifetime and not
  // on the presenter's.
  return [&runGame = _runGame, &facade = _facade](uint32_t uid) {
    return rungame_gui::RunGameAbilityStatusHelper::CheckAbilityStatus(runGame, facade, uid);
  };
}

// ---- cards

int RunGameSelectCharacterWindowPresenter::SortByStatus(const heroes::Character& hero) const {
  using enum heroes::CharacterState;
  // Checked before the status, so a party member ranks 2 even while he rests. Among the others,
  // Ready and InRunnerGame rank 0, Resting 1 and the remaining states 3.
  if (_party.IsInRun(hero.uid())) return 2;
  const heroes::CharacterState state = hero.status().state;
  return state == Ready || state == InRunnerGame ? 0 : state == Resting ? 1 : 3;
}

std::vector<CharacterPtr> RunGameSelectCharacterWindowPresenter::Candidates() const {
  return Sorted({_characters.heroes().begin(), _characters.heroes().end()},
                [this](const heroes::Character& hero) {
                  // The rank is negated so that a better one gives the greater key. Equal ranks
                  // are decided by power, then attack, then uid.
                  return std::tuple(-SortByStatus(hero), rungame::RunGameHelpers::GetCharacterPower(hero),
                                    rungame_gui::RunGameAttackOf(hero), hero.uid());
                });
}

CharacterPtr RunGameSelectCharacterWindowPresenter::CharacterInSlot() const {
  const uint32_t* uid = _party.pendingTeamInSlots().Find(_selectedSlotIndex);
  // A slot may be listed with uid 0, which counts as empty just like a slot that isn't listed.
  return uid && *uid != 0 ? _characters.GetHero(*uid) : nullptr;
}

void RunGameSelectCharacterWindowPresenter::InitCard(BaseCharacterClassNoSelector& card,
                                                     const CharacterPtr& character) {
  dynamic_cast<RunGameCharacterCard&>(card).InitCharacterByType(
      character, abilityCheck(),
      [&party = _party, slot = _selectedSlotIndex](const heroes::Character& hero) {
        const uint32_t* uid = party.pendingTeamInSlots().Find(slot);
        return uid && *uid == hero.uid();
      },
      [&party = _party](const heroes::Character& hero) { return party.IsInRun(hero.uid()); });
}

void RunGameSelectCharacterWindowPresenter::OnCharacterClick(const CharacterPtr& hero) {
  // Refuses a member of any slot, so a hero can't be moved from one slot to another by a click.
  if (_party.IsInRun(hero->uid())) return Warn(WarningCode::character_already_selected);
  if (const CharacterPtr inSlot = CharacterInSlot()) {
    // Only a replacement needs this feature; an empty slot can be filled without it. While it is
    // locked, the click changes nothing.
    if (!_features.IsFeatureUnlockedForceImmediateCheck(FeatureType::runner_hero_selection)) return;
    // The old hero leaves before the new one is added, and OnHeroDeSelected is raised before
    // OnHeroSelected.
    DeselectCharacter(inSlot);
  }
  _party.AddHeroToRun(hero->uid(), _selectedSlotIndex);
  OnHeroSelected.Raise(hero, _selectedSlotIndex);
  CloseWindow();
}

void RunGameSelectCharacterWindowPresenter::OnRemoveClick() {
  if (!_features.IsFeatureUnlocked(FeatureType::runner_remove_hero))
    return _dispatcher.DispatchCommand(ShowWarningTrigger::Of(ButtonLockReasons::feature_lock));
  if (const CharacterPtr inSlot = CharacterInSlot()) {
    DeselectCharacter(inSlot);
    CloseWindow();
  }
}

void RunGameSelectCharacterWindowPresenter::DeselectCharacter(const CharacterPtr& hero) {
  _party.RemoveHeroFromRun(hero->uid());
  OnHeroDeSelected.Raise(hero, _selectedSlotIndex);
}

}  // namespace dungeons_gui
