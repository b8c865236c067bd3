/*
 * Connects the buttons of the settings dialogs to events and fills in their texts. OnCreated
 * attaches the listeners and Init later writes the data of the view model, so a tap only raises an
 * event and the owner of the dialog decides what happens. The dialog that confirms a deletion
 * differs: it keeps a delegate from its Init and calls it on the tap.
 */
#include "gui/common/settings/SettingsWindows.h"

#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/switches/SettingsSliderWidget.h"
#include "gui/localisation/ChooseLanguageButton.h"
#include "gui/localisation/Texts.h"

namespace gui {

void SettingsWindow::OnCreated() {
  _contactUsButton->AddClickListener(this, onContactUsButton);
  _manageAccountButton->AddClickListener(this, onManageAccountClicked);
  _pushSelector->AddClickListener(this, onPushButtonClick);
  _copyButton->AddClickListener(this, onCopyClick);
  _googleButton->AddClickListener(this, onChangeAccount);
  // The chosen language is dropped here, because `onChooseLangButton` has no argument.
  _chooseLanguageButton->OnChooseLang.Add(this, [this](const std::string&) { onChooseLangButton.Raise(); });
  _sendRovLogsButton->onClick.Add(this, &SettingsWindow::OnSendLogsClick);
  if (_fakeButton) _fakeButton->onClick.Add(this, &SettingsWindow::OnFakeClick);
  _loggedInButton->AddClickListener([] {});
  _loggedInButton->SetLock(ButtonLockReasons::logged_in_google, true, {},
                           GUIConstants::settings().warning_colors.neutral.ToHex());
}

void SettingsWindow::Init(const SettingsWindowViewModel& model) {
  _buildVersion->SetText(model.fullVersion);
  _userId->SetText(model.userId);
  // Exactly one of these two buttons is visible, depending on the login.
  _loggedInButton->object().SetActive(model.isLoggedIn);
  _googleButton->object().SetActive(!model.isLoggedIn);
  _manageAccountButton->object().SetActive(false);
}

void SettingsWindow::InitLocale(const std::string& code, bool useBold) {
  _chooseLanguageButton->Init(code, false, useBold);
}

// Only shows the state. A tap raises `onPushButtonClick` and moves nothing, so the owner must call
// this when the state has changed.
void SettingsWindow::UpdatePushState(bool isOn) {
  _pushSlider->SetSliderValue(isOn ? 1 : 0);
  _pushSlider->SetValueText(
      Localized(isOn ? SettingsSliderWidget::ON_STATE : SettingsSliderWidget::OFF_STATE));
}

void ContactUsWindow::OnCreated() {
  auto link = [this](const Ref<ButtonProxy>& button, SocialType type) {
    // `type` must be copied, because the listener outlives this call of `link`.
    button->AddClickListener(this, [this, type] { onLinkClick.Raise(type); });
  };
  link(_discordButton, SocialType::discord_url);
  link(_twitterButton, SocialType::twitter_url);
  link(_facebookButton, SocialType::facebook_url);
  link(_instagramButton, SocialType::instagram_url);
  _faqButton->AddClickListener(this, onFaqClick);
}

void ManageAccountWindow::OnCreated() {
  _copyButton->AddClickListener(this, onCopyClick);
  _deleteAccountButton->AddClickListener(this, onDeleteAccount);
}

void ManageAccountWindow::Init(const SettingsWindowViewModel& model) { _userId->SetText(model.userId); }

void ConfirmDeleteAccountWindow::OnCreated() {
  _contactUsButton->AddClickListener(this, &ConfirmDeleteAccountWindow::OnContactUsClick);
}

void ConfirmDeleteAccountWindow::OnContactUsClick() {
  // The delegate moves to a local variable before Close, so the last call needs no member of a
  // window that is already closed.
  Delegate<> deleteAccount = std::exchange(_deleteAccDelegate, {});
  Close();
  deleteAccount();
}

}  // namespace gui
