/*
 * Checks four ways of moving figures: a queue of waits for animator states, events in clips, a
 * follower that is led to an anchor, and baked animations for crowds. Time passes only when a test
 * steps the frame loop, ticks an object or advances the clock, so the expected values are exact
 * for each step.
 */
#include <doctest/doctest.h>

#include "engine/motion/Animator.h"
#include "engine/render/Renderer.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"
#include "game/scene/characters/AnimationRelays.h"
#include "game/scene/characters/AnimatorWaiterQueue.h"
#include "game/scene/characters/CharacterComponents.h"
#include "game/scene/characters/MoveStitcher.h"
#include "game/scene/characters/VertexAnimator.h"
#include "libs/base/Clock.h"

using namespace scene;

TEST_CASE("AnimatorWaiterQueue ends at most one wait in each tick, and a callback may destroy the queue") {
  Ref<Animator> animator = SceneObject::Create("figure")->Add<Animator>();
  auto queue = std::make_unique<AnimatorWaiterQueue>(animator);
  std::string told;
  auto tell = [&](char letter) { return Delegate<>([&told, letter] { told += letter; }); };
  // The dot after each tick shows in `told` which callbacks ran in the same tick.
  auto tick = [&] { queue->TickTack(), told += '.'; };
  queue->EmptyWait().OnStartWait(tell('a')).OnFinishWait(tell('b'));
  queue->Wait(Animator::Hash("bow")).OnStartWait(tell('c')).OnStateStarted(tell('d')).OnFinishWait(tell('e'));
  queue->EmptyWait().OnFinishWait([&] { queue->Clear(); });
  queue->EmptyWait().OnStartWait(tell('x'));
  for (const char* state : {"idle", "idle", "idle", "bow", "bow", "idle", "idle", "idle"})
    animator->Play(state), tick();
  queue->EmptyWait().OnStartWait(tell('y'));
  tick();
  // The first wait starts and ends in tick 1, and the second starts in tick 2. It notices bow in
  // tick 4 and ends in tick 6, when the animator has left that state. The third wait then clears
  // the queue, so x is missing; y, added after that, doesn't start in the last tick either.
  CHECK(told == "ab.c..d..e....");

  queue = std::make_unique<AnimatorWaiterQueue>(animator);
  // The queue is destroyed in the middle of its own TickTack(), which must then run no further
  // callback, so z stays out.
  queue->EmptyWait().OnStartWait([&] { queue.reset(); }).OnFinishWait(tell('z'));
  tick();
  CHECK(told.find('z') == told.npos);
}

TEST_CASE("a clip's events reach code, and the animators that still exist") {
  RegisterCharacterComponents(TheComponentList());
  TheTemplates().Put(
      "car", R"({"AnimationEventRouter": {}, "SetTriggerToAnimators": {"animators": ["gone", "rider"]},
    "/gone": {"Animator": {}}, "/rider": {"Animator": {}}, "ClipPlayer": {"autoPlay": true, "clips": [{"name": "bump", "events": [
      {"method": "SetTrigger", "argument": "duck"}, {"method": "Trigger", "argument": "open"}]}]}})");
  Ref<SceneObject> car = TheTemplates().Find("car")->Copy();
  // The component's list still names this animator, and the event has to skip it and reach the
  // rider.
  car->Find("gone")->DestroyNow();
  std::string heard;
  Subscription hearing =
      car->Get<AnimationEventRouter>()->onTrigger.Add([&](const std::string& name) { heard += name; });
  TheFrameLoop().Step(0.1, 2);
  CHECK(heard == "open");
  CHECK(car->Find("rider")->Get<Animator>()->IsIn("duck"));
}

TEST_CASE("a follower moves with its leader, then to the anchor, and takes the leader there") {
  auto at = [](float x) {
    Ref<Transform> made = &SceneObject::Create("thing")->transform();
    made->SetPosition({x, 0, 0});
    return made;
  };
  Ref<Transform> slave = at(-1), leader = at(10), anchor = at(4);
  TheClock().SetByHand();
  MoveStitcher stitcher;
  stitcher.StartFollow(slave, leader, anchor, 2, {.transitionRatio = 0.25f});
  // TickTack() sets the positions for the time of its previous call, so `seconds` affect the next row's `x`.
  for (auto [seconds, x] : {std::pair{1.0, -1}, {0.75, 10}, {0.5, 12}, {0.0, 4}}) {
    // The first row shows the start. The others show the positions for 1, 1.75 and 2.25 s, and the
    // last time lies beyond the 2 given to StartFollow(), so the follower has reached the anchor
    // at 4.
    TheClock().Advance(seconds);
    stitcher.TickTack();
    CHECK(slave->position().x == doctest::Approx(x));
  }
  CHECK(leader->position().x == 4);
  CHECK(stitcher.IsIdlePeriod());
}

TEST_CASE("crowds play different baked clips with the same material, at different times") {
  RegisterCharacterComponents(TheComponentList());
  TheTemplates().Put(
      "town",
      R"({"VertexAnimator": {"clips": [{"name": "run", "fromY": 2, "toY": 10, "sampleRate": 30}, {"name": "hop", "toY": 2}]},
    "TownVertexAnimationSettings": {"vertexAnimator": ".", "tavrekMaterial": "crowd", "tavrekAnimationName": "run",
      "citizenMaterial": "crowd", "citizenAnimationName": "hop"}})");
  auto town = TheTemplates().Copy<TownVertexAnimationSettings>("town");
  TheFrameLoop().Step();
  // The values are the number of rows, the first row, the sample rate and a time offset: 10 - 2 =
  // 8 rows from row 2 at 30. hop leaves out fromY and sampleRate, which count as 0. Both use the
  // material "crowd", yet neither overwrites the other's values.
  CHECK(town->tavrekMaterial()->GetVector("_AnimSettings") == Vector4{8, 2, 30, 0});
  CHECK(town->citizenMaterial()->GetVector("_AnimSettings") == Vector4{2, 0, 0, 0});

  ShaderValues batch;
  town->object().Get<VertexAnimator>()->PlayWithPropertyBlock(VertexAnimator::GetAnimationCode("run"), batch,
                                                              4);
  // An unknown clip leaves the batch as it was: four entries for run, whose offsets grow by 0.5.
  town->object().Get<VertexAnimator>()->PlayWithPropertyBlock("fly", batch, 2);
  CHECK(batch.GetArray("_AnimSettings") ==
        std::vector<Vector4>{{8, 2, 30, 0.5f}, {8, 2, 30, 1}, {8, 2, 30, 1.5f}, {8, 2, 30, 2}});
}
