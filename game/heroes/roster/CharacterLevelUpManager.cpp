/*
 * Tracks for each character the last level the player has been shown, and tells him about levels
 * gained since. A level change sends a badge; the window opens when the UI mode allows it, or
 * through TryShowLevelUp. Both ways wait a moment, ask UnshownSince after the wait and end in
 * ShowLevelUpWindow, which records the level and removes the badge. Listening to the UI mode
 * starts after a sync and stops before the next connection.
 */
#include "game/heroes/roster/CharacterLevelUpManager.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "game/heroes/HeroCommands.h"
#include "gui/core/IGUIManager.h"
#include "libs/base/Text.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace heroes {

namespace {

std::string GetLevelUpPattern(CharacterType type, uint32_t uid) {
  if (type == CharacterType::hero) return NotificationHelper::GetNameForLevelUpHero(uid);
  if (type == CharacterType::champion) return NotificationHelper::GetNameForLevelUpChampion(uid);
  throw OutOfRangeError(Format("Can not create pattern for character type {0}", type), "characterType");
}

IBrambleTask<> NextFrameComes() { return BrambleTasksUtilities::Delay(std::chrono::milliseconds(1)); }

}  // namespace

CharacterLevelUpManager::CharacterLevelUpManager(IRKCommandDispatcher& dispatcher,
                                                 ICharacterManager& characters, gui::IGUIManager& guiManager)
    : _dispatcher(dispatcher), _characters(characters), _guiManager(guiManager) {
  dispatcher.onAfterSync.Add(this, &CharacterLevelUpManager::OnAfterSync);
  dispatcher.onPreConnect.Add(this, &CharacterLevelUpManager::OnPreConnect);
}

void CharacterLevelUpManager::OnAfterSync() {
  for (const CharacterPtr& character : _characters.GetAllCharacters()) {
    // Remove the badge first, because OnCharacterChanged puts it back if a level is still unshown.
    RemoveBadge(character->characterType(), character->uid());
    OnCharacterChanged(character);
  }
  _characters.onHeroLevelChanged.AddListener(this, &CharacterLevelUpManager::OnCharacterChanged);
  _characters.onChampionLevelChanged.AddListener(this, &CharacterLevelUpManager::OnCharacterChanged);
  _characters.onCharacterChanged.AddListener(this, &CharacterLevelUpManager::OnCharacterChanged);
  _characters.onHeroRemoved.AddListener(this, &CharacterLevelUpManager::OnHeroRemoved);
  _guiManager.uiModeChanged.Add(this, &CharacterLevelUpManager::OnUiModeChanged);
}

void CharacterLevelUpManager::OnPreConnect() {
  _guiManager.uiModeChanged.Remove(this, &CharacterLevelUpManager::OnUiModeChanged);
}

// ---- badges

std::optional<int32_t> CharacterLevelUpManager::UnshownSince(const Character& character) {
  // A character seen for the first time has his current level stored as shown, so he gets no
  // window. First seen at 5, he gives nullopt; at 7 the result is 5, until ReportShown stores 7.
  const int32_t shown =
      _shownLevels.try_emplace({character.characterType(), character.uid()}, character.level()).first->second;
  return shown < character.level() ? std::optional(shown) : std::nullopt;
}

void CharacterLevelUpManager::OnCharacterChanged(const CharacterPtr& character) {
  if (UnshownSince(*character))
    _dispatcher.DispatchCommand(
        NewNotificationCommand{.pattern = GetLevelUpPattern(character->characterType(), character->uid())});
}

void CharacterLevelUpManager::OnHeroRemoved(const HeroPtr& hero) {
  RemoveBadge(CharacterType::hero, hero->uid());
}

void CharacterLevelUpManager::RemoveBadge(CharacterType type, uint32_t uid) {
  _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = GetLevelUpPattern(type, uid)});
}

void CharacterLevelUpManager::ReportShown(CharacterType characterType, uint32_t characterUid,
                                          int32_t heroLevel) {
  _shownLevels[{characterType, characterUid}] = heroLevel;
  RemoveBadge(characterType, characterUid);
}

// ---- the level-up window

void CharacterLevelUpManager::OnUiModeChanged(gui::UIMode) { TryProcessLevelUpInNextFrame(); }

IBrambleTask<> CharacterLevelUpManager::TryProcessLevelUpInNextFrame() {
  co_await NextFrameComes();
  // Read the mode after the wait, not from the event, because it may have changed meanwhile.
  if (!gui::HasFlag(_guiManager.uiMode(), gui::UIMode::ShowHeroLevelUp)) co_return;
  for (const CharacterPtr& character : _characters.GetAllCharacters())
    if (std::optional<int32_t> lastLevel = UnshownSince(*character)) {
      ShowLevelUpWindow(*character, *lastLevel);
      // Open one window for each change of mode. Other characters with unshown levels wait for a
      // later one.
      break;
    }
}

void CharacterLevelUpManager::TryShowLevelUp(const CharacterPtr& character) {
  if (UnshownSince(*character)) ShowLevelUpWindowNextFrame(character);
}

// The pointer is taken by value, so the character stays alive during the delay.
IBrambleTask<> CharacterLevelUpManager::ShowLevelUpWindowNextFrame(CharacterPtr character) {
  co_await NextFrameComes();
  // Check again: a change of the UI mode may have opened the window during the delay.
  if (std::optional<int32_t> lastLevel = UnshownSince(*character)) ShowLevelUpWindow(*character, *lastLevel);
}

CharacterPtr CharacterLevelUpManager::PreviewAt(const Character& character, int32_t level) {
  if (auto* champion = dynamic_cast<const Champion*>(&character))
    return _characters.CreateChampionPreview(
        champion->template_(), {.level = level, .rank = champion->rank(), .skin = champion->skin()});
  // A character who isn't a champion is taken to be a hero; a third kind would need its own branch
  // before this cast.
  auto& hero = static_cast<const Hero&>(character);
  HeroPtr preview = _characters.CreateHeroPreview(
      hero.template_(),
      {.level = level, .name = hero.name(), .colors = hero.colors(), .inventory = hero.inventory()});
  preview->SetCustomisations(hero.customisationItems());
  return preview;
}

void CharacterLevelUpManager::ShowLevelUpWindow(const Character& character, int32_t lastLevel) {
  // The preview shows the state before the gain: from 5 to 8 it is made at level 5, with 3 levels
  // gained.
  const ShowCharacterLevelUpCommand show{.preview = PreviewAt(character, lastLevel),
                                         .levelsGained = character.level() - lastLevel};
  // Record the level before the command goes out. If opening the window changes the UI mode, the
  // search must not find the same gain again.
  ReportShown(character.characterType(), character.uid(), character.level());
  _dispatcher.DispatchCommand(show);
}

}  // namespace heroes
