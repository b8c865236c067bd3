#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/heroes/HeroCommands.h"
#include "gui/controls/previews/PreviewCharacterPresenter.h"
#include "gui/core/Presenter.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace heroes_gui {

class CharacterLevelUpWindow;

// Shows what a character gains by a number of levels. The character must still have the old level: for levels
// that he has already, give it a copy.
class CharacterLevelUpWindowPresenter final : public Presenter {
 public:
  Event<> onCommit;  // once, when the player goes on or the window has gone

  void Show(const CharacterPtr& character, int32_t levelDiff);

 private:
  void OnCommit();

  Ref<CharacterLevelUpWindow> _window;
  CharacterStage _stage;
};

// Opens it for the levels that the CharacterLevelUpManager has found.
class CharacterLevelUpOpener final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);

 private:
  void Open(const ShowCharacterLevelUpCommand& command);
};

}  // namespace heroes_gui
