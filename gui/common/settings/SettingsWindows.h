#pragma once

#include <string>

#include "game/data/settings/SettingsEnums.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace gui {

class ChooseLanguageButton;
class SettingsSliderWidget;

struct SettingsWindowViewModel {
  std::string fullVersion, userId;
  bool isLoggedIn = false;  // whether the player is logged in with Google
};

class SettingsWindow final : public GUIDialog {
 public:
  Event<> onContactUsButton, onManageAccountClicked, onChooseLangButton, onChangeAccount;
  Event<> onClickSendRovLogs, onFaceButtonClick, onPushButtonClick, onCopyClick;

  void Init(const SettingsWindowViewModel& model);
  void InitLocale(const std::string& code, bool useBold);
  void UpdatePushState(bool isOn);

  AUTHORED(SettingsSliderWidget, musicSlider);
  AUTHORED(SettingsSliderWidget, soundSlider);

 private:
  void OnCreated() override;
  void OnSendLogsClick() { onClickSendRovLogs.Raise(); }
  void OnFakeClick() { onFaceButtonClick.Raise(); }

  AUTHORED(SettingsSliderWidget, _pushSlider);
  // Takes the taps on `_pushSlider`, because only the operating system can allow or forbid notifications.
  AUTHORED(ButtonProxy, _pushSelector);
  AUTHORED(ChooseLanguageButton, _chooseLanguageButton);
  AUTHORED(ButtonProxy, _googleButton);
  AUTHORED(ButtonProxy, _loggedInButton);
  AUTHORED(ButtonProxy, _contactUsButton);
  AUTHORED(ButtonProxy, _manageAccountButton);
  AUTHORED(Text, _userId);
  AUTHORED(ButtonProxy, _copyButton);
  AUTHORED(Text, _buildVersion);
  AUTHORED(Button, _sendRovLogsButton);
  OPTIONAL(Button, _fakeButton);  // has no function; a tap only shows a warning
};

class ContactUsWindow final : public GUIDialog {
 public:
  Event<SocialType> onLinkClick;
  Event<> onFaqClick;

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _discordButton);
  AUTHORED(ButtonProxy, _twitterButton);
  AUTHORED(ButtonProxy, _facebookButton);
  AUTHORED(ButtonProxy, _instagramButton);
  AUTHORED(ButtonProxy, _faqButton);
};

class ManageAccountWindow final : public GUIDialog {
 public:
  Event<> onCopyClick, onDeleteAccount;
  void Init(const SettingsWindowViewModel& model);

 private:
  void OnCreated() override;

  AUTHORED(Text, _userId);
  AUTHORED(ButtonProxy, _copyButton);
  AUTHORED(ButtonProxy, _deleteAccountButton);
};

// Tells the player that he must ask the support desk to delete his account.
class ConfirmDeleteAccountWindow final : public GUIDialog {
 public:
  void Init(Delegate<> deleteAccDelegate) { _deleteAccDelegate = std::move(deleteAccDelegate); }

 private:
  void OnCreated() override;
  void OnContactUsClick();

  AUTHORED(ButtonProxy, _contactUsButton);
  Delegate<> _deleteAccDelegate;
};

}  // namespace gui
