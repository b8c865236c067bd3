/*
 * Checks the arithmetic of turns, then how a child's transform follows its parent, then the order
 * of siblings and the lookups in a tree. The first case works on plain values from a table. The
 * other two build a small tree and change it step by step, so a check relies on the steps above
 * it, and a step added in between can change the numbers below.
 */
#include <doctest/doctest.h>

#include "engine/scene/SceneObject.h"
#include "libs/base/Errors.h"

using namespace engine;

namespace doctest {
// doctest takes the text of a Vector3 from here, for CAPTURE and for failed checks.
template <>
struct StringMaker<Vector3> {
  static String convert(const Vector3& v) {
    return ("(" + std::to_string(v.x) + " " + std::to_string(v.y) + " " + std::to_string(v.z) + ")").c_str();
  }
};
}  // namespace doctest

TEST_CASE("turns") {
  // A turn about y takes what lies ahead to the right; about x the nose goes down, about z the right hand up.
  struct {
    Vector3 euler, forward, right;
  } cases[] = {
      {{0, 90, 0}, {1, 0, 0}, {0, 0, -1}}, {{90, 0, 0}, {0, -1, 0}, {1, 0, 0}},
      {{0, 0, 90}, {0, 0, 1}, {0, 1, 0}},  {{90, 90, 0}, {0, -1, 0}, {0, 0, -1}},
      {{0, 90, 90}, {1, 0, 0}, {0, 1, 0}},
  };
  // The rows with two angles fix the order: x and z act before y. For {90, 90, 0} the turn about x
  // leaves right as it is, then y takes it to {0, 0, -1}; with y first it would end at {0, 1, 0}.
  for (auto& [euler, forward, right] : cases) {
    CAPTURE(euler);
    Quaternion turn = Quaternion::FromEuler(euler);
    CHECK(turn * Vector3::Forward() == forward);
    CHECK(turn * Vector3::Right() == right);
    // Compares turns instead of angles, because at 90 degrees about x different angles describe
    // the same turn.
    CHECK(Quaternion::FromEuler(turn.euler()) == turn);
    CHECK(turn * (turn.inverse() * Vector3(1, 2, 3)) == Vector3(1, 2, 3));
  }
  // Angles come back from 0 to below 360.
  CHECK(Distance(Quaternion::FromEuler(-10, 370, -30).euler(), {350, 10, 330}) < 0.001f);

  CHECK(Quaternion::Looking({1, 0, 0}) == Quaternion::FromEuler(0, 90, 0));
  CHECK(Quaternion::Looking({0, 0, -2}) == Quaternion::FromEuler(0, 180, 0));
  // Between opposite directions no single axis is given, so the check looks at where forward ends
  // and not at the quaternion.
  CHECK(Quaternion::FromTo({0, 0, 1}, {0, 0, -1}) * Vector3::Forward() == -Vector3::Forward());
  CHECK(AngleBetween(Quaternion(), Quaternion::FromEuler(0, 270, 0)) == doctest::Approx(90));
  CHECK(Slerp(Quaternion(), Quaternion::FromEuler(0, 90, 0), 0.5f) == Quaternion::FromEuler(0, 45, 0));
  // Direction and length are blended separately: halfway from x to z, with the length (1 + 3) / 2
  // = 2, gives sqrt(2) on both axes. The zero vector below has no direction, so there the result
  // is half of the other vector.
  CHECK(Slerp(Vector3(1, 0, 0), {0, 0, 3}, 0.5f) == Vector3(std::sqrt(2.0f), 0, std::sqrt(2.0f)));
  CHECK(Slerp(Vector3(), {0, 0, 3}, 0.5f) == Vector3(0, 0, 1.5f));
}

TEST_CASE("an object in its parent and in the world") {
  Ref<SceneObject> parent = SceneObject::Create("parent");
  Ref<SceneObject> child = SceneObject::Create("child", parent);
  Transform &outer = parent->transform(), &inner = child->transform();
  inner.SetLocalPosition({0, 0, 1});
  CHECK(inner.position() == Vector3(0, 0, 1));
  uint32_t version = inner.version();

  outer.SetPosition({10, 0, 0});
  outer.SetEuler({0, 90, 0});
  outer.SetLocalScale({2, 2, 2});
  // None of the child's own setters was called, so its version has to change with its parent's.
  CHECK(inner.version() != version);
  // {0, 0, 1} is scaled to {0, 0, 2}, turned to {2, 0, 0} and moved by 10.
  CHECK(inner.position() == Vector3(12, 0, 0));
  CHECK(inner.forward() == Vector3(1, 0, 0));
  CHECK(inner.PointToWorld({0, 0, 1}) == Vector3(14, 0, 0));
  // A vector leaves out the position, a direction also the scale.
  CHECK(inner.VectorToWorld({0, 0, 1}) == Vector3(2, 0, 0));
  CHECK(inner.DirectionToWorld({0, 0, 1}) == Vector3(1, 0, 0));
  CHECK(inner.PointToLocal({14, 0, 0}) == Vector3(0, 0, 1));

  // Seen from the parent this is {0, 0, -4}; turned back it is {4, 0, 0}, and divided by the scale
  // {2, 0, 0}.
  inner.SetPosition({10, 0, -4});
  CHECK(inner.localPosition() == Vector3(2, 0, 0));
  inner.LookAt({10, 0, 100});
  CHECK(inner.forward() == Vector3(0, 0, 1));

  // doctest runs the case again from its top for each subcase, so they don't see each other's
  // changes.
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
    CHECK(child->Copy()->transform().position() == Vector3(2, 0, 0));
    CHECK(child->Copy({}, Keep::world)->transform().position() == Vector3(10, 0, -4));
    CHECK(child->CopyAt({1, 2, 3}, {}, parent)->transform().position() == Vector3(1, 2, 3));
  }
}

TEST_CASE("the tree and its order") {
  Ref<SceneObject> top = SceneObject::Create("top");
  Ref<SceneObject> a = SceneObject::Create("a", top), b = SceneObject::Create("b", top),
                   c = SceneObject::Create("c", top);
  auto order = [&] {
    std::string names;
    for (const Ref<SceneObject>& child : top->children()) names += child->name();
    return names;
  };
  c->SetAsFirstSibling();
  CHECK(order() == "cab");
  c->SetSiblingIndex(1);
  CHECK(order() == "acb");
  a->SetAsLastSibling();
  CHECK(order() == "cba");
  b->SetParent(a);
  CHECK(order() == "ca");
  // b is a child of a by now, so this would close a ring.
  CHECK_THROWS_AS(a->SetParent(b), InvalidOperationError);

  b->SetTag("T");
  // Makes b inactive through its ancestor, so that the later object with the same tag is
  // preferred.
  top->SetActive(false);
  Ref<SceneObject> other = SceneObject::Create("b");
  other->SetTag("T");
  CHECK(SceneObject::FindByTag("T") == other);  // active ones come first
  other->DestroyNow();
  CHECK(SceneObject::FindByTag("T") == b);
  CHECK(top->Find("a/b") == b);
  CHECK(b->Find("../../c") == c);
  CHECK(top->FindDeep("b") == b);
  CHECK(SceneObject::FindByName("top/a/b") == b);
  CHECK(!top->Find("a/x/b"));
}
