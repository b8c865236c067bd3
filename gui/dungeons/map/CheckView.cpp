/*
 * Keeps what the check cards have in common: the check, the chosen character and the difficulty
 * for him. ShowCheck clears the character, so ShowCharacter has to come after it. Both end in
 * virtual methods, through which a derived card updates its own parts.
 */
#include "gui/dungeons/map/CheckView.h"

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/heroes/Character.h"
#include "gui/controls/GUIConstants.h"
#include "gui/heroes/cells/CharacterCardParts.h"

namespace dungeons_gui {

void CheckView::ShowCheck(const RKDungeonRunCheck& check, int32_t checkIndex) {
  _checkIndex = checkIndex;
  _stat = check.stat;
  UpdateCheckData(check);
  GUIConstants::LoadStatIcon(_checkIcon, _stat);
  ClearCharacter();
}

// Changes only the required value and keeps the chosen character, whereas ShowCheck would clear
// him.
void CheckView::UpdateCheckData(const RKDungeonRunCheck& check) {
  _value->SetText(std::to_string(check.difficulty));
}

void CheckView::ClearCharacter() {
  _characterId = 0;
  _portrait->Clear();
  ColorValue(CheckDifficulty::normal);
}

void CheckView::ShowCharacter(const heroes::Character& character, CheckDifficulty checkDifficulty) {
  _characterId = character.uid();
  _characterType = character.characterType();
  _portrait->Show(character);
  _characterName->SetText(heroes_gui::DisplayName(character));
  UpdateCheckDiffuculty(checkDifficulty);
}

void CheckView::UpdateCheckDiffuculty(CheckDifficulty checkDifficulty) {
  _checkDifficulty = checkDifficulty;
  ColorValue(checkDifficulty);
  _checkDifficultyIcon->SetColor(Color::White());
  GUIConstants::LoadCheckDifficulty(_checkDifficultyIcon, checkDifficulty);
}

void CheckView::ColorValue(CheckDifficulty difficulty) {
  // The current alpha is kept because DungeonCheckView hides and reveals the value through it; a
  // plain colour could make a hidden value visible.
  _value->SetColor(GUIConstants::GetCheckDifficultyColor(difficulty).WithAlpha(_value->alpha()));
}

void DungeonSelectedCharacterView::Show(const heroes::Character& character, CheckDifficulty checkDifficulty) {
  object().SetActive(true);
  ShowCharacter(character, checkDifficulty);
}

}  // namespace dungeons_gui
