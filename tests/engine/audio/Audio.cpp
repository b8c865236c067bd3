/*
 * Checks sounds, playlists and loudness, and that the sound book can compute its entries. The
 * first test runs the same steps without a speaker and with one that writes to a file, so game
 * logic can't come to depend on a speaker. Its clock is set by hand, which makes the end of a
 * sound or a fade exact.
 */
#include "engine/audio/Audio.h"

#include <doctest/doctest.h>

#include <cstdlib>

#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"
#include "tests/engine/net/Waiting.h"

using namespace engine;

TEST_CASE("sounds behave the same with and without a speaker") {
  for (bool speaker : {false, true}) {
    CAPTURE(speaker);
    // The round before ends with `isReady` off, so the next one needs a fresh state.
    ResetRun();
    // SDL writes the sound to the file "heard" instead of playing it.
    FileRoot device(TheDevice().persistentFolder);
    device.Write("heard", "");
    // SDL reads these variables when audio is opened, so they must be set before OpenSpeaker().
    setenv("SDL_AUDIODRIVER", "disk", true);
    setenv("SDL_DISKAUDIOFILE", device.PathOf("heard").c_str(), true);
    setenv("SDL_DISKAUDIODELAY", "1", true);
    // Looks for a byte other than zero in the last 100,000 bytes only: in a file of 250,000 the
    // search starts at 150,000. Older music stays in the file, so a search of the whole file could
    // never report silence again.
    auto isHeard = [&] {
      const std::string all = device.Read("heard").value();
      return all.find_first_not_of('\0', all.size() - std::min(all.size(), size_t(100'000))) != all.npos;
    };
    TheClock().SetByHand();
    if (speaker) TheAudio().OpenSpeaker();
    TheTemplates().Put(
        "Audio/Shop",
        R"({"SoundGroup": {"variations": [{"name": "step"}, {"name": "hum", "loops": true}]}})");
    Ref<SceneObject> original = TheTemplates().Find("Audio/Shop");

    CHECK_FALSE(TheAudio().Play("Shop", "step"));
    Ref<SoundGroup> group = TheAudio().Create(original);
    CHECK(group->name() == "Shop");
    CHECK_FALSE(TheAudio().Create(original));
    CHECK(TheAudio().groups().size() == 1);

    // `same` is a copy of the handle, and both refer to one playing sound, so fading `hum` also
    // ends `same`.
    SoundHandle step = TheAudio().Play("Shop", "step", 1), hum = TheAudio().Play("Shop", "hum"), same = hum;
    TheClock().Advance(0.9);
    CHECK(step.isPlaying());
    TheClock().Advance(1);
    CHECK_FALSE(step.isPlaying());
    hum.FadeOut(1);
    // The fade is 0.9 of its 1 second old here, and 1.1 after the next advance.
    TheClock().Advance(0.9);
    CHECK(same.isPlaying());
    TheClock().Advance(0.2);
    CHECK_FALSE(same.isPlaying());

    hum = TheAudio().Play("Shop", "hum");
    CHECK(hum.isPlaying());
    TheAudio().Delete("Shop");
    CHECK_FALSE(hum.isPlaying());
    CHECK_FALSE(SoundHandle().isPlaying());

    TheAudio().SetPlace("shopScene");
    TheAudio().StartPlaylist("MainMusic");
    TheAudio().SetPlace("cityScene");  // before the shop's tune is ready
    CHECK(TheAudio().playlist() == "MainMusic");
    if (speaker) RunUntil(isHeard);
    TheAudio().StopPlaylist();
    if (speaker) RunUntil([&] { return !isHeard(); });
    TheAudio().isReady = false;
    CHECK_FALSE(TheAudio().Play("Shop", "step"));
  }
}

TEST_CASE("sounds from the middle of the screen are the loudest, at any distance of the camera") {
  ResetRun();
  CHECK(Audio::LoudnessAt({0, 0, 900}) == 1);
  TheScreen().SetSize(1000, 500);
  Ref<Camera> camera = SceneObject::Create("camera")->Add<Camera>();
  // From a height of 150, a view 45 degrees downwards meets the ground 150 further on, at the
  // origin. The distances 10 and 40 below count from there.
  camera->transform().SetPose({0, 150, -150}, Quaternion::FromEuler(45, 0, 0));
  CHECK(Audio::LoudnessAt({0, 0, 10}) == 1);
  CHECK(Audio::LoudnessAt({0, 0, 40}) == doctest::Approx(0.5f));
  // If the camera doesn't see the ground, the loudness depends on the distance to the camera.
  camera->transform().SetPose({0, 150, -150}, Quaternion::FromEuler(-10, 0, 0));
  // This point is 40 in front of the camera and gets the same half loudness as 40 from the middle.
  CHECK(Audio::LoudnessAt({0, 150, -110}) == doctest::Approx(0.5f));
}

TEST_CASE("every line of assets/sounds can be played") {
  SoundBook book;
  CHECK(book.sounds.clashes().empty());
  for (const auto& named : book.sounds.all()) {
    CAPTURE(named.second.name);
    std::shared_ptr<const ComputedSound> line = book.Find(named.second.name);
    REQUIRE(line);
    CHECK(line->seconds() > 0);
  }
  for (const auto& named : book.tunes.all()) {
    CAPTURE(named.second.name);
    std::shared_ptr<const Tune> tune = book.FindTune(named.second.name);
    REQUIRE(tune);
    CHECK(tune->seconds() > 10);
  }
  CHECK(book.Find("building_tailor") == book.Find("cloth"));
}
