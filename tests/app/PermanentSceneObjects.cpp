/*
 * Loads one scene by itself and checks that its shared objects exist after the first frames and
 * that the console holds nothing back.
 */
#include <doctest/doctest.h>

#include "app/Components.h"
#include "app/Services.h"
#include "core/input/RKInputSystem.h"
#include "core/input/RaycastForwarder.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/input/EventSystem.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "libs/base/Console.h"

TEST_CASE("the permanent scene contains the objects that all other scenes need") {
  app::NameServices();
  app::NameComponents();
  engine::TheScenes().Load("PermanentSceneObjects");
  engine::TheFrameLoop().Step(1.0 / 60, 2);
  CHECK(core::RaycastForwarder::instance());
  CHECK(core::SimplePoolManager::instance());
  CHECK(engine::EventSystem::current()->currentInputModule().As<core::RKInputSystem>());
  // A message that the console has held back fails the test even if all the objects exist.
  CHECK(base::TheConsole().TakeHeldBack() == "");
}
