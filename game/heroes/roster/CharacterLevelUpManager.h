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

// Remembers which level of each character the player has seen. A character with a higher level gets a badge.
// When the screen changes to a mode that allows it, a window shows one such character.
class CharacterLevelUpManager final : public Tracked {
 public:
  CharacterLevelUpManager(IRKCommandDispatcher& dispatcher, ICharacterManager& characters,
                          gui::IGUIManager& guiManager);

  // Shows the window in the next frame, in any mode of the screen, if the character has a new level.
  void TryShowLevelUp(const CharacterPtr& character);
  void ShowLevelUpWindow(const Character& character, int32_t lastLevel);
  // Raises an error for a worker.
  void ReportShown(CharacterType characterType, uint32_t characterUid, int32_t heroLevel);

 private:
  void OnAfterSync();
  void OnPreConnect();
  void OnCharacterChanged(const CharacterPtr& character);
  void OnHeroRemoved(const HeroPtr& hero);
  void OnUiModeChanged(gui::UIMode);
  IBrambleTask<> TryProcessLevelUpInNextFrame();
  IBrambleTask<> ShowLevelUpWindowNextFrame(CharacterPtr character);

  // The last level that was shown, if the character is above it. A new character has nothing to show.
  std::optional<int32_t> UnshownSince(const Character& character);
  CharacterPtr PreviewAt(const Character& character, int32_t level);
  void RemoveBadge(CharacterType type, uint32_t uid);

  IRKCommandDispatcher& _dispatcher;
  ICharacterManager& _characters;
  gui::IGUIManager& _guiManager;
  std::map<std::pair<CharacterType, uint32_t>, int32_t> _shownLevels;
};

}  // namespace heroes
