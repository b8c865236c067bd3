#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/heroes/HeroCommands.h"
#include "gui/controls/previews/PreviewCharacterPresenter.h"
#include "gui/core/Presenter.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace heroes_gui {

class CharacterLevelUpWindow;

// Shows what a character gains with one or more new levels.
class CharacterLevelUpWindowPresenter final : public Presenter {
 public:
  Event<> onCommit;  // raised once, when the window closes

  // `character` must have the old level; if necessary, pass a copy.
  void Show(const CharacterPtr& character, int32_t levelDiff);

 private:
  void OnCommit();

  Ref<CharacterLevelUpWindow> _window;
  CharacterStage _stage;
};

// Opens the window about new levels when the CharacterLevelUpManager sends a command for that.
class CharacterLevelUpOpener final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);

 private:
  void Open(const ShowCharacterLevelUpCommand& command);
};

}  // namespace heroes_gui
