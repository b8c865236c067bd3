/*
 * Lets four undead walk towards a wall beside a guard, and counts how many have fallen after each
 * stretch of frames and a tap.
 */
#include "game/towndefence/city/TavrekAI.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Physics.h"
#include "engine/scene/SceneObject.h"

#include <doctest/doctest.h>

using namespace towndefence;

TEST_CASE("guards shoot by themselves and when they are tapped; the undead turn at walls") {
  Ref<SceneObject> root = SceneObject::Create("group");
  // The group stays inactive until its settings, creatures and wall are in place.
  root->SetActive(false);
  Ref<TavrekAICollection> group = root->Add<TavrekAICollection>();
  group->update_angle_min = group->update_angle_max = 0;
  group->speedMin = group->speedMax = 1;
  group->idleProbability = -1;
  std::vector<Ref<TavrekAI>> undead;
  for (int i = 0; i < 4; ++i) undead.push_back(SceneObject::Create("creature", root)->Add<TavrekAI>());
  Ref<TavrekAIShot> guard = SceneObject::Create("guard", root)->Add<TavrekAIShot>();
  SceneObject::Create("wall")->Add<BoxCollider>()->center = {0, 1, 2};
  root->SetActive(true);

  auto shotAfter = [&](int tenths) {
    TheFrameLoop().Step(0.1, tenths);
    guard->TryMakeManualShot();
    // A creature that is already destroyed counts as fallen too, so the number can only grow.
    return std::ranges::count_if(undead,
                                 [](const auto& it) { return !it || it->state() == TavrekAI::State::Die; });
  };
  CHECK(shotAfter(40) == 0);
  // Four seconds straight ahead at speed 1 would end at z = 4. A negative z shows that it has
  // turned back.
  CHECK(undead[0]->transform().position().z < 0);
  CHECK(shotAfter(15) == 1);
  CHECK(shotAfter(15) == 2);
  CHECK(shotAfter(5) == 2);
}
