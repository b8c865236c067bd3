// What the authors of templates set up: clips, tweens, particles.
#include <doctest/doctest.h>

#include <string>

#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Effects.h"
#include "engine/motion/TweenAnimation.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"

using namespace engine;

namespace {

void Step(double seconds, int frames = 1) { TheFrameLoop().Step(seconds, frames); }

// Clip events call these methods by name. Each call adds a word and a space to `log`, so that one
// string comparison checks which calls came, with what arguments and in what order.
class Director : public Component {
 public:
  void Trigger(const std::string& name) {
    log += name + " ";
    // Starts another clip from inside an event, while the player is still working through the clip
    // that raised it.
    if (name == "replay") object().Get<ClipPlayer>()->Play("short");
  }
  void LockCamera(int number) { log += "lock" + std::to_string(number) + " "; }
  void EndScene() { log += "end "; }

  std::string log;
};

// Registers the component and its methods before the template is copied, because the text refers
// to them by name.
template <class T>
Ref<T> Make(const char* text) {
  TheComponentList().Add<Director>();
  TheComponentList().AddMethod("Trigger", &Director::Trigger);
  TheComponentList().AddMethod("LockCamera", &Director::LockCamera);
  TheComponentList().AddMethod("EndScene", &Director::EndScene);
  TheTemplates().Put("scene", text);
  return TheTemplates().Copy<T>("scene");
}

// The events are listed out of order on purpose: the one at 10 comes first, the one at 0 second.
// Of the two at time 4, the one listed first must also happen first, which gives "begin lock2 open
// end".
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

}  // namespace

TEST_CASE("all events of a clip happen in order, however long the frames are") {
  Ref<ClipPlayer> player = Make<ClipPlayer>(cutscene);
  Ref<Director> director = player->object().Get<Director>();
  // Frames of 0.25 s take 40 steps through the clip, frames of 7 s pass its end in the second
  // step, and one of 100 s holds all four events.
  for (double frame : {0.25, 7.0, 100.0}) {
    CAPTURE(frame);
    director->log.clear();
    player->Play();
    CHECK(player->length() == 10);
    while (player->isPlaying()) Step(frame);
    CHECK(director->log == "begin lock2 open end ");
  }

  // An event that plays another clip ends its own.
  director->log.clear();
  player->Play("again");
  // This frame spans both events of "again". The first, at 0.5, starts "short", so the one at 0.6
  // must not add "end". The rest of the frame must not count for "short" either, or its 0.5 s
  // would be over already.
  Step(5);
  CHECK(player->isPlaying("short"));
  CHECK(director->log == "replay ");

  // An unknown name neither throws nor stops the player.
  player->Play("unknown");
  Step(0.5);
  CHECK(player->isPlaying());
  Step(0.6);
  CHECK_FALSE(player->isPlaying());
}

TEST_CASE("a tween of a template is played forward, back and again") {
  Ref<TweenAnimation> hiding = Make<TweenAnimation>(
      R"({ "TweenAnimation": { "property": "scale", "from": 1, "to": 0, "duration": 2, "delay": 1, "ease": "linear" } })");
  Transform& transform = hiding->transform();
  int completed = 0;
  hiding->tween().OnComplete([&] { ++completed; });
  // Longer than delay and duration together, yet the scale stays at one: the tween waits until it
  // is told to play.
  Step(5);
  CHECK(transform.localScale() == Vector3::One());

  hiding->tween().PlayForward();
  // The delay takes 1 s, which leaves 1 s of the 2 s duration: halfway from 1 to 0.
  Step(2);
  CHECK(transform.localScale().x == doctest::Approx(0.5));
  hiding->tween().Complete();
  CHECK((transform.localScale().x == 0 && completed == 1));
  hiding->tween().PlayBackward();
  // On the way back the delay doesn't count: 1.5 s of 2 s lead from 0 to 0.75.
  Step(1.5);
  CHECK(transform.localScale().x == doctest::Approx(0.75));
  hiding->tween().Restart();
  // A restart waits for the delay again, so the scale is back at one after 1 s and at 0 after 2 s
  // more.
  Step(1);
  CHECK(transform.localScale() == Vector3::One());
  Step(2);
  CHECK((transform.localScale().x == 0 && completed == 2));
}

TEST_CASE("particles play for their time, with those below") {
  Ref<ParticleSystem> smoke = Make<ParticleSystem>(
      R"({ "ParticleSystem": { "duration": 2, "autoPlay": false }, "/sparks": { "ParticleSystem": { "duration": 4, "autoPlay": false } } })");
  Ref<ParticleSystem> sparks = smoke->object().Find("sparks")->Get<ParticleSystem>();
  // Neither system plays by itself, so `sparks` runs only because its parent was started.
  smoke->Play();
  Step(1);
  CHECK(smoke->time() == 1);
  Step(2);
  CHECK_FALSE(smoke->isPlaying());
  CHECK(sparks->isPlaying());
  // After 3 s `smoke` has ended by itself, but stopping it must still reach `sparks`, whose time
  // stays at 3.
  smoke->Stop();
  CHECK_FALSE(sparks->isPlaying());
  CHECK(sparks->time() == 3);
}
