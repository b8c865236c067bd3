/*
 * Connects the rename window with the name generator. ShowWindow fills the window and listens to
 * it, and a random name goes back into the same field through Init.
 */
#include "gui/heroes/rename/RenameCharacterWindowPresenter.h"

#include "game/heroes/RandomizeNameGenerator.h"
#include "gui/heroes/rename/RenameCharacterWindow.h"

namespace heroes_gui {

void RenameCharacterWindowPresenter::ShowWindow(const std::string& characterName, bool isFemale) {
  _isFemale = isFemale;
  _window = LoadWindow<RenameCharacterWindow>();
  _window->Init(characterName);
  _window->onRenameCharacter.Add(this, &RenameCharacterWindowPresenter::OnRenamed);
  _window->onRandomizeName.Add(this, &RenameCharacterWindowPresenter::OnRandomizeName);
  _window->Show();
}

void RenameCharacterWindowPresenter::OnRandomizeName() {
  // The generator also gets the text that is in the field now.
  _window->Init(_names.GetHeroRandomName(_isFemale, _window->characterName()));
}

}  // namespace heroes_gui
