/*
 * Declares the presenter that keeps the settings window in step with the game settings, the push
 * permission and the login. It holds a reference to each service it needs, and the window's events
 * lead to its private handlers. Show sets _window, which the volume and account handlers rely on,
 * while UpdatePushStatus can also run earlier.
 */
#pragma once

#include "core/native/INativeBindingsBridge.h"
#include "game/data/settings/SettingsEnums.h"
#include "gui/core/Presenter.h"

namespace ads {
class IMobileNotificationsManager;
}
namespace commands {
class IRKCommandDispatcher;
struct RKGameSettings;
}  // namespace commands
namespace core {
class IApplicationStatusService;
class IBrambleRovlogsService;
class IGameSettingsManager;
class IKinswayConnect;
class IPushPermissionStatusService;
class ISettings;
}  // namespace core
namespace data {
class ISettingsDict;
}
namespace external {
class IHelpshiftBridge;
}
namespace localisation {
class ILocalization;
}
namespace player {
class IUserInfoService;
}

namespace gui {

class SettingsSliderWidget;
class SettingsWindow;
// A forward declaration is enough, since viewModel is only declared here.
struct SettingsWindowViewModel;

// The settings window: sound, notifications, language, the account, and links to the publisher. Changes take
// effect at once, and are saved when the window closes.
class SettingsPresenter final : public Presenter {
 public:
  SettingsPresenter(IGameSettingsManager& gameSettings, IApplicationStatusService& applicationStatus,
                    ISettings& localSettings, player::IUserInfoService& userInfo,
                    IRKCommandDispatcher& dispatcher, localisation::ILocalization& localization,
                    external::IHelpshiftBridge& helpshift, IBrambleRovlogsService& rovlogs,
                    ISettingsDict& settingsDict, IPushPermissionStatusService& pushStatus,
                    INativeBindingsBridge& nativeBindings, ads::IMobileNotificationsManager& notifications,
                    IKinswayConnect& kinsway);
  void Show();

 private:
  SettingsWindowViewModel viewModel() const;
  // Returns a copy, so a change to it has no effect until ApplyNewClientSettings gets it.
  RKGameSettings settings() const;
  void CommitSettings();

  void OnMusicVolumeLevelChange(float level);
  void OnSoundVolumeLevelChange(float level);
  // The member pointer names the field to change, music_volume or sound_volume.
  void SetVolume(float RKGameSettings::* volume, SettingsSliderWidget& slider, float level);
  void UpdatePushStatus(NativeNotificationPermissionState state);
  void OnPushButtonClick();
  void ChooseLanguageClicked();

  bool IsLoggedInSocialPlatformProvider() const;
  void OnChangeAccountClicked();
  void OnCopyClick();
  void OnClickFaceButton();
  void OnClickSendRovLogs();
  void OnManageAccountClicked();
  void OnDeleteAccount();

  void OnContactUsClicked();
  void OpenLink(SocialType type);
  void OnFaqButtonClicked();

  // The services are held by reference and not owned, so each must outlive this presenter.
  IGameSettingsManager& _gameSettings;
  ISettings& _localSettings;
  player::IUserInfoService& _userInfo;
  IRKCommandDispatcher& _dispatcher;
  localisation::ILocalization& _localization;
  external::IHelpshiftBridge& _helpshift;
  IBrambleRovlogsService& _rovlogs;
  ISettingsDict& _settingsDict;
  IPushPermissionStatusService& _pushStatus;
  INativeBindingsBridge& _nativeBindings;
  ads::IMobileNotificationsManager& _notifications;
  IKinswayConnect& _kinsway;

  // Empty until Show, and not cleared when the window closes.
  Ref<SettingsWindow> _window;
  // Counts over the presenter's whole life, not per window.
  int _rovlogsClicksCount = 0;
};

}  // namespace gui
