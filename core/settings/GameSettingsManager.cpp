/*
 * Keeps the player's volumes and language in _gameSettings and passes them on to the audio and
 * localization services through _raw. Settings arrive from the device's copy at the start, then
 * from the login or, if that brought none, from the SyncGameSettings command. Take stores them in
 * memory, and ClientGameSettingsStash writes them to the device. Changes from the settings window
 * are heard and seen at once, but they reach the device's copy and the server with CommitSettings.
 */
#include "core/settings/GameSettingsManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/session/GameSettingsCommands.h"
#include "core/platform/IPlatformStuff.h"
#include "engine/Math.h"
#include "engine/device/Preferences.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

using commands::RKGameSettings;
using engine::Approximately;

namespace {

// Used for the sounds while no settings are loaded.
constexpr float DefaultVolume = 1;

// The copy of the settings on the device. All accounts share it.
struct ClientGameSettingsStash {
  // Existing copies are found under exactly this text, so changing it makes devices lose their
  // stored settings.
  static constexpr const char* Key = "GAME_SETTINGS_jneslkgskgl7980";

  static std::optional<RKGameSettings> TryGetLocalSettings() {
    std::string text = engine::ThePreferences().GetText(Key);
    if (text.empty()) return std::nullopt;
    try {
      return FromJson<std::optional<RKGameSettings>>(text);
    } catch (const Error& error) {
      CustomLog::LogError("The game settings on this device can't be read: " + error.message());
      // Removes the unreadable text, so that later reads find no copy instead of failing again.
      engine::ThePreferences().Delete(Key);
      return std::nullopt;
    }
  }
  static void Update(const RKGameSettings& settings) {
    engine::ThePreferences().SetText(Key, ToJson(settings));
    engine::ThePreferences().Save();
  }
};

}  // namespace

GameSettingsManager::GameSettingsManager(commands::IRKCommandServer& commandServer, IPlatformStuff& platform,
                                         IIoC& ioc)
    : _commandServer(commandServer), _platform(platform), _raw(ioc) {}

void GameSettingsManager::BindHandlers(commands::Handlers& on) { on(&GameSettingsManager::SyncGameSettings); }

// Falls back to the device's language until settings are loaded. After that no fallback is needed,
// because Take has already filled in an empty locale.
std::string GameSettingsManager::currentLocale() const {
  return _gameSettings ? _gameSettings->locale : _platform.GetCurrentLocale();
}

// Fills the gap in the stored copy, not in the argument. For example, an empty locale on a device
// set to "en_US" is kept as "en_US", and this value is later saved and sent.
void GameSettingsManager::Take(const RKGameSettings& settings) {
  _gameSettings = settings;
  if (settings.locale.empty()) _gameSettings->locale = _platform.GetCurrentLocale();
}

// ---- loading the settings

void GameSettingsManager::InitStarUpSettings() {
  // Without a readable copy _gameSettings stays empty, and PreInitSettings uses the device's
  // language and DefaultVolume.
  if (std::optional<RKGameSettings> kept = ClientGameSettingsStash::TryGetLocalSettings()) Take(*kept);
  PreInitSettings();
}

// If the login brings no settings, those from the device stay and _cameWithLogin stays false, so
// SyncGameSettings can still take the server's settings or send the device's. Take runs before
// Update, so that the stored copy contains the completed locale.
void GameSettingsManager::SyncGameSettingsOnLoginBeforeSync(const RKGameSettings& settings) {
  if (!settings.Exist()) return;
  Take(settings);
  _cameWithLogin = true;
  ClientGameSettingsStash::Update(*_gameSettings);
  PreInitSettings();
}

// Doesn't set the volume of the music, because no music plays before the first scene.
void GameSettingsManager::PreInitSettings() {
  _raw.SetLocale(currentLocale());
  ApplySoundsVolume(_gameSettings ? _gameSettings->sound_volume : DefaultVolume);
}

void GameSettingsManager::SyncGameSettings(const commands::RKSyncGameSettings& command) {
  if (!_cameWithLogin) {
    if (command.data.Exist()) {
      Take(command.data);
    } else {
      // The server has no settings yet, so it gets those from the device. If there are none
      // either, the defaults are used with an empty locale, which Take replaces with the device's
      // language.
      Take(_gameSettings.value_or(RKGameSettings{.locale = ""}));
      SendToServer();
    }
  }
  // _gameSettings has a value on every path to this line: Take has run either above or at the
  // login.
  ClientGameSettingsStash::Update(*_gameSettings);
  // Old and new settings are the same here, so without `force` nothing would be applied. This also
  // sets the music volume, which PreInitSettings left out.
  ApplySettings(*_gameSettings, *_gameSettings, true);
}

// ---- the settings window

void GameSettingsManager::ApplyNewClientSettings(const RKGameSettings& settings) {
  if (!settings.Exist()) return CustomLog::LogError("wrong settings format from client, skipping");
  // If nothing differs, the current settings stay as they are. Before any are loaded, the
  // comparison is with a default RKGameSettings.
  if (!ApplySettings(settings, _gameSettings.value_or(RKGameSettings()), false)) return;
  Take(settings);
  CustomLog::Log("set new settings");
}

void GameSettingsManager::CommitSettings() {
  // SendToServer reads _gameSettings without checking it, so its callers must make sure that it
  // has a value.
  if (!_gameSettings) return;
  ClientGameSettingsStash::Update(*_gameSettings);
  SendToServer();
}

void GameSettingsManager::SendToServer() {
  _commandServer.SendCommandToServer(commands::RKUpdateGameSettings{.data = *_gameSettings});
}

// ---- applying settings

bool GameSettingsManager::ApplySettings(const RKGameSettings& newSettings, const RKGameSettings& oldSettings,
                                        bool force) {
  // Tiny rounding differences don't count as a change. For example, if only sound_volume goes from
  // 1 to 0 and `force` is false, just ApplySoundsVolume(0) runs and the result is true.
  bool music = force || !Approximately(newSettings.music_volume, oldSettings.music_volume);
  if (music) {
    CustomLog::Log(
        Format("Changing music_volume to {0} from {1}", newSettings.music_volume, oldSettings.music_volume));
    ApplyMusicVolume(newSettings.music_volume);
  }
  bool sound = force || !Approximately(newSettings.sound_volume, oldSettings.sound_volume);
  if (sound) {
    CustomLog::Log(
        Format("Changing sound_volume to {0} from {1}", newSettings.sound_volume, oldSettings.sound_volume));
    ApplySoundsVolume(newSettings.sound_volume);
  }
  bool locale = force || newSettings.locale != oldSettings.locale;
  if (locale) {
    CustomLog::Log(Format("Changing locale to {0} from {1}", newSettings.locale, oldSettings.locale));
    _raw.SetLocale(newSettings.locale);
  }
  return music || sound || locale;
}

// A volume of 0 switches the music or the sounds off. The audio manager keeps their last volume.

void GameSettingsManager::ApplyMusicVolume(float volume) {
  bool enabled = !Approximately(volume, 0);
  _raw.SetMusicEnabled(enabled);
  // Going from 0.7 to 0 only switches the music off. Going back to 0.7 switches it on and then
  // sets the volume.
  if (enabled) _raw.SetMusicVolume(volume);
}

void GameSettingsManager::ApplySoundsVolume(float volume) {
  bool enabled = !Approximately(volume, 0);
  _raw.SetSoundEnabled(enabled);
  if (enabled) _raw.SetSoundsVolume(volume);
}

}  // namespace core
