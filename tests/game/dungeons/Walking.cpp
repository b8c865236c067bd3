/*
 * Checks how figures move in a dungeon room: the search for a route, the walk along it, the check
 * at its end with its sounds, and what happens when two figures meet. The room fixture builds
 * points, lines and a pathfinder. Requests queue up in the finder and are answered after Prepare
 * has received the lines and frames have passed, so the tests drive the time themselves. The agent
 * logic takes its routes from that finder and fills move data, which is then committed frame by
 * frame.
 */
#include <doctest/doctest.h>

#include "core/CoreComponents.h"
#include "core/audio/AudioManager.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "engine/audio/Audio.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"
#include "game/dungeons/walking/DungeonAgentLogic.h"
#include "game/dungeons/walking/DungeonSoundManager.h"

using namespace dungeons;
using State = DungeonAgentLogic::AgentState;

namespace {

// A room with two routes from point 0 to 3: over point 1, and a longer one over 2. The points 4 and 5 are
// only connected with each other.
struct Room {
  Room() {
    for (const Vector3 at : {Vector3{0, 0, 0}, {2, 0, 1}, {1, 0, -5}, {4, 0, 0}, {9, 0, 0}, {9, 0, 9}}) {
      points.push_back(SceneObject::Create("point")->Add<PathPoint>());
      // The point is in the list already, so its id equals its index.
      points.back()->id = int32_t(points.size()) - 1;
      points.back()->transform().SetPosition(at);
    }
    // Both routes have two lines, so only the length can decide: about 4.47 over point 1 against
    // 10.93 over point 2. The line from 3 to 1 is stored against the walking direction, so lines
    // have to work both ways.
    for (const auto [from, to] : {std::pair{0u, 2u}, {2, 3}, {0, 1}, {3, 1}, {4, 5}}) {
      const auto line = lines.emplace_back(SceneObject::Create("line")->Add<PathLine>());
      line->p0 = points[from], line->p1 = points[to];
      line->pathId = int32_t(lines.size());
      line->BakeDistance();
    }
  }

  std::shared_ptr<PathFindingRequest> Ask(size_t from, size_t to) {
    auto request = std::make_shared<PathFindingRequest>(PathFindingRequest{points[from], points[to]});
    finder->QueueJob(request);
    return request;
  }

  std::vector<Ref<PathPoint>> points;
  std::vector<Ref<PathLine>> lines;
  Ref<DungeonPathfinder> finder = SceneObject::Create("map")->Add<DungeonPathfinder>();
};

}  // namespace

TEST_CASE_FIXTURE(Room, "requests wait until the routes are known, and get the shortest one or fail") {
  const auto shortest = Ask(0, 3), apart = Ask(0, 5), standing = Ask(1, 1);
  TheFrameLoop().Step(0.1, 9);
  CHECK_FALSE(shortest->done);
  finder->Prepare(lines);
  TheFrameLoop().Step(0.1, 1 + 3 * DungeonPathfinder::MaxFrames);
  CHECK(shortest->result.nodes == std::vector{points[1], points[3]});
  CHECK(apart->result.failed);
  // A request from a point to itself fails; it doesn't give an empty route.
  CHECK(standing->result.failed);

  // The line between the points 3 and 1 is removed during a search.
  const auto again = Ask(0, 3);
  finder->CalculatePathImmediate();
  // Without the fourth line point 1 is a dead end, so a route found in the old graph must not be
  // delivered.
  finder->Prepare(std::span(lines).first(3));
  TheFrameLoop().Step(0.1, 1 + DungeonPathfinder::MaxFrames);
  CHECK(again->result.nodes == std::vector{points[2], points[3]});
}

TEST_CASE_FIXTURE(Room, "a figure walks to its check, plays it, and leaves") {
  // The figure fails its check and has no other one, so 1 second of play and 2 of waiting make the
  // 3 seconds below. The 9 would show up if the wrong condition were taken.
  points[3]->checks = {
      {.stat = Stats::wits,
       .time = 1,
       .onExitFlags = {{.condition = AnimatorFlags::Condition::LastCheckFailed, .waitFromValue = 2},
                       {.condition = AnimatorFlags::Condition::HasMoreChecks, .waitFromValue = 9}}}};
  points[0]->speed = 2;
  finder->Prepare(lines);
  DungeonAgentLogic agent(*SceneObject::Create("figure"));
  agent.CreateAgent(finder);
  agent.Spawn(points[0]);
  AgentMovementData move;
  auto secondsUntil = [&](State state) {
    // 500 frames are 10 seconds, so a figure that never reaches the state fails the test instead
    // of hanging it.
    int frames = 0;
    for (; frames < 500 && agent.currentState() != state; ++frames) {
      TheFrameLoop().Step(0.02);
      finder->CalculatePathImmediate();
      agent.UpdateLogic(0.02f);
      agent.FillMoveData(move, 0.02f);
      agent.CommitMove(move);
    }
    return doctest::Approx(frames * 0.02).epsilon(0.04);
  };

  agent.SetCheck({Stats::wits, false}, finder->GetCheckFor(Stats::wits));
  // The way is 2 * sqrt(5) long and point 0 sets the speed to 2. That speed still holds on the way
  // out, which is half as long.
  CHECK(secondsUntil(State::PreformCheck) == std::sqrt(5.0));
  CHECK(Distance(agent.worldPosition(), points[3]->position()) < 0.01f);
  // Evacuate is called during the check, but the figure finishes the check and its wait first.
  agent.Evacuate(points[1]);
  CHECK(secondsUntil(State::Evacuate) == 3);
  CHECK(secondsUntil(State::Finish) == std::sqrt(5.0) / 2);

  // The figure gives up if its stat isn't tested at the point, or if no route leads there.
  for (const size_t point : {1u, 5u}) {
    agent.SetCheck({Stats::combat}, points[point]);
    CHECK(secondsUntil(State::Invalid) < 0.2);
  }
}

