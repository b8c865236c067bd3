/*
 * Checks the timing of particle systems, and how playing and stopping reach the systems of child
 * objects. Playing the parent plays its children too. Each system then runs for its own duration,
 * unless the parent is stopped.
 */
#include "engine/motion/Effects.h"

#include <doctest/doctest.h>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"

using namespace engine;

TEST_CASE("particles play for their time, and their children stop with them") {
  TheTemplates().Put(
      "thing",
      R"({ "ParticleSystem": { "duration": 2, "autoPlay": false }, "/sparks": { "ParticleSystem": { "duration": 4, "autoPlay": false } } })");
  Ref<ParticleSystem> smoke = TheTemplates().Copy<ParticleSystem>("thing");
  Ref<ParticleSystem> sparks = smoke->object().Find("sparks")->Get<ParticleSystem>();
  smoke->Play();
  TheFrameLoop().Step(1);
  CHECK(smoke->time() == 1);
  // After 3 seconds the parent's 2 are over, but the child has 4. A parent that ends by itself
  // doesn't cut its children short; Stop() does.
  TheFrameLoop().Step(2);
  CHECK_FALSE(smoke->isPlaying());
  CHECK(sparks->isPlaying());
  smoke->Stop();
  CHECK_FALSE(sparks->isPlaying());
  // Stop() leaves the time where it was.
  CHECK(sparks->time() == 3);

  for (int shot = 0; shot < 3; ++shot) {
    sparks->Emit(30);
    CHECK(sparks->particles().size() == 30);  // the particles of the previous Emit() are gone
    TheFrameLoop().Step(1);
  }
}
