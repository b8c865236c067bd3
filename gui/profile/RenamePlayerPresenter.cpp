/*
 * Lets the player change his name: the window raises the new name, the user service sends it, and
 * the service's callback either closes the window or shows a warning.
 */
#include "gui/profile/RenamePlayerPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "game/player/IUserInfoService.h"
#include "gui/core/GUITriggers.h"
#include "gui/profile/RenamePlayerWindow.h"

namespace profile_gui {

void RenamePlayerPresenter::Show() {
  _renameWindow = LoadWindow<RenamePlayerWindow>();
  _renameWindow->Init(nickname());
  _renameWindow->onRenameCharacter.Add(this, &RenamePlayerPresenter::Rename);
  _renameWindow->Show();
  _users.RenameCallback.Add(this, &RenamePlayerPresenter::OnRenamed);
}

std::string RenamePlayerPresenter::nickname() const {
  // Empty until the service has the player's data.
  return _users.userInfo() ? _users.userInfo()->nickname : "";
}

void RenamePlayerPresenter::Rename(const std::string& name) {
  // An unchanged name needs no request and counts as a success, which closes the window.
  if (name == nickname())
    OnRenamed(true);
  else
    _users.SetPlayerName(name);
}

void RenamePlayerPresenter::OnRenamed(bool isSuccess) {
  // The callback belongs to the service, so a result can arrive when the window is already gone or
  // closing.
  if (!_renameWindow || _renameWindow->isClosing()) return;
  if (isSuccess) return _renameWindow->Close();
  // The window stays open after a failure, so that another name can be tried.
  _renameWindow->RenameFailed();
  _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::player_name_exist));
}

}  // namespace profile_gui