TEST_CASE_FIXTURE(Room, "a figure keeps its pace on a curve, also against the curve's direction") {
  PathLine& line = *lines[4];  // from (9, 0, 0) to (9, 0, 9)
  line.pathType = PathLine::PathType::Curve;
  // With these handles the curve reaches x = (9 + 3 * 13 + 3 * 13 + 9) / 8 = 12 in its middle.
  line.h0 = {13, 0, 0}, line.h1 = {13, 0, 9};
  // The length has to be baked again, because the fixture measured the line before it became a
  // curve.
  CHECK(line.BakeDistance());
  finder->Prepare(lines);
  PathAgent agent;
  agent.SetGraph(finder);
  agent.SetToPosition(points[5]);
  agent.SetPath(std::array{points[4]});

  Vector3 at = points[5]->position();
  float seconds = 0, farthest = 0;
  for (; agent.currentPoint() != points[4] && seconds < 20; seconds += 0.05f) {
    at = agent.GetNextPosition(0.05f, at);
    agent.CommitMove();
    farthest = std::max(farthest, at.x);
  }
  CHECK(seconds == doctest::Approx(line.distance).epsilon(0.02));
  CHECK(farthest == doctest::Approx(12).epsilon(0.01));
}

TEST_CASE_FIXTURE(Room, "a check plays the sounds of its result, and some of them stop at its end") {
  struct Ear final : core::AudioManager {
    OrderedMap<std::string, SoundHandle> heard;
    SoundHandle PlaySoundWithHandle(std::string_view group, std::string_view sound, float delay) override {
      // Plays the group's only variation whatever name is asked for, and keeps the handle under
      // the asked name.
      return heard[std::string(sound)] = AudioManager::PlaySoundWithHandle(group, "song", delay);
    }
  };
  core::RegisterCoreComponents(TheComponentList());
  core::TheGame::ioc().Register<core::IAudioManager, Ear>();
  // The song loops, so it doesn't fall silent by itself and a missing stop is noticed.
  TheTemplates().Put("Audio/Birds", R"({"SoundGroup": {"variations": [{"name": "song", "loops": true}]}})");
  TheAudio().Create(TheTemplates().Find("Audio/Birds"), "Birds");
  auto playing = [] {
    std::string names;
    for (const auto& [name, sound] :
         static_cast<Ear&>(core::TheGame::ioc().Require<core::IAudioManager>()).heard)
      if (sound.isPlaying()) names += name + " ";
    return names;
  };

  using enum SoundContainer::Events;
  const StatCheckPoint check{.sounds = SceneObject::Create("sounds")->Add<SoundContainer>()};
  // The last value ties a sound to its phase: with true, drill ends at the end of the check and
  // cheer at Clear, while hum goes on.
  check.sounds->sounds = {{"drill", "Birds", start_check, 0, true},
                          {"hum", "Birds", will_success},
                          {"groan", "Birds", will_fail},
                          {"cheer", "Birds", success_check, 0, true},
                          {"crash", "Birds", fail_check}};
  DungeonSoundManager sounds;
  sounds.OnStartCheck(*points[1], check, true);
  CHECK(playing() == "drill hum ");
  sounds.OnEndCheck(*points[1], check, true);
  CHECK(playing() == "hum cheer ");
  sounds.Clear();
  CHECK(playing() == "hum ");
}

TEST_CASE("if two figures meet, one waits or both step aside") {
  auto walker = [](float x, float goal, int32_t line) {
    const float step = goal > x ? 0.05f : -0.05f;
    return AgentMovementData{.sourcePos = {x, 0},
                             .position = {x + step, 0},
                             .distPosition = {goal, 0},
                             .pathId = line,
                             .targetId = int32_t(goal),
                             .maxSpeed = 0.05f};
  };
  auto meet = [](AgentMovementData a, AgentMovementData b) {
    std::array both{a, b};
    DungeonAvoidanceModule(0.5f).Avoid(both);
    // The third value is true if the figures were moved to opposite sides, as one z is then
    // positive and the other negative.
    return std::tuple(both[0].stop, both[1].stop, both[0].position.z * both[1].position.z < 0);
  };
  // Of two figures going the same way the one behind waits; on the same spot the first one does.
  CHECK(meet(walker(1.1f, 5, 1), walker(1, 5, 1)) == std::tuple(false, true, false));
  CHECK(meet(walker(1, 5, 1), walker(1, 5, 1)) == std::tuple(true, false, false));
  CHECK(meet(walker(1, 5, 1), walker(1.5f, 0, 1)) == std::tuple(false, false, true));
  CHECK(meet(walker(1, 5, 2), walker(1.5f, 0, 1)) == std::tuple(false, true, false));
  CHECK(meet(walker(1, 5, 1), walker(3, 5, 1)) == std::tuple(false, false, false));
}
