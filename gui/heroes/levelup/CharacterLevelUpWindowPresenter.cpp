/*
 * Opens the level-up dialog on command and reports when the player is done with it. Show builds
 * the model first, then loads the window, fills it and its widgets, puts the character on the
 * preview stage, and starts the animation just before showing the window. CharacterLevelUpOpener
 * makes a new presenter for each command.
 */
#include "gui/heroes/levelup/CharacterLevelUpWindowPresenter.h"

#include "core/commands/Handlers.h"
#include "game/heroes/Character.h"
#include "gui/heroes/levelup/CharacterLevelUpWindow.h"
#include "gui/heroes/stats/StatsDiffWidget.h"
#include "gui/heroes/widgets/NameWidget.h"

namespace heroes_gui {

void CharacterLevelUpWindowPresenter::Show(const CharacterPtr& character, int32_t levelDiff) {
  const auto model = CharacterLevelUpWindowViewModel::Create(character, levelDiff);
  _window = LoadWindow<CharacterLevelUpWindow>();
  _window->onCommit.Add(this, &CharacterLevelUpWindowPresenter::OnCommit);
  _window->onClosing.Add(this, [this] { _stage.Hide(); });
  // Covers a window closed without the commit button. Once OnCommit has cleared the listeners, a
  // raise from here reaches none of them.
  _window->onClosed.Add(this, [this] { onCommit.Raise(); });
  _window->Init(model);
  StatsDiffWidgetPresenter(_window->statsDiffWidget).ShowDiff(model.mainStatsDelta, character->mainStat());
  CharacterNameWidgetPresenter(_window->nameWidgetView).Show(character);
  _stage.Show(scene::CharacterPreviewViewModel(character->looks()));
  _window->Celebrate();
  _window->Show();
}

// The window closes first, because a listener of onCommit may open it again for the next character.
void CharacterLevelUpWindowPresenter::OnCommit() {
  _window->CloseWith({});
  onCommit.Raise();
  onCommit.Clear();
}

void CharacterLevelUpOpener::BindHandlers(Handlers& on) { on(&CharacterLevelUpOpener::Open, CreateInstance); }

void CharacterLevelUpOpener::Open(const ShowCharacterLevelUpCommand& command) {
  NewPresenter<CharacterLevelUpWindowPresenter>()->Show(command.preview, command.levelsGained);
}

}  // namespace heroes_gui
