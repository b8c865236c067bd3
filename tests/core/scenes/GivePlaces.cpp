/*
 * Tests how the children of a scene object are matched with a list of names: existing names stay,
 * free children are renamed, and superfluous ones are hidden.
 */
#include "core/scenes/GivePlaces.h"

#include <doctest/doctest.h>

#include "engine/scene/SceneObject.h"

using namespace core;

TEST_CASE("each name gets a place, and keeps it while others come and go") {
  const Ref<SceneObject> town = SceneObject::Create("town");
  const Ref<SceneObject> inn = SceneObject::Create("inn", town), mill = SceneObject::Create("mill", town),
                         camp = SceneObject::Create("camp", town);

  CHECK_FALSE(GivePlaces(*town, {"mill", "inn", "camp"}));
  // "inn" isn't listed, so it is free for "bakery"; "camp" is left over.
  CHECK(GivePlaces(*town, {"bakery", "mill"}));
  CHECK(inn->name() == "bakery");
  CHECK(mill->name() == "mill");
  CHECK_FALSE(camp->isActive());

  // The second "mill" is ignored. The hidden "camp" is used before a fourth child is created for
  // "dairy".
  CHECK(GivePlaces(*town, {"well", "bakery", "mill", "mill", "dairy"}));
  CHECK(inn->name() == "bakery");
  CHECK(camp->name() == "well");
  CHECK(camp->isActive());
  REQUIRE(town->childCount() == 4);
  CHECK(town->child(3)->name() == "dairy");

  CHECK(GivePlaces(*town, {"bakery", "mill", "dairy"}));
  CHECK_FALSE(camp->isActive());
  CHECK_FALSE(GivePlaces(*town, {}));
  CHECK(mill->isActive());
}
