/*
 * Checks the conversion between local and world values on a child whose parent is moved, turned
 * and scaled. The subcases start from the same final placement and compare changing the parent
 * with copying.
 */
#include "engine/scene/Transform.h"

#include <doctest/doctest.h>

#include "engine/scene/SceneObject.h"
#include "libs/base/Errors.h"
#include "tests/engine/VectorText.h"

using namespace engine;

TEST_CASE("an object's positions in its parent and in the world agree") {
  Ref<SceneObject> parent = SceneObject::Create("parent");
  Ref<SceneObject> child = SceneObject::Create("child", parent);
  Transform &outer = parent->transform(), &inner = child->transform();
  inner.SetLocalPosition({0, 0, 1});
  CHECK(inner.position() == Vector3(0, 0, 1));

  outer.SetPosition({10, 0, 0});
  outer.SetEuler({0, 90, 0});
  outer.SetLocalScale({2, 2, 2});
  // {0, 0, 1} is doubled by the scale, turned to {2, 0, 0}, and moved by 10.
  CHECK(inner.position() == Vector3(12, 0, 0));
  CHECK(inner.forward() == Vector3(1, 0, 0));
  CHECK(inner.PointToWorld({0, 0, 1}) == Vector3(14, 0, 0));
  // A vector is turned and scaled but not moved. A direction is only turned.
  CHECK(inner.VectorToWorld({0, 0, 1}) == Vector3(2, 0, 0));
  CHECK(inner.DirectionToWorld({0, 0, 1}) == Vector3(1, 0, 0));
  CHECK(inner.PointToLocal({14, 0, 0}) == Vector3(0, 0, 1));

  inner.SetPosition({10, 0, -4});
  // The offset {0, 0, -4} is turned back to {4, 0, 0} and halved.
  CHECK(inner.localPosition() == Vector3(2, 0, 0));
  inner.LookAt({10, 0, 100});
  CHECK(inner.forward() == Vector3(0, 0, 1));

  SUBCASE("another parent, the same place in the world") {
    child->SetParent({}, Keep::world);
    CHECK(inner.localPosition() == Vector3(10, 0, -4));
    CHECK(inner.localScale() == Vector3(2, 2, 2));
    CHECK(inner.forward() == Vector3(0, 0, 1));
  }
  SUBCASE("another parent, the same local values") {
    child->SetParent({}, Keep::local);
    CHECK(inner.position() == Vector3(2, 0, 0));
  }
  SUBCASE("copies") {
    // By default a copy keeps the local values, but not the parent, so the local position becomes
    // the world position.
    CHECK(child->Copy()->transform().position() == Vector3(2, 0, 0));
    CHECK(child->Copy({}, Keep::world)->transform().position() == Vector3(10, 0, -4));
    // CopyAt() takes a world position, even with a parent.
    CHECK(child->CopyAt({1, 2, 3}, {}, parent)->transform().position() == Vector3(1, 2, 3));
  }
}
