/*
 * Checks two helpers on real scene objects: one reorders an object next to another, the other
 * rounds a position. For the first, each row builds a parent with children A to D and reads the
 * order back after one move.
 */
#include "libs/utils/TransformExtensions.h"

#include <doctest/doctest.h>

#include "engine/scene/SceneObject.h"

namespace utils {
namespace {

TEST_CASE("objects are placed beside each other and at whole coordinates") {
  struct Row {
    char moved, target;
    bool isBefore;
    const char* order;
  };
  for (const Row& row : {Row{'D', 'B', true, "ADBC"},
                         {'A', 'C', false, "BCAD"},
                         {'A', 'B', true, "ABCD"},
                         {'x', 'B', false, "ABxCD"}}) {
    Ref<engine::SceneObject> parent = engine::SceneObject::Create("parent"),
                             other = engine::SceneObject::Create("x");
    for (char name : std::string("ABCD")) engine::SceneObject::Create({name}, parent);
    // "x" starts outside the parent, so it can't be found among the children.
    auto find = [&](char name) { return name == 'x' ? other : parent->Find(std::string(1, name)); };
    SetTransformAfterOrBefore(*find(row.moved), *find(row.target), row.isBefore);
    std::string order;
    for (const auto& child : parent->children()) order += child->name();
    CHECK(order == row.order);
    parent->DestroyNow();
    // In the row that moves "x" beside B, it has gone with its new parent and the reference is
    // empty.
    if (other) other->DestroyNow();
  }
  Ref<engine::SceneObject> object = engine::SceneObject::Create("lamp");
  object->transform().SetLocalPosition({0.5, 1.5, -2.5});
  RoundPosition(*object);
  // Halves go to the even neighbour: 0.5 to 0, 1.5 to 2, -2.5 to -2.
  CHECK(object->transform().localPosition() == engine::Vector3{0, 2, -2});
  CHECK(EngineName(nullptr) == "null");
}

}  // namespace
}  // namespace utils
