/*
 * Checks quaternions and vector blends against known results, with Forward as (0, 0, 1) and Right
 * as (1, 0, 0).
 */
#include "engine/Math.h"

#include <doctest/doctest.h>

#include "tests/engine/VectorText.h"

using namespace engine;

TEST_CASE("rotations turn vectors by their angles, in the right direction") {
  // Positive angles about x turn the front down, about y to the right; about z they lift the right side.
  struct {
    Vector3 euler, forward, right;
  } cases[] = {
      {{0, 90, 0}, {1, 0, 0}, {0, 0, -1}}, {{90, 0, 0}, {0, -1, 0}, {1, 0, 0}},
      {{0, 0, 90}, {0, 0, 1}, {0, 1, 0}},  {{90, 90, 0}, {0, -1, 0}, {0, 0, -1}},
      {{0, 90, 90}, {1, 0, 0}, {0, 1, 0}},
  };
  for (auto& [euler, forward, right] : cases) {
    CAPTURE(euler);
    Quaternion turn = Quaternion::FromEuler(euler);
    CHECK(turn * Vector3::Forward() == forward);
    CHECK(turn * Vector3::Right() == right);
    // Compares the turns, not the angles, because different angles can describe the same turn, as
    // they do when x is 90.
    CHECK(Quaternion::FromEuler(turn.euler()) == turn);
    CHECK(turn * (turn.inverse() * Vector3(1, 2, 3)) == Vector3(1, 2, 3));
  }
  // euler() returns angles from 0 to below 360.
  CHECK(Distance(Quaternion::FromEuler(-10, 370, -30).euler(), {350, 10, 330}) < 0.001f);

  CHECK(Quaternion::Looking({1, 0, 0}) == Quaternion::FromEuler(0, 90, 0));
  CHECK(Quaternion::Looking({0, 0, -2}) == Quaternion::FromEuler(0, 180, 0));
  // Opposite directions have no single axis between them, as their cross product is zero.
  CHECK(Quaternion::FromTo({0, 0, 1}, {0, 0, -1}) * Vector3::Forward() == -Vector3::Forward());
  // 270 degrees one way are 90 the other, and the smaller angle counts.
  CHECK(AngleBetween(Quaternion(), Quaternion::FromEuler(0, 270, 0)) == doctest::Approx(90));
  CHECK(Slerp(Quaternion(), Quaternion::FromEuler(0, 90, 0), 0.5f) == Quaternion::FromEuler(0, 45, 0));
  // Direction and length blend separately: halfway between lengths 1 and 3 is 2, at 45 degrees.
  CHECK(Slerp(Vector3(1, 0, 0), {0, 0, 3}, 0.5f) == Vector3(std::sqrt(2.0f), 0, std::sqrt(2.0f)));
  // A zero vector has no direction to turn from, so only the length changes.
  CHECK(Slerp(Vector3(), {0, 0, 3}, 0.5f) == Vector3(0, 0, 1.5f));
}
