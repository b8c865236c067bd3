/*
 * Tests how the player's sound, music and language settings pass between the device, the server
 * and the parts of the game that apply them. The fixture connects a GameSettingsManager to a fake
 * server, and fake audio and texts record each change in one shared text. Settings come from the
 * preferences at the start, from the login or from a synchronisation. Changes by the player apply
 * at once, but reach the server after CommitSettings.
 */
#include "core/settings/GameSettingsManager.h"

#include <doctest/doctest.h>

#include "core/audio/IAudioManager.h"
#include "core/commands/session/GameSettingsCommands.h"
#include "core/platform/PlatformStuff.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "tests/core/commands/TestConnection.h"
#include "tests/support/TestTexts.h"

using namespace core;
using commands::RKGameSettings;

namespace {

std::string told;  // the changes that the player hears and sees

struct Audio final : IAudioManager {
  void SetSoundsVolume(float volume) override { told += Format("sound {0} ", volume); }
  void SetMusicVolume(float volume) override { told += Format("music {0} ", volume); }
  void SetSoundEnabled(bool enabled) override { told += enabled ? "sound on " : "sound off "; }
  void SetMusicEnabled(bool enabled) override { told += enabled ? "music on " : "music off "; }

  // These tests play no sounds.
  bool musicEnabled() const override { return false; }
  bool soundEnabled() const override { return false; }
  // Any string that outlives the call will do here, since a reference is returned.
  const std::string& musicPlaylist() const override { return told; }
  void SetMusicPlaylist(std::string) override {}
  void PlaySound(std::string_view, std::string_view) override {}
  engine::SoundHandle PlaySoundWithHandle(std::string_view, std::string_view, float) override { return {}; }
  engine::SoundHandle PlaySound3DWithHandle(std::string_view, std::string_view, const engine::Vector3&,
                                            float) override {
    return {};
  }
  void RegisterAudioLoader(AudioGroupLoader&) override {}
  void DeleteAudioLoader(AudioGroupLoader&) override {}
};
struct Texts final : localisation::TestTexts {
  void SetLocale(const std::string& code, bool, bool) override { told += code + " "; }
};

struct Fixture : commands::TestConnection {
  Fixture() {
    // The language has to be set before PlatformStuff is created, which keeps the one it finds.
    engine::TheDevice().language = engine::SystemLanguage::German;
    ioc.Register<IAudioManager, Audio>();
    ioc.Register<localisation::ILocalization, Texts>();
    ioc.Register<IPlatformStuff, PlatformStuff>();
    RegisterGameSettingsCommands(commandList);
    AddService<IGameSettingsManager, GameSettingsManager>();
    told.clear();
  }
  // Sends the settings that the server keeps, as each synchronisation does.
  void Sync(std::string settings) {
    server->Say("xclient.sync.begin");
    server->Say("xclient.sync_player", "{\"data\":" + settings + "}");
    server->Say("xclient.sync.end");
    Frame();
    Frame();
  }
  // Empties the record, so each check sees just the changes since the last one.
  std::string Told() { return std::exchange(told, ""); }
  IGameSettingsManager& settings() { return ioc.Require<IGameSettingsManager>(); }
};

// A volume of 0 is applied as "sound off" without a volume, while 0.5 gives "music on music 0.5".
constexpr const char* Quiet = R"({"sound_volume":0,"music_volume":0.5,"locale":"fr_FR"})";

}  // namespace

TEST_CASE_FIXTURE(Fixture, "the first start uses the device's language, and tells the server") {
  settings().InitStarUpSettings();
  CHECK(Told() == "de_DE sound on sound 1 ");
  // Until the server has been heard there are no settings to copy, although the language and sound
  // are already applied.
  CHECK_FALSE(settings().CloneCurrentGameSettings());
  Connect();
  // Drops the messages of the login, so that the update is the one name left to find.
  server->sent.clear();
  // The server has no settings yet, so the device applies full volume and its own language, and
  // sends them.
  Sync("{}");
  CHECK(Told() == "music on music 1 sound on sound 1 de_DE ");
  REQUIRE(server->TakeNames() == "xserver.update_player_settings ");
}

TEST_CASE_FIXTURE(Fixture, "the device takes over the server's settings, and saves them") {
  Connect();
  Sync(Quiet);
  CHECK(Told() == "music on music 0.5 sound off fr_FR ");
  CHECK(settings().currentLocale() == "fr_FR");
  Sync("{}");  // without settings from the server, the device keeps its own
  CHECK(Told() == "music on music 0.5 sound off fr_FR ");

  // A second manager plays the next start of the game. It has just the preferences to go by, and
  // finds the French locale and the muted sound there.
  GameSettingsManager next(commands(), ioc.Require<IPlatformStuff>(), ioc);
  next.InitStarUpSettings();
  CHECK(Told() == "fr_FR sound off ");

  // Settings that came with the login are newer than those in the synchronisation.
  next.SyncGameSettingsOnLoginBeforeSync({});
  CHECK(Told() == "");
  settings().SyncGameSettingsOnLoginBeforeSync({1, 1, "it_IT"});
  Told();
  // The server's older settings arrive, but the Italian locale and full volumes of the login must
  // win.
  Sync(Quiet);
  CHECK(Told() == "music on music 1 sound on sound 1 it_IT ");
}

TEST_CASE_FIXTURE(Fixture, "changed settings take effect, and are sent to the server") {
  Connect();
  Sync(Quiet);
  Told();
  server->sent.clear();
  RKGameSettings changed = *settings().CloneCurrentGameSettings();
  // An unchanged copy triggers nothing. After the next change, to the music alone, the sound isn't
  // applied again.
  settings().ApplyNewClientSettings(changed);
  CHECK(Told() == "");
  changed.music_volume = 0;
  settings().ApplyNewClientSettings(changed);
  CHECK(Told() == "music off ");
  settings().ApplyNewClientSettings({});  // empty settings change nothing
  CHECK(settings().CloneCurrentGameSettings()->music_volume == 0);

  Frame();
  // A frame without CommitSettings sends nothing, so several changes can go out as one message.
  CHECK(server->TakeNames() == "");
  settings().CommitSettings();
  Frame();
  REQUIRE(server->sent.size() == 1);
  CHECK(server->sent[0]->args.text == R"({"data":{"sound_volume":0.0,"music_volume":0.0,"locale":"fr_FR"}})");

  settings().raw().SetAllAudioEnabled(false);
  // The sound volume comes first: 1 switches the sound on, and 0 switches the music off. Just the
  // switches are told here, not the volumes.
  settings().raw().SetAllAudioWithSettings({1, 0, "fr_FR"});
  CHECK(Told() == "music off sound off music off sound on ");
}

TEST_CASE_FIXTURE(Fixture, "the game starts even if the settings on the device are damaged") {
  constexpr const char* Key = "GAME_SETTINGS_jneslkgskgl7980";
  // The text breaks off in the middle, so it can't be parsed. The start falls back to the device's
  // language, and removes the entry so that it isn't read again.
  engine::ThePreferences().SetText(Key, "{\"locale\":");
  settings().InitStarUpSettings();
  CHECK(Told() == "de_DE sound on sound 1 ");
  CHECK_FALSE(engine::ThePreferences().Has(Key));
}
