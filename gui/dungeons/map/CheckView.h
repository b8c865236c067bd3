#pragma once

#include "game/data/CharacterType.h"
#include "game/data/Stats.h"
#include "game/dungeons/CheckDifficulty.h"
#include "gui/dungeons/DungeonForward.h"
namespace heroes_gui {
class CharacterPortrait;
}

namespace dungeons_gui {

// A skill check of a dungeon run: its stat and required value, the face and name of the chosen character, and
// how hard the check is for him.
class CheckView : public UIElement {
 public:
  Stats stats() const { return _stat; }
  int32_t index() const { return _checkIndex; }
  uint32_t characterId() const { return _characterId; }  // 0: nobody
  CharacterType characterType() const { return _characterType; }
  bool characterSelected() const { return _characterId != 0; }
  CheckDifficulty checkDifficulty() const { return _checkDifficulty; }

  void UpdateCheckData(const RKDungeonRunCheck& check);
  virtual void UpdateCheckDiffuculty(CheckDifficulty checkDifficulty);
  virtual void ClearCharacter();

 protected:
  void ShowCheck(const RKDungeonRunCheck& check, int32_t checkIndex);
  void ShowCharacter(const heroes::Character& character, CheckDifficulty checkDifficulty);

  AUTHORED(Text, _value);
  AUTHORED(Image, _checkIcon);
  AUTHORED(Image, _checkDifficultyIcon);
  AUTHORED(heroes_gui::CharacterPortrait, _portrait);

 private:
  void ColorValue(CheckDifficulty difficulty);

  AUTHORED(Text, _characterName);

  Stats _stat = Stats::none;
  int32_t _checkIndex = 0;
  uint32_t _characterId = 0;
  CharacterType _characterType = CharacterType::hero;
  CheckDifficulty _checkDifficulty = CheckDifficulty::normal;
};

// The character who is chosen for a skill check, in the window where he can be replaced.
class DungeonSelectedCharacterView final : public CheckView {
 public:
  void SetCheckData(const RKDungeonRunCheck& check, int32_t statCheckIndex) {
    ShowCheck(check, statCheckIndex);
  }
  void Show(const heroes::Character& character, CheckDifficulty checkDifficulty);
  void Hide() { object().SetActive(false); }
};

}  // namespace dungeons_gui
