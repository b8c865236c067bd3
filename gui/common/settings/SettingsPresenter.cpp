/*
 * Connects the settings window to the services that do the work. Show loads the window, subscribes
 * to its events and fills it from the current state; after that, the handlers react to clicks and
 * slider moves. Volume changes are applied to the game settings at once, but CommitSettings runs
 * only when the window closes or the application status service raises its save event. The account
 * window reuses viewModel and OnCopyClick, so it shows and copies the same user id.
 */
#include "gui/common/settings/SettingsPresenter.h"

#include <algorithm>

#include "core/application/IApplicationStatusService.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/localisation/ILocalization.h"
#include "core/logging/IBrambleRovlogsService.h"
#include "core/login/IKinswayConnect.h"
#include "core/native/NativeBindingsBridge.h"
#include "core/settings/IGameSettingsManager.h"
#include "core/settings/IPushPermissionStatusService.h"
#include "engine/device/services/Browser.h"
#include "engine/device/services/Clipboard.h"
#include "external/IHelpshiftBridge.h"
#include "game/ads/IMobileNotificationsManager.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/player/IUserInfoService.h"
#include "gui/common/settings/SettingsWindows.h"
#include "gui/common/splash/ShownIds.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/switches/SettingsSliderWidget.h"
#include "gui/core/GUITriggers.h"
#include "gui/localisation/LanguagePresenter.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

constexpr float MinVolumeToMute = 0.05f;
constexpr int ClicksToSendRovlogs = 5;

}  // namespace

SettingsPresenter::SettingsPresenter(IGameSettingsManager& gameSettings,
                                     IApplicationStatusService& applicationStatus, ISettings& localSettings,
                                     player::IUserInfoService& userInfo, IRKCommandDispatcher& dispatcher,
                                     localisation::ILocalization& localization,
                                     external::IHelpshiftBridge& helpshift, IBrambleRovlogsService& rovlogs,
                                     ISettingsDict& settingsDict, IPushPermissionStatusService& pushStatus,
                                     INativeBindingsBridge& nativeBindings,
                                     ads::IMobileNotificationsManager& notifications,
                                     IKinswayConnect& kinsway)
    : _gameSettings(gameSettings),
      _localSettings(localSettings),
      _userInfo(userInfo),
      _dispatcher(dispatcher),
      _localization(localization),
      _helpshift(helpshift),
      _rovlogs(rovlogs),
      _settingsDict(settingsDict),
      _pushStatus(pushStatus),
      _nativeBindings(nativeBindings),
      _notifications(notifications),
      _kinsway(kinsway) {
  applicationStatus.OnApplicationSaveTempDataEvent.Add(this, &SettingsPresenter::CommitSettings);
  pushStatus.onStatusChanged.AddListener(this, &SettingsPresenter::UpdatePushStatus);
}

void SettingsPresenter::Show() {
  _window = LoadWindow<SettingsWindow>();
  _window->onContactUsButton.Add(this, &SettingsPresenter::OnContactUsClicked);
  _window->onManageAccountClicked.Add(this, &SettingsPresenter::OnManageAccountClicked);
  _window->onChooseLangButton.Add(this, &SettingsPresenter::ChooseLanguageClicked);
  _window->onChangeAccount.Add(this, &SettingsPresenter::OnChangeAccountClicked);
  _window->onClickSendRovLogs.Add(this, &SettingsPresenter::OnClickSendRovLogs);
  _window->onFaceButtonClick.Add(this, &SettingsPresenter::OnClickFaceButton);
  _window->onPushButtonClick.Add(this, &SettingsPresenter::OnPushButtonClick);
  _window->onCopyClick.Add(this, &SettingsPresenter::OnCopyClick);
  _window->musicSlider->onSliderValueChanged.Add(this, &SettingsPresenter::OnMusicVolumeLevelChange);
  _window->soundSlider->onSliderValueChanged.Add(this, &SettingsPresenter::OnSoundVolumeLevelChange);
  _window->onClosed.Add(this, &SettingsPresenter::CommitSettings);

  _window->Init(viewModel());
  const std::string locale = _localization.currentLocale();
  _window->InitLocale(locale, std::ranges::count(LanguagePresenter::BoldLocales, locale) > 0);
  // The subscription in the constructor covers later changes only, so the present status is set by
  // hand.
  UpdatePushStatus(_pushStatus.status());
  _window->musicSlider->SetSliderValue(settings().music_volume);
  _window->soundSlider->SetSliderValue(settings().sound_volume);
  _window->Show();
}

SettingsWindowViewModel SettingsPresenter::viewModel() const {
  // Built anew on each call; each call also writes the two login lines to the log.
  return {.fullVersion = ShownVersion(_localSettings),
          .userId = ShownUserId(Format("{0}", _userInfo.currentUserId())),
          .isLoggedIn = IsLoggedInSocialPlatformProvider()};
}

// Always reads the current settings, because LanguagePresenter may have changed them.
RKGameSettings SettingsPresenter::settings() const {
  // With no current settings to clone, the defaults of RKGameSettings are used.
  return _gameSettings.CloneCurrentGameSettings().value_or(RKGameSettings());
}

void SettingsPresenter::CommitSettings() { _gameSettings.CommitSettings(); }

// ---- sound, notifications, language

void SettingsPresenter::OnMusicVolumeLevelChange(float level) {
  SetVolume(&RKGameSettings::music_volume, *_window->musicSlider, level);
}

void SettingsPresenter::OnSoundVolumeLevelChange(float level) {
  SetVolume(&RKGameSettings::sound_volume, *_window->soundSlider, level);
}

