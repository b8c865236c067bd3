/*
 * Declares the service that loads a dialog by name and shows it, for direct callers and for a
 * command alike.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/goals/dialogs/CharacterDialogParser.h"
#include "game/goals/dialogs/ICharacterDialogService.h"
#include "game/goals/dialogs/ShowDialogCommand.h"

namespace core {
class IWritableStorage;
}

namespace goals_gui {

class CharacterDialogPresenter;

class CharacterDialogService final : public ICharacterDialogService, public BaseRKCommandSubscriber {
 public:
  explicit CharacterDialogService(IWritableStorage& storage);
  static void BindHandlers(Handlers& on);

  std::shared_ptr<CharacterDialogHandler> ShowDialog(const std::string& name) override;
  void HardReset() override;

 private:
  // The returned handler is dropped, so nothing here waits for the dialog's end.
  void ShowDialogTest(const ShowDialogCommand& command) { ShowDialog(command.name); }

  CharacterDialogParser _parser;
  // Empty until the first dialog has loaded.
  Ref<CharacterDialogPresenter> _presenter;
};

}  // namespace goals_gui
