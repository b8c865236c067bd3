/*
 * Runs the choice of a character for a check of a dungeon run. ShowWindow stores the run and the
 * slot and loads a window, which InitWindow fills; the arrows change the slot and fill the same
 * window again. A click on a candidate previews him as a draft member of the pending team, then
 * ends in a warning or in events. After OnCharacterSelected the team is read again, so the
 * listener has to change it before Raise returns.
 */
#include "gui/dungeons/picker/DungeonSelectCharacterWindowPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "engine/render/Texture.h"
#include "game/data/CharacterType.h"
#include "game/data/dungeons/HazardTemplate.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/dungeons/team/IPendingRunService.h"
#include "game/dungeons/team/PendingRun.h"
#include "game/heroes/Champion.h"
#include "game/heroes/Character.h"
#include "game/heroes/CharacterState.h"
#include "game/heroes/Hero.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/dungeons/map/DungeonMapPresenter.h"
#include "gui/dungeons/picker/DungeonCharacterCard.h"
#include "gui/dungeons/picker/DungeonSelectCharacterWindow.h"

namespace dungeons_gui {

namespace {

int StatusRank(const heroes::Character& character) {
  using enum heroes::CharacterState;
  constexpr std::array order{Ready, Resting, InDungeon, InRunnerGame};
  // The rank is the position in the list: Ready 0, Resting 1 and so on. A state that isn't listed
  // is found at the end and gets 4.
  return int(std::ranges::find(order, character.status().state) - order.begin());
}

bool IsChampion(const heroes::Character& character) {
  return character.characterType() == CharacterType::champion;
}

}  // namespace

DungeonSelectCharacterWindowPresenter::DungeonSelectCharacterWindowPresenter(
    heroes::ICharacterManager& characters, IDungeonManager& dungeons, IRKCommandDispatcher& dispatcher,
    IPendingRunService& team, Ref<GUIDialog> preparation)
    : SelectCharacterPresenterBase(characters, dungeons, dispatcher), _team(team) {
  LiveWith(preparation);
}

// ---- window

void DungeonSelectCharacterWindowPresenter::ShowWindow(Room roomData, int32_t selectedStatIndex,
                                                       Ref<DungeonMapPresenter> dungeonMapPresenter,
                                                       Run currentRun) {
  // While a window is open, the call is ignored together with its arguments. A window that is
  // already closing doesn't count as open.
  if (isOpen()) return;
  _roomData = std::move(roomData);
  _selectedSlotIndex = selectedStatIndex;
  _dungeonMapPresenter = std::move(dungeonMapPresenter);
  _currentRun = std::move(currentRun);

  _window = LoadWindow<DungeonSelectCharacterWindow>();
  // Has to come before InitWindow: without the grid's window, isOpen() is false and ShowGrid does
  // nothing.
  InitGrid(_window);
  _window->slideLeftButtonClicked.Add(this, [this] { Step(-1); });
  _window->slideRightButtonClicked.Add(this, [this] { Step(1); });
  InitWindow();
  _window->Show();
}

void DungeonSelectCharacterWindowPresenter::CloseWindow() {
  if (isOpen()) _window->Close();
}

const RKDungeonRunCheck& DungeonSelectCharacterWindowPresenter::check() const {
  // A negative index becomes a huge size_t, so at() throws for it just as for an index past the
  // end.
  return _currentRun->checks.at(size_t(_selectedSlotIndex));
}

void DungeonSelectCharacterWindowPresenter::InitWindow() {
  ShowGrid();
  // Stores the check that SetSelectedCharacter needs below.
  _window->Init(*_roomData, check(), _selectedSlotIndex);
  UpdateHazards();
  _window->SetSelectedCharacter(CharacterInSlot().get());
  Ref<Texture> picture;
  // GetUVImageRect also fills `picture`, so it has to run before SetCheckIcon. Without a map
  // presenter the icon gets a null texture and a default Rect.
  const Rect piece =
      _dungeonMapPresenter ? _dungeonMapPresenter->GetUVImageRect(_selectedSlotIndex, picture) : Rect();
  _window->SetCheckIcon(piece, picture);
}

void DungeonSelectCharacterWindowPresenter::Step(int32_t by) {
  const auto count = int32_t(_currentRun->checks.size());
  // Adding count keeps the left side of % from going negative. With 3 checks, a step back from 0
  // gives (0 - 1 + 3) % 3 = 2, and a step forward from 2 gives 6 % 3 = 0.
  _selectedSlotIndex = (_selectedSlotIndex + by + count) % count;
  InitWindow();
}

void DungeonSelectCharacterWindowPresenter::UpdateHazards() {
  // A pending run must exist here, since it is dereferenced unchecked. The callback holds the
  // character manager, not this presenter.
  _window->SetHazards(*_team.pending(), CharacterInSlot().get(),
                      [&characters = _characters](const HazardTemplate& hazard) {
                        return characters.GetPossibleHeroCountToAffectHazard(hazard);
                      });
}

void DungeonSelectCharacterWindowPresenter::OnCharacterInfoClosed(bool hazardAbilityChanged) {
  _window->SetSelectedCharacter(CharacterInSlot().get());
  UpdateHazards();  // a dismissed character no longer blocks hazards
  // Just one of the two events goes out, and only the second names a slot.
  if (hazardAbilityChanged)
    onNeedRefreshHazards.Raise();
  else
    onCharacterChanged.Raise(_selectedSlotIndex);
}

// ---- cards

std::vector<CharacterPtr> DungeonSelectCharacterWindowPresenter::Candidates() const {
  return Sorted(_characters.GetAllCharacters(), [stat = check().stat](const heroes::Character& character) {
    // The rank is negated so that a better status gives the greater key: 0 for Ready, -1 for
    // Resting. The value of the checked stat decides within a status, and the uid breaks ties.
    return std::tuple(-StatusRank(character), character.GetStatValue(stat), character.uid());
  });
}

CharacterPtr DungeonSelectCharacterWindowPresenter::CharacterInSlot() const {
  const CharacterPtr* character = _team.charactersInSlots().Find(_selectedSlotIndex);
  return character ? *character : nullptr;
}

void DungeonSelectCharacterWindowPresenter::InitCard(BaseCharacterClassNoSelector& card,
                                                     const CharacterPtr& character) {
  // The cast throws std::bad_cast for another type of card, so the window's cells must hold a
  // DungeonCharacterCard.
  dynamic_cast<DungeonCharacterCard&>(card).InitCharacterByType(
      character, {_selectedSlotIndex, check(), _roomData->template_().min_char_level});
}

void DungeonSelectCharacterWindowPresenter::OnRemoveClick() {
  OnCharacterDeselected.Raise(_selectedSlotIndex);
  CloseWindow();
}

void DungeonSelectCharacterWindowPresenter::OnCharacterClick(const CharacterPtr& candidate) {
  // This refusal comes before the preview. The ones below come after it, so the player still sees
  // what a refused candidate would do to the hazards.
  if (candidate->status().state == heroes::CharacterState::InRunnerGame)
    return Warn(WarningCode::hero_is_in_runner);
  const CharacterPtr inSlot = CharacterInSlot();
  Preview(candidate);
  if (inSlot && inSlot->uid() == candidate->uid()) return Warn(WarningCode::character_already_selected);
  if (const WarningCode refusal = RefusalOf(*candidate); refusal != WarningCode::none) return Warn(refusal);
  // The old character is deselected first, so a replacement reaches the listener as two events for
  // the same slot.
  if (inSlot) OnCharacterDeselected.Raise(_selectedSlotIndex);
  OnCharacterSelected.Raise(candidate, _selectedSlotIndex);
  UpdateHazards();
  CloseWindow();
}

// Shows what would change if the candidate joined the team. The team itself doesn't change.
void DungeonSelectCharacterWindowPresenter::Preview(const CharacterPtr& candidate) {
  // Has to be a copy taken before the draft is added, because the hazards are compared with their
  // state from before.
  const std::vector<PendingRun::Hazard> before = _team.pending()->hazards();
  // True for a hazard that was active and no longer is, now that the draft has joined. If A and B
  // were active before and only B still is, A is newly covered; a hazard that was inactive all
  // along isn't.
  auto isNewlyCovered = [&](const HazardTemplate& hazard) {
    return !_team.pending()->IsHazardActive(hazard) &&
           std::ranges::any_of(before, [&](const PendingRun::Hazard& was) {
             return was.active && was.template_->name == hazard.name;
           });
  };
  _team.AddDraftMemberToPendingTeam(candidate, _selectedSlotIndex);
  // Both isNewlyCovered and the count of closed hazards depend on the draft, so this call has to
  // stay between adding and clearing it.
  _window->ChangeHazardStateForPreview(
      [&](const HazardTemplate& hazard) { return candidate->CanAffectHazard(hazard); }, isNewlyCovered,
      _team.CalculateClosedHazardsCountIncludingDraftCharacter());
  PreviewCard(*candidate);
  _team.ClearDraftTeamMember();
}

// A champion may replace another one, but a team can't have two.
WarningCode DungeonSelectCharacterWindowPresenter::RefusalOf(const heroes::Character& candidate) const {
  if (candidate.level() < _roomData->template_().min_char_level) return WarningCode::low_char_level;
  // The selected slot is skipped because its member would be replaced, and the same uid because it
  // is the same champion. With a champion in slot 0, another one is refused for slot 1.
  for (const auto& [slot, member] : _team.charactersInSlots())
    if (slot != _selectedSlotIndex && IsChampion(candidate) && IsChampion(*member) &&
        member->uid() != candidate.uid())
      return WarningCode::already_has_champion_in_team;
  return WarningCode::none;
}

}  // namespace dungeons_gui
