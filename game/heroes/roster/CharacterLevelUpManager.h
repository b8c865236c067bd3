#pragma once

#include <map>

#include "game/heroes/ICharacterManager.h"
#include "gui/core/UIMode.h"
#include "libs/tasks/IBrambleTask.h"

namespace commands {
class IRKCommandDispatcher;
}  // namespace commands
namespace gui {
class IGUIManager;
}  // namespace gui

namespace heroes {

// Gives a badge to each character who has reached a new level, until the player has seen this level. When the
// UI changes to a mode with UIMode::ShowHeroLevelUp, opens a window about one of these characters.
class CharacterLevelUpManager final : public Tracked {
 public:
  CharacterLevelUpManager(IRKCommandDispatcher& dispatcher, ICharacterManager& characters,
                          gui::IGUIManager& guiManager);

  // If the player hasn't seen the character's new level, a window shows it in the next frame, in any UI mode.
  void TryShowLevelUp(const CharacterPtr& character);
  void ShowLevelUpWindow(const Character& character, int32_t lastLevel);
  // Removes the badge for the character's new level, which the player has seen now. Throws for workers.
  void ReportShown(CharacterType characterType, uint32_t characterUid, int32_t heroLevel);

 private:
  void OnAfterSync();
  void OnPreConnect();
  void OnCharacterChanged(const CharacterPtr& character);
  void OnHeroRemoved(const HeroPtr& hero);
  void OnUiModeChanged(gui::UIMode);
  IBrambleTask<> TryProcessLevelUpInNextFrame();
  IBrambleTask<> ShowLevelUpWindowNextFrame(CharacterPtr character);

  // The last level that the player saw; nullopt if it is the current one, or if the character is new.
  std::optional<int32_t> UnshownSince(const Character& character);
  CharacterPtr PreviewAt(const Character& character, int32_t level);
  void RemoveBadge(CharacterType type, uint32_t uid);

  IRKCommandDispatcher& _dispatcher;
  ICharacterManager& _characters;
  gui::IGUIManager& _guiManager;
  std::map<std::pair<CharacterType, uint32_t>, int32_t> _shownLevels;
};

}  // namespace heroes
