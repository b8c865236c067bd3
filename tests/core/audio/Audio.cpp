/*
 * Checks which sounds and music play, and how loud, as settings, scenes and scene objects change.
 * The fixture registers an audio manager that writes down the handle of each sound it starts, so a
 * test can ask at any moment which of them still play. Volume, mute and pause are read from the
 * groups of the audio engine itself. Scene changes are raised as events, followed by one frame.
 * The clock is set by hand.
 */
#include "engine/audio/Audio.h"

#include <doctest/doctest.h>

#include "core/CoreComponents.h"
#include "core/application/ApplicationStatusService.h"
#include "core/audio/AudioHelper.h"
#include "core/audio/AudioManager.h"
#include "core/audio/SoundPlayerEntity.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/scenes/MockSceneController.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"
#include "libs/base/Clock.h"

using namespace core;

namespace {

// Shared by the manager, which adds to it, and the fixture, which reads it and empties it before
// each test. A sound that is started twice is listed twice.
std::vector<std::pair<std::string, SoundHandle>> playedSounds;

// Takes the place of the real manager in the container, so sounds started by other code through
// the interface are recorded too, while the base class still plays them.
class OverheardManager final : public AudioManager {
 public:
  SoundHandle PlaySoundWithHandle(std::string_view group, std::string_view sound, float delay) override {
    SoundHandle handle = AudioManager::PlaySoundWithHandle(group, sound, delay);
    // A group played without a sound name leaves an empty part after the "@", hence names such as
    // "Birds_cityScene@".
    playedSounds.emplace_back(std::string(group).append("@").append(sound), handle);
    return handle;
  }
};

struct Fixture {
  Fixture() {
    playedSounds.clear();
    TheClock().SetByHand();
    RegisterCoreComponents(TheComponentList());
    TheGame::ioc().Register<IAudioManager, OverheardManager>();
    TheGame::ioc().Register<ISceneController, MockSceneController>();
    TheGame::ioc().Register<IApplicationStatusService, ApplicationStatusService>();
    TheTemplates().Put("Audio/Birds", R"({"SoundGroup": {"variations": [{"name": "song", "loops": true}]}})");
  }
  IAudioManager& audio() { return TheGame::ioc().Require<IAudioManager>(); }
  // Returns the names of the sounds that still play.
  std::string Playing() {
    std::string names;
    for (const auto& [name, sound] : playedSounds)
      if (sound.isPlaying()) names += name + " ";
    return names;
  }
  void GoTo(SceneType place) {
    TheGame::ioc().Require<ISceneController>().onSceneChanged.Raise(place);
    TheFrameLoop().Step();
  }
};

TEST_CASE_FIXTURE(Fixture,
                  "music plays if the player has enabled it, and isn't restarted by the same request") {
  AudioHelper::SetMusic("ShellGameMusic");
  CHECK(TheAudio().playlist() == "");
  audio().SetMusicEnabled(true);
  CHECK(TheAudio().playlist() == "ShellGameMusic");
  // Changes the playlist behind the manager's back. If the same request restarted the music, this
  // name would be overwritten.
  TheAudio().StartPlaylist("no restart");
  AudioHelper::SetMusic("ShellGameMusic");
  CHECK(TheAudio().playlist() == "no restart");
  AudioHelper::SetMusic("MainMusic");
  CHECK(TheAudio().playlist() == "MainMusic");
  audio().SetMusicEnabled(false);
  CHECK(TheAudio().playlist() == "");
}

TEST_CASE_FIXTURE(Fixture, "a game in the background is silent") {
  // Asks for the manager first, so that it exists when the pause is announced.
  audio();
  for (bool isAway : {true, false}) {
    TheGame::ioc().Require<IApplicationStatusService>().OnApplicationPause(isAway);
    CHECK(TheAudio().isPaused() == isAway);
  }
}

TEST_CASE_FIXTURE(Fixture, "sounds are played by the names of their groups, unless they are switched off") {
  AudioHelper::PlayGUISound(GUISound::click);
  AudioHelper::PlayGUISound(GUISound::none);
  AudioHelper::PlaySound(AudioHelper::SoundGroup::ShellGame, GUISound::a_shuffle);
  AudioHelper::AddDisabledSoundTag(AudioHelper::SoundTag::shop_effect);
  // Dropped while its tag is disabled, and not made up for when the tag is enabled again:
  // "money_add" is missing from the list below.
  AudioHelper::PlayGUISound(AudioHelper::SoundTag::shop_effect, "money_add");
  AudioHelper::RemoveDisabledSoundTag(AudioHelper::SoundTag::shop_effect);
  AudioHelper::PlayGUISound(AudioHelper::SoundTag::shop_effect, "money_sub");
  CHECK(Playing() == "GUISounds@click ShellGame@a_shuffle GUISounds@money_sub ");
}

TEST_CASE_FIXTURE(Fixture, "a scene's sounds play while the player is there, at the volume that he has set") {
  TheTemplates().Put("city birds", R"({"AudioGroupLoader": {
    "groupName": "Birds", "type": "Sound", "sceneType": "cityScene"}})");
  TheTemplates().Put("shop birds", R"({"AudioGroupLoader": {
    "groupName": "Birds", "type": "Sound", "sceneType": "shopScene", "unloadGroup": false}})");
  Ref<SceneObject> city = TheTemplates().Find("city birds")->Copy(),
                   shop = TheTemplates().Find("shop birds")->Copy();
  auto group = [](const char* name) { return TheAudio().Find(name); };

  // Set before the scene's group exists, so the volume must be remembered and given to the group
  // when it is created.
  audio().SetSoundsVolume(0.5f);
  GoTo(SceneType::cityScene);
  // The group's name is made of the group name and the scene type, so "Birds" in `cityScene`
  // becomes "Birds_cityScene" and two scenes can use the same sounds.
  CHECK(Playing() == "Birds_cityScene@ ");
  CHECK(group("Birds_cityScene")->volume() == 0.5f);
  audio().SetSoundsVolume(0.25f);
  audio().SetSoundEnabled(false);
  for (const char* name : {"Birds_cityScene", "GUISounds", "WagonGameGroup2D", "RunGameGroup2D"}) {
    CHECK(group(name)->volume() == 0.25f);
    CHECK(group(name)->isMuted());
  }

  GoTo(SceneType::shopScene);
  // The city loader doesn't set "unloadGroup", so its group is removed when the player leaves. The
  // shop's new group takes over the volume and the mute set before it existed.
  CHECK_FALSE(group("Birds_cityScene"));
  CHECK(group("Birds_shopScene")->volume() == 0.25f);
  CHECK(group("Birds_shopScene")->isMuted());

  // With "unloadGroup": false, sounds pause while the player is elsewhere, and aren't started a second time.
  GoTo(SceneType::cityScene);
  CHECK(group("Birds_shopScene")->isPaused());
  GoTo(SceneType::shopScene);
  CHECK_FALSE(group("Birds_shopScene")->isPaused());
  // The name would appear twice if coming back had started the sound anew instead of resuming it.
  CHECK(Playing() == "Birds_shopScene@ ");
  shop->DestroyNow();
  CHECK(Playing() == "");
}

