/*
 * Draws the run game's candidate cards and the window around them. A card keeps two callbacks, for
 * the ability and for party membership, and asks them again at each update. The window itself
 * decides nothing: its caller passes in the slot, the progress and the hero.
 */
#include "gui/dungeons/picker/RunGameSelectCharacterWindow.h"

#include "engine/ui/Text.h"
#include "game/heroes/Character.h"
#include "game/heroes/CharacterState.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

void RunGameCharacterCard::InitCharacterByType(CharacterPtr character, rungame_gui::AbilityCheck checkAbility,
                                               CharacterTest selfSelectedFunc, CharacterTest isInParty) {
  // UpdateCharacter calls both callbacks, so they are set before the card subscribes to events.
  _isInParty = std::move(isInParty);
  _checkAbility = std::move(checkAbility);
  InitAndSubscribeOnEvents(std::move(character), std::move(selfSelectedFunc));
  UpdateCharacter(false);
}

void RunGameCharacterCard::UpdateCharacter(bool) {
  const CharacterPtr hero = character();
  rungame_gui::ShowRunGameStats(_statWidgets, *hero);
  _ability->UpdateAbility(_checkAbility, hero->uid());

  const bool isInParty = _isInParty(*hero);
  UpdateCharacterBase(false, !isInParty);
  // Comes after UpdateCharacterBase so that it has the last word on this bubble. A party member
  // gets the run game's bubble instead; a hero who is InRunnerGame but not in the party gets
  // neither.
  if (isInParty || hero->status().state == heroes::CharacterState::InRunnerGame)
    _statusBubble->SetActive(false);
  _runGameStatusBubble->SetActive(isInParty);
}

void RunGameSelectCharacterWindow::Init(int32_t slotIndex, int32_t segment, int32_t encounter) {
  // With slotIndex 1, the three widgets get the scales 1, 1.2 and 1. An index outside the list
  // enlarges none.
  for (int32_t slot = 0; const auto& widget : _abilitySlots)
    widget->transform().SetLocalScale(Vector3::One() * (slot++ == slotIndex ? Selected : Unselected));
  UpdateEncounters(segment, encounter);
}

void RunGameSelectCharacterWindow::UpdateEncounters(int32_t segment, int32_t encounter) {
  // Both numbers count from 0 but are shown from 1: segment 0 and encounter 3 give "1-4".
  _segmentsCounter->SetText(Format("{0}-{1}", segment + 1, encounter + 1));
}

void RunGameSelectCharacterWindow::SetEmptyTeamWarning(bool isEnabled) {
  SetShown(_emptyTeamWarning, isEnabled);
}

Ref<rungame_gui::RunGameAbilityWidget> RunGameSelectCharacterWindow::GetSlot(int32_t slot) const {
  if (slot >= 0 && slot < std::ssize(_abilitySlots)) return _abilitySlots[size_t(slot)];
  CustomLog::LogError(Format("$no slot:: {0}", slot));
  return {};
}

void RunGameSelectCharacterWindow::SetHero(const heroes::Character* hero) {
  _emptyAvatar->SetActive(!hero);
  _statRoot->SetActive(hero);
  if (!hero) return _avatar->Clear();
  _avatar->Show(*hero);
  // llround rounds halves away from zero, so an attack of 12.5 is formatted as 13.
  _statValue->SetText(TextValueFormatter::FormatNumerical(std::llround(rungame_gui::RunGameAttackOf(*hero))));
}

}  // namespace dungeons_gui
