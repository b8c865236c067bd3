/*
 * Plays clips whose events call methods of a component by name, and checks which calls arrive and
 * in what order. The template in `cutscene` holds both the clips and a Director, which writes down
 * each call it gets. The component and its methods are registered before the template is copied,
 * because the template refers to them by name.
 */
#include "engine/motion/ClipPlayer.h"

#include <doctest/doctest.h>

#include <string>

#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"

using namespace engine;

namespace {

void Step(double seconds, int frames = 1) { TheFrameLoop().Step(seconds, frames); }

// The events of "play" aren't listed by time: 10, 0, 4, 4. They must be raised by time, and the
// two at 4 in the order of the list. The event at 10 falls exactly on the clip's end and still
// counts.
constexpr const char* cutscene = R"({ "Director": {}, "ClipPlayer": { "autoPlay": true, "clips": [
  { "name": "play", "length": 10, "events": [
    { "time": 10, "method": "EndScene" },
    { "time": 0, "method": "Trigger", "argument": "begin" },
    { "time": 4, "method": "LockCamera", "argument": 2 },
    { "time": 4, "method": "Trigger", "argument": "open" } ] },
  { "name": "again", "length": 1, "events": [
    { "time": 0.5, "method": "Trigger", "argument": "replay" },
    { "time": 0.6, "method": "EndScene" } ] },
  { "name": "short", "length": 0.5 } ] } })";

class Director : public Component {
 public:
  void Trigger(const std::string& name) {
    log += name + " ";
    // Starts another clip while the player is still raising the events of the current one.
    if (name == "replay") object().Get<ClipPlayer>()->Play("short");
  }
  void LockCamera(int number) { log += "lock" + std::to_string(number) + " "; }
  void EndScene() { log += "end "; }

  std::string log;
};

Ref<ClipPlayer> MakeDirected() {
  TheComponentList().Add<Director>();
  TheComponentList().AddMethod("Trigger", &Director::Trigger);
  TheComponentList().AddMethod("LockCamera", &Director::LockCamera);
  TheComponentList().AddMethod("EndScene", &Director::EndScene);
  TheTemplates().Put("scene", cutscene);
  return TheTemplates().Copy<ClipPlayer>("scene");
}

}  // namespace

TEST_CASE("all events of a clip are raised in order, whatever the frame rate") {
  Ref<ClipPlayer> player = MakeDirected();
  Ref<Director> director = player->object().Get<Director>();
  for (double frame : {0.25, 7.0, 100.0}) {
    CAPTURE(frame);
    director->log.clear();
    // Without a name, the first clip is played, as its length of 10 shows.
    player->Play();
    CHECK(player->length() == 10);
    while (player->isPlaying()) Step(frame);
    // At 100 seconds a frame the whole clip passes in a single frame, and still no event may be
    // lost or swapped.
    CHECK(director->log == "begin lock2 open end ");
  }

  // If an event of a clip plays another clip, the first clip ends.
  director->log.clear();
  player->Play("again");
  // This frame covers both events of "again", but the first one plays "short", so "EndScene" at
  // 0.6 isn't raised. The rest of the 5 seconds isn't taken from "short" either, or it would be
  // over already.
  Step(5);
  CHECK(player->isPlaying("short"));
  CHECK(director->log == "replay ");

  // A name that the template doesn't list still plays for a while, so code that waits for the clip
  // goes on: it is playing after 0.5 seconds and over after 1.1.
  player->Play("unknown");
  Step(0.5);
  CHECK(player->isPlaying());
  Step(0.6);
  CHECK_FALSE(player->isPlaying());
}