TEST_CASE_FIXTURE(Fixture, "a scene's music doesn't play while music is disabled") {
  // Without a "type" the group counts as music, so the music switch and the music volume apply to
  // it.
  TheTemplates().Put("band", R"({"AudioGroupLoader": {"groupName": "Birds", "sceneType": "cityScene"}})");
  Ref<SceneObject> band = TheTemplates().Find("band")->Copy();
  GoTo(SceneType::cityScene);
  CHECK(Playing() == "");
  audio().SetMusicEnabled(true);
  audio().SetMusicVolume(0.5f);
  // The scene is announced a second time, since the first announcement came while music was off.
  GoTo(SceneType::cityScene);
  CHECK(Playing() == "Birds_cityScene@ ");
  CHECK(TheAudio().Find("Birds_cityScene")->volume() == 0.5f);
}

TEST_CASE_FIXTURE(Fixture, "an object in the scene plays each of its loops only once at a time") {
  // There is no loader in this test, so the group is created by hand from its template.
  TheAudio().Create(TheTemplates().Find("Audio/Birds"));
  Ref<SceneObject> wagon = SceneObject::Create("wagon");
  Ref<SoundPlayerEntity> player = wagon->Add<SoundPlayerEntity>();

  // A loop that was asked for and stopped before the audio is ready must not start later.
  // Otherwise the list below would hold the song more than once.
  TheAudio().isReady = false;
  wagon->Call("PlayLoop", "Birds@song");
  wagon->Call("StopLoop", "Birds@song");
  TheAudio().isReady = true;
  wagon->Call("PlayLoop", "Birds@song");
  wagon->Call("PlayLoop", "Birds@song");
  CHECK(Playing() == "Birds@song ");
  wagon->Call("StopLoop", "Birds@song");
  CHECK(Playing() == "");

  // A name without "@" has no group to look in and must be ignored.
  player->PlaySingle("no group");
  player->SetAllowPlayChecker([] { return false; });
  player->PlaySingle("Birds@call");
  player->PlayLoop("Birds@song");
  CHECK(Playing() == "");
  // This call starts a sound in spite of its name, and even though the checker refuses the others.
  // Two calls leave one sound playing, which ends with the object.
  player->StopSingleWithStopOnDestroy("Birds@horn@far");
  player->StopSingleWithStopOnDestroy("Birds@horn@far");
  CHECK(Playing() == "Birds@horn@far ");
  wagon->DestroyNow();
  CHECK(Playing() == "");
}

}  // namespace
