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

const CharacterDialogData* CharacterDialogService::GetDialogData(const std::string& name) {
  if (auto known = _dialogs.find(name); known != _dialogs.end()) return &known->second;
  std::optional<CharacterDialogData> loaded = _parser.LoadDialog(name);
  if (!loaded) {
    CustomLog::LogError("Unable to load dialog '" + name + "'");
    return nullptr;
  }
  loaded->name = name;
  return &(_dialogs[name] = std::move(*loaded));
}

std::shared_ptr<CharacterDialogHandler> CharacterDialogService::ShowDialog(const std::string& name) {
  auto handler = std::make_shared<CharacterDialogHandler>();
  if (const CharacterDialogData* data = GetDialogData(name)) {
    _presenter = NewPresenter<CharacterDialogPresenter>();
    _presenter->Show(*data, handler);
  } else {
    handler->Done();
  }
  return handler;
}

void CharacterDialogService::HardReset() {
  if (_presenter) _presenter->HardClose();
}

}  // namespace goals_gui
