#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/heroes/HeroCommands.h"
#include "gui/controls/previews/PreviewCharacterPresenter.h"
#include "gui/core/Presenter.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace heroes_gui {

class CharacterLevelUpWindow;

// Shows what a character gains by a number of levels. He must still have the old level. If he has already
// reached the new one, pass a copy with the old level.
class CharacterLevelUpWindowPresenter final : public Presenter {
 public:
  Event<> onCommit;  // raised once, when the player continues or the window has gone

  void Show(const CharacterPtr& character, int32_t levelDiff);

 private:
  void OnCommit();

  Ref<CharacterLevelUpWindow> _window;
  CharacterStage _stage;
};

// Opens the window for the levels that the CharacterLevelUpManager has found.
class CharacterLevelUpOpener final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);

 private:
  void Open(const ShowCharacterLevelUpCommand& command);
};

}  // namespace heroes_gui
