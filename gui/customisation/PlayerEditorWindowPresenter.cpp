/*
 * Connects the editor window to the wardrobe, the checkout and the preview. Whatever the player
 * picks is collected in _tryOn, and the figure in the preview follows its events. Saving, buying,
 * cancelling and leaving by the ready button all end in MakePhoto, which locks the window and
 * closes it once the portrait is done. Show has to run first, because it loads the window that the
 * other methods use.
 */
#include "gui/customisation/PlayerEditorWindowPresenter.h"

#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "engine/ui/Canvas.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/player/IUserInfoService.h"
#include "game/scene/photo/IPhotoService.h"
#include "gui/controls/GUIUtils.h"
#include "gui/customisation/PlayerEditorWindow.h"
#include "gui/localisation/Texts.h"
#include "gui/profile/RenamePlayerPresenter.h"

namespace customisation_gui {

// The wardrobe and the shopping list take a reference to _tryOn in their member initialisers, so
// _tryOn has to stay declared before them.
PlayerEditorWindowPresenter::PlayerEditorWindowPresenter(ICustomisationManager& customisationManager,
                                                         IServerTimeModel& time,
                                                         player::IUserInfoService& users,
                                                         scene::IPhotoService& photoService)
    : _customisationManager(customisationManager),
      _users(users),
      _photoService(photoService),
      _tryOn(customisationManager, time),
      _preview(scene::CharacterPreviewViewModel(customisationManager.avatarItems()),
               PreviewSceneName::PlayerAvatar, scene::EquipFlow::ResolveMergeConflicts) {}

void PlayerEditorWindowPresenter::Show(Delegate<> onCommit) {
  _onCommit = std::move(onCommit);
  _window = LoadWindow<PlayerEditorWindow>();
  _window->onAppearance.Add(this, [this] { _wardrobe.Show(CustomisationCategory::Appearance); });
  _window->onClothes.Add(this, [this] { _wardrobe.Show(CustomisationCategory::Clothes); });
  _window->onNameEdit.Add(this, [this] {
    // Without user info the nickname is empty, and there is no name to edit yet.
    if (!nickname().empty()) NewPresenter<profile_gui::RenamePlayerPresenter>()->Show();
  });
  _window->onReady.Add(this, &PlayerEditorWindowPresenter::Finish);
  _window->onCommit.Add(this, &PlayerEditorWindowPresenter::Commit);
  _window->onCancelClick.Add(this, &PlayerEditorWindowPresenter::AskToCancel);
  _window->onShow.Add(this, &PlayerEditorWindowPresenter::RefreshButtons);
  _window->onClosing.Add(this, [this] { _preview.HidePreview(); });
  // Commit has returned long before this, so the saving it skipped is done here, before the window
  // closes.
  _shoppingList.onBought.Add(this, [this] {
    SetCustomisationItems();
    MakePhoto(true);
  });
  // The service can report a change while no window is open, hence the check.
  _users.onCurrentUserUpdated.AddListener(this, [this](const RKUserInfo& info) {
    if (_window) _window->SetName(info.nickname);
  });
  _window->SetName(nickname());

  _preview.ShowScene();
  _preview.SubscribeToCustomisationEvents(_tryOn);
  _preview.ShowPreview();
  _preview.SetCameraPosition(scene::CameraPositions::Default);
  _window->Show();
}

void PlayerEditorWindowPresenter::RefreshButtons() {
  _window->ChangeState(_tryOn.needToEquipAvatar(), _tryOn.GetShoppingList().size());
}

std::string PlayerEditorWindowPresenter::nickname() const {
  return _users.userInfo() ? _users.userInfo()->nickname : "";
}

// ---- saving and cancelling

void PlayerEditorWindowPresenter::Commit() {
  // Nothing is saved while unbought items are left. The checkout takes over, and its onBought
  // handler saves them.
  if (!_tryOn.GetShoppingList().empty()) return _shoppingList.Show();
  SetCustomisationItems();
  RefreshButtons();
  Finish();
}

void PlayerEditorWindowPresenter::AskToCancel() {
  auto cancel = [this] {
    // The choices are rolled back before the photo, so that the portrait does not show them.
    _tryOn.CancelAll();
    RefreshButtons();
    MakePhoto(true);
  };
  GUIUtils::ShowTwoButtonsPopup({.title = Localized("gui/warning/changes_cancel/title"),
                                 .message = Localized("gui/warning/changes_cancel/description"),
                                 .okButton = Localized("gui/general/button/accept"),
                                 .cancelButton = Localized("gui/general/button/cancel"),
                                 .onOk = {this, cancel}});
}

// Saves the chosen items. Only the figure in the preview knows which of them are `hidden` by others.
void PlayerEditorWindowPresenter::SetCustomisationItems() {
  CustomisationItems items = _tryOn.choosedItems();
  _customisationManager.SetCustomisationItems(items);
  // The map points to the same items as the list, so the flags written below reach both. Of two
  // items with one ident, the later one stays.
  OrderedMap<std::string, CustomisationItemPtr> byIdent;
  for (const CustomisationItemPtr& item : items) byIdent[item->ident()] = item;
  // Chosen items that the figure does not wear keep their old flags, and worn ones that were not
  // chosen are skipped.
  for (const auto& worn : _preview.GetCurrentCustomizations())
    if (CustomisationItemPtr* item = byIdent.Find(worn->ident)) {
      (*item)->hidden = worn->hidden;
      (*item)->lastUse = worn->lastUse;
    }
  _customisationManager.SendCustomisationItems(byIdent);
}

void PlayerEditorWindowPresenter::Finish() {
  MakePhoto(false);
  // The delegate is emptied before the call, so a second Finish cannot run it again. It does not
  // wait for the photo, which may still be under way.
  std::exchange(_onCommit, {})();
}

void PlayerEditorWindowPresenter::MakePhoto(bool forceClose) {
  // Taking the portrait needs a few frames, in which no button may be pressed.
  _window->object().GetOrAdd<CanvasGroup>()->SetInteractable(false);
  // Runs when the photo has ended, and by then the window may be gone.
  auto close = [this, forceClose](const Ref<Texture>&) {
    if (_window) _window->CloseWith({.withAnimation = !forceClose});
  };
  _photoService.UpdatePlayerPhoto(_preview.transform(), _users.currentUserId()).OnEnded({this, close});
}

}  // namespace customisation_gui
