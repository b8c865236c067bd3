/*
 * Calculates positions, directions and lengths of the lines between path points, which are either
 * straight or cubic Bézier curves.
 */
#include "game/dungeons/walking/PathPoint.h"

namespace dungeons {

namespace {

float Within(float t) { return t > 0 ? std::min(t, 1.0f) : 0; }  // NaN becomes 0, too

}  // namespace

Vector3 Bezier::GetPoint(float t) const {
  t = Within(t);
  const float u = 1 - t;
  // At `t` = 0.5 the four points weigh 1/8, 3/8, 3/8 and 1/8.
  return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
}

Vector3 Bezier::GetFirstDerivative(float t) const {
  t = Within(t);
  const float u = 1 - t;
  return 3 * u * u * (p1 - p0) + 6 * u * t * (p2 - p1) + 3 * t * t * (p3 - p2);
}

Vector3 PathLine::GetPoint(float t) const {
  return pathType == PathType::Curve ? curve().GetPoint(t) : Lerp(p0->position(), p1->position(), Within(t));
}

Vector3 PathLine::GetVelocity(float t) const {
  return pathType == PathType::Curve ? curve().GetFirstDerivative(t) : p1->position() - p0->position();
}

void PathLine::ShiftHandles(const Vector3& shift) {
  h0 += shift;
  h1 += shift;
}

bool PathLine::BakeDistance() {
  if (!IsValid()) return false;
  // One chord is exact for a straight line. For a curve, the sum of 100 chords comes close to its
  // length.
  const int chords = pathType == PathType::Curve ? 100 : 1;
  float length = 0;
  for (int i = 0; i < chords; ++i)
    length += Distance(GetPoint(float(i) / float(chords)), GetPoint(float(i + 1) / float(chords)));
  // Stores the new length and tells whether it differs noticeably from the old one: 5 to 5.2 gives
  // true.
  return std::abs(std::exchange(distance, length) - length) > 0.01f;
}

}  // namespace dungeons
