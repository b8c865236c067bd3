/*
 * Tells where a point of the scene lies in the camera's picture and the reverse, and builds the
 * matrices for drawing. HalfView describes the lens: the projection and both viewport conversions
 * scale by it, and the screen conversions and rays go through the viewport ones. An enabled camera
 * stands in the list of TheShown, from which the FrameRenderer takes the cameras of each frame.
 * Matrices given to SetMatrices take precedence over the computed ones.
 */
#include "engine/render/Camera.h"

#include <cmath>
#include <limits>
#include <numbers>

#include "engine/device/Screen.h"
#include "engine/render/FrameRenderer.h"
#include "engine/render/Shown.h"
#include "engine/render/Texture.h"
#include "libs/base/Errors.h"

namespace engine {
namespace {

// The z of the camera that looks at canvases. Everything on canvases is near z = 0.
constexpr float EyeOfCanvases = -1000;

}  // namespace

// Takes the first match in the order in which the cameras were enabled, whatever their depth. The
// mask must contain the lowest layer bit.
const Camera* Shown::worldCamera() const {
  for (const Camera* camera : cameras)
    if (!camera->seesCanvases() && (camera->cullingMask() & 1) && camera->pixelSize() == TheScreen().size())
      return camera;
  return nullptr;
}

void Camera::Enabled() {
  TheFrameRenderer();  // makes sure that the FrameRenderer exists, which draws each frame
  TheShown().cameras.push_back(this);
}
void Camera::Disabled() { std::erase(TheShown().cameras, this); }

void Camera::SetClip(float near, float far) {
  // Written as a negation so that NaN is refused too. Equal values would make projection() divide
  // by 0.
  if (!(near < far)) throw OutOfRangeError("far");
  _nearClip = near;
  _farClip = far;
}

Vector2 Camera::pixelSize() const { return _targetTexture ? _targetTexture->size() : TheScreen().size(); }

void Camera::Render() { TheFrameRenderer().Render(*this); }

// ---- conversions

Vector2 Camera::HalfView(float distance) const {
  if (_seesCanvases) return pixelSize() / 2;
  float height = _orthographicSize;
  // Dividing by 360 instead of 180 halves the angle: 60 degrees give tan(30°) = 0.577, so at
  // distance 10 half the height is 5.77.
  if (!_orthographic) height = distance * std::tan(_fieldOfView / 360 * std::numbers::pi_v<float>);
  return {height * aspect(), height};
}

Matrix Camera::worldToCamera() const {
  if (_given) return _given->worldToCamera;
  // Moves the lower left corner from the origin, so that the picture's centre lies on the camera's
  // axis.
  if (_seesCanvases)
    return Matrix::Placing({-pixelSize().x / 2, -pixelSize().y / 2, -EyeOfCanvases}, {}, Vector3::One());
  // Undoes the object's position and rotation. Its scale is left out, so scaling the object
  // doesn't change the view.
  Quaternion back = transform().rotation().inverse();
  return Matrix::Placing(back * -transform().position(), back, Vector3::One());
}

Matrix Camera::projection() const {
  if (_given) return _given->projection;
  float depth = _farClip - _nearClip;
  Matrix result;
  Vector2 half = HalfView(1);
  result(0, 0) = 1 / half.x;
  result(1, 1) = 1 / half.y;
  // Both cases map the near plane to -1 and the far plane to 1. In the second, the last row puts z
  // into w, and the division by w makes distant things small.
  if (_orthographic || _seesCanvases) {
    result(2, 2) = 2 / depth;
    result(2, 3) = -(_farClip + _nearClip) / depth;
  } else {
    result(2, 2) = (_farClip + _nearClip) / depth;
    result(2, 3) = -2 * _farClip * _nearClip / depth;
    result(3, 2) = 1;
    result(3, 3) = 0;
  }
  return result;
}

Vector3 Camera::WorldToViewport(const Vector3& point) const {
  Vector3 seen = worldToCamera().Point(point);
  // A point beside the camera (z = 0) lies far outside the picture. Dividing by a tiny number instead of 0
  // keeps the point on the correct side.
  Vector2 half = HalfView(std::abs(seen.z) < 1e-6f ? 1e-6f : seen.z);
  return {0.5f + seen.x / half.x / 2, 0.5f + seen.y / half.y / 2, seen.z};
}

Vector3 Camera::ViewportToWorld(const Vector3& point) const {
  Vector2 half = HalfView(point.z);
  // Turns 0 to 1 into -1 to 1. With perspective, z = 0 makes every point the camera's own
  // position.
  Vector3 seen((point.x * 2 - 1) * half.x, (point.y * 2 - 1) * half.y, point.z);
  return worldToCamera().Inverse().Point(seen);
}

Vector3 Camera::ScreenToViewport(const Vector3& point) const {
  return {point.x / pixelSize().x, point.y / pixelSize().y, point.z};
}
Vector3 Camera::ViewportToScreen(const Vector3& point) const {
  return {point.x * pixelSize().x, point.y * pixelSize().y, point.z};
}

Vector3 Camera::WorldToScreen(const Vector3& point) const { return ViewportToScreen(WorldToViewport(point)); }
Vector3 Camera::ScreenToWorld(const Vector3& point) const { return ViewportToWorld(ScreenToViewport(point)); }

Ray Camera::ScreenToRay(Vector2 point) const { return ViewportToRay(Vector2(ScreenToViewport(point))); }

Ray Camera::ViewportToRay(Vector2 point) const {
  // Two points at different depths give the direction with and without perspective.
  Vector3 near = ViewportToWorld({point.x, point.y, _nearClip});
  Vector3 far = ViewportToWorld({point.x, point.y, _nearClip + 1});
  return {near, (far - near).normalized()};
}

// ---- what the camera sees

std::array<Plane, 6> Camera::frustumPlanes() const {
  if (TheFrameRenderer().isShown()) return FrustumPlanes(projection() * worldToCamera());
  std::array<Plane, 6> planes;
  planes.fill({Vector3::Up(), -std::numeric_limits<float>::infinity()});  // no point is inside
  return planes;
}

}  // namespace engine
