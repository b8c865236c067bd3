/*
 * Checks that animators and clip players turn the right child objects, which they find by name, by
 * measuring how far a limb swings while frames are played. The templates list objects and clips
 * but no poses.
 */
#include <doctest/doctest.h>

#include "engine/motion/Animator.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"
#include "libs/base/Console.h"

using namespace engine;

namespace {

// Plays the next `seconds`, and returns the largest angle between the limb and its rest position.
float SwingOf(const Ref<SceneObject>& limb, float seconds) {
  // The rest position is the identity rotation, so the limb must not have a rotation of its own.
  float widest = 0;
  for (float time = 0; time < seconds; time += 0.02f) {
    TheFrameLoop().Step(0.02);
    widest = std::max(widest, AngleBetween(limb->transform().localRotation(), Quaternion()));
  }
  return widest;
}

}  // namespace

TEST_CASE("a walking figure swings its legs in every state, even if they were added later") {
  int complaints = 0;
  // Counts each line written to the console for as long as `hearing` lives. The last check of the
  // test wants none.
  Subscription hearing = TheConsole().onLine.Add([&](const ConsoleLine&) { ++complaints; });
  TheTemplates().Put("man", R"({"Animator": {}, "/Feet": {}, "/child": {"Animator": {}, "/legL": {}}})");
  Ref<Animator> man = TheTemplates().Copy<Animator>("man");
  man->SetBool("walk", true);
  TheFrameLoop().Step(0.1, 30);
  man->SetTrigger("nod");
  // The leg is created after the animator has run for 3 seconds, so limbs can't be looked up just
  // once at the start.
  Ref<SceneObject> leg = SceneObject::Create("legL", man->object().Find("Feet"));
  CHECK(SwingOf(leg, 0.6f) > 30);
  // This leg belongs to the child's own animator, which isn't walking, so the man's animator must
  // leave it alone.
  CHECK(SwingOf(man->object().Find("child/legL"), 0.6f) < 0.1f);

  man->SetBool("walk", false);
  // Gives the walk two frames to end before the leg is measured.
  TheFrameLoop().Step(0.1, 2);
  CHECK(SwingOf(leg, 2) < 0.1f);
  // From here on "idle" plays the clip of "walk", so the leg swings although the bool is cleared.
  man->OverrideClip("idle", "walk");
  CHECK(SwingOf(leg, 1) > 30);
  CHECK(complaints == 0);
}

TEST_CASE("a clip opens a box within its own length, and leaves it open") {
  TheTemplates().Put(
      "box", R"({"ClipPlayer": {"clips": [{"name": "Lootbox_Safe_Open", "length": 4}]}, "/box/lid": {}})");
  Ref<ClipPlayer> player = TheTemplates().Copy<ClipPlayer>("box");
  Ref<SceneObject> lid = player->object().Find("box/lid");
  player->Play();
  // The lid is still closed after 1.5 of the clip's 4 seconds.
  CHECK(SwingOf(lid, 1.5f) < 1);
  TheFrameLoop().Step(10);
  // The clip has been over for long, and the lid must keep its last pose.
  CHECK(SwingOf(lid, 0.1f) > 100);
  // This clip isn't in the template's list, but playing it closes the lid again.
  player->Play("Lootbox_Safe_New");
  CHECK(SwingOf(lid, 0.1f) < 1);
}