// Changes one field in a fresh copy of all settings, so a music change keeps the sound volume and
// everything else as it is. The member pointer picks the field, so both sliders share the rule for
// mute.
void SettingsPresenter::SetVolume(float RKGameSettings::* volume, SettingsSliderWidget& slider, float level) {
  RKGameSettings changed = settings();
  // Levels up to and including MinVolumeToMute become 0: 0.04 gives 0, while 0.06 stays 0.06.
  changed.*volume = level <= MinVolumeToMute ? 0 : level;
  // Moves the slider to the value that is applied, so that it jumps to 0 when the volume is muted.
  slider.SetSliderValue(changed.*volume);
  _gameSettings.ApplyNewClientSettings(changed);
}

void SettingsPresenter::UpdatePushStatus(NativeNotificationPermissionState state) {
  // The status may change before Show has loaded a window.
  if (_window) _window->UpdatePushState(state == NativeNotificationPermissionState::Granted);
}

// Picks one of three actions in a fixed order. On Android without exact alarms, the alarm settings
// come first even if the status is Unknown; the permission request can follow on a later click,
// once CanScheduleExactAlarms is true. Where Android() is null, the choice depends on the status
// alone.
void SettingsPresenter::OnPushButtonClick() {
  if (NativeBindingsAndroidBridge* android = _nativeBindings.Android();
      android && !android->CanScheduleExactAlarms())
    android->OpenNotificationsExactAlarmsPermissionSettings();
  else if (_pushStatus.status() == NativeNotificationPermissionState::Unknown)
    _notifications.TryRequestPushPermissions();
  else
    _nativeBindings.OpenAppSystemSettings();
}

void SettingsPresenter::ChooseLanguageClicked() { NewPresenter<LanguagePresenter>()->Show(); }

// ---- the account

bool SettingsPresenter::IsLoggedInSocialPlatformProvider() const {
  CustomLog::Log(Format("[LOGIN_BUTTON] {0}", _kinsway.platformLoginState()));
  CustomLog::Log(Format("[LOGIN_BUTTON] {0}", _kinsway.provider()));
  // A successful login with a provider other than Google counts as not logged in.
  return _kinsway.platformLoginState() == PlatformLoginState::LoginSuccess &&
         _kinsway.provider() == social_sdk::ProviderType::Google;
}

void SettingsPresenter::OnChangeAccountClicked() {
  // Closing also commits the settings, through the onClosed handler set in Show.
  _window->Close();
  _kinsway.ReLogin();
}

void SettingsPresenter::OnCopyClick() {
  // Taken from viewModel, so the clipboard gets the same formatted id that the window was given.
  SetClipboardText(viewModel().userId);
  _dispatcher.DispatchCommand(
      ShowWarningTrigger{.code = NameOf(WarningCode::user_id_copied),
                         .customColor = GUIConstants::settings().warning_colors.neutral.ToHex()});
}

void SettingsPresenter::OnClickFaceButton() {
  // The button has no action of its own but the feature_lock warning.
  _dispatcher.DispatchCommand(ShowWarningTrigger::Of(ButtonLockReasons::feature_lock));
}

void SettingsPresenter::OnClickSendRovLogs() {
  // Sends on clicks 5, 10, 15 and so on. Show doesn't reset the counter, so it goes on for as long
  // as this presenter lives.
  if (++_rovlogsClicksCount % ClicksToSendRovlogs == 0)
    _rovlogs.SendLogsFromMemory(IBrambleRovlogsService::MEM_LOG);
}

void SettingsPresenter::OnManageAccountClicked() {
  // Held only in a local, so _window goes on pointing to the settings window, which the slider
  // handlers use.
  Ref<ManageAccountWindow> window = LoadWindow<ManageAccountWindow>();
  window->Init(viewModel());
  window->onCopyClick.Add(this, &SettingsPresenter::OnCopyClick);
  window->onDeleteAccount.Add(this, &SettingsPresenter::OnDeleteAccount);
  window->Show();
}

void SettingsPresenter::OnDeleteAccount() {
  Ref<ConfirmDeleteAccountWindow> window = LoadWindow<ConfirmDeleteAccountWindow>();
  // The callback only opens a support contact with the localized text; no account is deleted here.
  window->Init({this, [this] { _helpshift.ShowContactUs(Localized("helpshift/delete_account")); }});
  window->Show();
}

// ---- links to the publisher

void SettingsPresenter::OnContactUsClicked() {
  Ref<ContactUsWindow> window = LoadWindow<ContactUsWindow>();
  window->onLinkClick.Add(this, &SettingsPresenter::OpenLink);
  window->onFaqClick.Add(this, &SettingsPresenter::OnFaqButtonClicked);
  window->Show();
}

// Opens the social network's app. If the device doesn't have the app, opens the network's website.
void SettingsPresenter::OpenLink(SocialType type) {
  const SettingsTemplate& links = _settingsDict.template_();
  // Discord skips the deeplinks even if the settings have one for it. For other types the deeplink
  // is tried first, and a missing one, or one that can't be opened, falls through to the entry in
  // links.social.
  const std::string* deeplink = type == SocialType::discord_url ? nullptr : links.deeplinks.Find(type);
  for (const std::string* link : {deeplink, links.social.Find(type)})
    if (link && Browser::CanOpen(*link)) return TheBrowser().Open(*link);
  CustomLog::LogError(Format("No address to open for {0}", type));
}

void SettingsPresenter::OnFaqButtonClicked() { _helpshift.ShowFaq(); }

}  // namespace gui
