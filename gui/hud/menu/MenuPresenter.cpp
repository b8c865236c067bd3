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

void MenuPresenter::Show() {
  _menu = LoadWindow<MenuWindow>();
  _menu->onOpenCustomization.Add(this, &MenuPresenter::OpenCustomization);
  _menu->onOpenSettings.Add(this, &MenuPresenter::OpenSettings);
  _menu->onOpenBank.Add(this, &MenuPresenter::OpenBank);
  _menu->onOpenMail.Add(this, &MenuPresenter::OpenMail);
  _menu->onOpenNews.Add(this, &MenuPresenter::OpenNews);
  _menu->onAchievements.Add(this, &MenuPresenter::OpenAchievements);
  _menu->onOpenDailyBonus.Add(this, &MenuPresenter::OpenDailyBonus);
  _menu->onShow.Add(this, &MenuPresenter::TellShown);
  _menu->onHide.Add(this, &MenuPresenter::TellHidden);
  _menu->onClosed.Add(this, &MenuPresenter::TellHidden);
  _photoService.GetPlayerPhoto(_userInfoService.currentUserId(), _customisation.avatarItems())
      .OnLoaded({this, &MenuPresenter::OnPhotoReady});
  _menu->Show();
}

void MenuPresenter::OnPhotoReady(const Ref<Texture>& texture) {
  if (_menu && texture) _menu->SetPlayerAvatar(texture);
}

void MenuPresenter::OpenCustomization() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(profile_gui::OpenAvatarEditorCommand());
  _menu->Close();
}

void MenuPresenter::OpenSettings() {
  _menu->Close();
  NewPresenter<SettingsPresenter>()->Show();
}

void MenuPresenter::OpenBank() {
  _menu->Close();
  offers::OpenBank();
}

void MenuPresenter::OpenMail() {
  _menu->Close();
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(mail_gui::OpenMailCommand());
}

void MenuPresenter::OpenNews() {
  _menu->Close();
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(news_gui::OpenNewsCommand());
}

void MenuPresenter::OpenAchievements() {
  _menu->Close();
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(rewards_gui::OpenAchievementsCommand());
}

void MenuPresenter::OpenDailyBonus() {
  _menu->Close();
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(rewards_gui::OpenDailyBonusCommand());
}

}  // namespace gui
