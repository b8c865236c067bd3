/*
 * Loads the menu window, connects its entries to their features and passes its visibility on to
 * the presenter's own events. Five entries share the Open template, which dispatches a command,
 * while settings and the bank have handlers of their own. In each case the menu closes first and
 * the feature opens second. The player's photo is requested on the way and arrives through a
 * callback.
 */
#include "gui/hud/menu/MenuPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/offers/OpenBank.h"
#include "game/player/IUserInfoService.h"
#include "game/scene/photo/IPhotoService.h"
#include "gui/common/settings/SettingsPresenter.h"
#include "gui/hud/menu/MenuWindow.h"
#include "gui/mail/OpenMailCommand.h"
#include "gui/news/OpenNewsCommand.h"
#include "gui/profile/ProfileCommands.h"
#include "gui/rewards/ProgrammeCommands.h"

namespace gui {

// The command is a template argument, so each instance has the plain signature that onMenuClick
// needs. The command must be default constructible.
template <class OpenCommand>
void MenuPresenter::Open() {
  _menu->Close();
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(OpenCommand());
}

void MenuPresenter::Show() {
  _menu = LoadWindow<MenuWindow>();
  _menu->customizationMenuItem->onMenuClick.Add(this,
                                                &MenuPresenter::Open<profile_gui::OpenAvatarEditorCommand>);
  _menu->settingsMenuItem->onMenuClick.Add(this, &MenuPresenter::OpenSettings);
  _menu->bankMenuItem->onMenuClick.Add(this, &MenuPresenter::OpenBank);
  _menu->mailMenuItem->onMenuClick.Add(this, &MenuPresenter::Open<mail_gui::OpenMailCommand>);
  _menu->newsMenuItem->onMenuClick.Add(this, &MenuPresenter::Open<news_gui::OpenNewsCommand>);
  _menu->achievementsMenuItem->onMenuClick.Add(this,
                                               &MenuPresenter::Open<rewards_gui::OpenAchievementsCommand>);
  _menu->dailyBonusMenuItem->onMenuClick.Add(this, &MenuPresenter::Open<rewards_gui::OpenDailyBonusCommand>);
  // These handlers are added before Show, so that the first onShow isn't missed. Both onHide and
  // onClosed lead to TellHidden, so a window that raises both makes onHideMenu fire twice.
  _menu->onShow.Add(this, &MenuPresenter::TellShown);
  _menu->onHide.Add(this, &MenuPresenter::TellHidden);
  _menu->onClosed.Add(this, &MenuPresenter::TellHidden);
  // The menu doesn't wait for the photo.
  _photoService.GetPlayerPhoto(_userInfoService.currentUserId(), _customisation.avatarItems())
      .OnLoaded({this, &MenuPresenter::OnPhotoReady});
  _menu->Show();
}

void MenuPresenter::OnPhotoReady(const Ref<Texture>& texture) {
  // The photo can come when there is no menu any more, or come back empty. In both cases the
  // portrait stays as it is.
  if (_menu && texture) _menu->SetPlayerAvatar(texture);
}

void MenuPresenter::OpenSettings() {
  _menu->Close();
  NewPresenter<SettingsPresenter>()->Show();
}

void MenuPresenter::OpenBank() {
  _menu->Close();
  offers::OpenBank();
}

}  // namespace gui
