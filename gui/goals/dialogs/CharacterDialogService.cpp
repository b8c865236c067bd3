/*
 * Starts dialogs by name and hands the caller a handler that reports when the dialog is done. Each
 * dialog that loads gets a presenter of its own, and `_presenter` keeps the latest for HardReset.
 */
#include "gui/goals/dialogs/CharacterDialogService.h"

#include "core/assets/IInstantiateService.h"
#include "core/commands/Handlers.h"
#include "core/storage/IWritableStorage.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/goals/dialogs/CharacterDialogPresenter.h"
#include "libs/logging/CustomLog.h"

namespace goals_gui {

CharacterDialogService::CharacterDialogService(IWritableStorage& storage) : _parser(storage) {}

void CharacterDialogService::BindHandlers(Handlers& on) {
  on(&CharacterDialogService::ShowDialogTest, CreateInIoC<ICharacterDialogService>);
}

std::shared_ptr<CharacterDialogHandler> CharacterDialogService::ShowDialog(const std::string& name) {
  auto handler = std::make_shared<CharacterDialogHandler>();
  // The dialog's file is read each time, because a reconnect may have replaced it.
  if (std::optional<CharacterDialogData> data = _parser.LoadDialog(name)) {
    data->name = name;
    _presenter = NewPresenter<CharacterDialogPresenter>();
    _presenter->Show(std::move(*data), handler);
  } else {
    CustomLog::LogError("Unable to load dialog '" + name + "'");
    // The caller gets a handler in this case too, already done, so a dialog that can't be loaded
    // doesn't hold up whoever waits for it.
    handler->Done();
  }
  return handler;
}

void CharacterDialogService::HardReset() {
  if (_presenter) _presenter->HardClose();
}

}  // namespace goals_gui
