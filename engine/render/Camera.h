#pragma once

#include <array>

#include "engine/Geometry.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace engine {

class RenderTexture;

// What a camera clears in its picture before it draws.
//   color    everything
//   depth    only the depth buffer: the camera's objects appear in front of everything drawn before
//   nothing  neither colours nor depth
// If no other camera has drawn on the same picture directly before, everything is cleared.
ENUM(CameraClear, uint8_t, color, depth, nothing)

// Looks at the scene from its object's position along the forward axis. It also converts points of the scene
// into points of its picture and back.
//
// Screen points are in pixels, viewport points from 0 to 1, both from the picture's lower left corner. Their
// z is the distance in front of the camera, and negative behind it.
class Camera : public Component {
 public:
  // ---- the lens
  float fieldOfView() const { return _fieldOfView; }  // degrees, from the lower to the upper edge
  void SetFieldOfView(float degrees) { _fieldOfView = degrees; }
  void SetOrthographic(bool orthographic) { _orthographic = orthographic; }
  float orthographicSize() const { return _orthographicSize; }  // half the height of the view
  void SetOrthographicSize(float size) { _orthographicSize = size; }
  float nearClip() const { return _nearClip; }
  float farClip() const { return _farClip; }
  void SetClip(float near, float far);
  // Whether the camera looks at canvases. Then one unit is one pixel, and the camera's position, field of
  // view and orthographic size have no effect.
  bool seesCanvases() const { return _seesCanvases; }
  void SetSeesCanvases(bool sees) { _seesCanvases = sees; }

  // ---- the picture that the camera draws
  // Cameras with a smaller depth draw first.
  float depth() const { return _depth; }
  void SetDepth(float depth) { _depth = depth; }
  LayerMask cullingMask() const { return _cullingMask; }
  void SetCullingMask(LayerMask layers) { _cullingMask = layers; }
  CameraClear clear() const { return _clear; }
  void SetClear(CameraClear clear) { _clear = clear; }
  const Color& backgroundColor() const { return _backgroundColor; }
  void SetBackgroundColor(const Color& color) { _backgroundColor = color; }
  // The picture that the camera draws on; null for the screen.
  const Ref<RenderTexture>& targetTexture() const { return _targetTexture; }
  void SetTargetTexture(const Ref<RenderTexture>& texture) { _targetTexture = texture; }
  // Whether the camera draws glowing objects with slightly less alpha, by which the shader "ImageEffects"
  // (FrameRenderer::Copy) recognises them.
  bool marksLamps() const { return _marksLamps; }
  void SetMarksLamps(bool marks) { _marksLamps = marks; }
  Vector2 pixelSize() const;
  int pixelWidth() const { return int(pixelSize().x); }
  int pixelHeight() const { return int(pixelSize().y); }
  float aspect() const { return pixelSize().x / pixelSize().y; }
  // Draws at once, even if the camera is disabled.
  void Render();

  // ---- conversions of points
  Vector3 WorldToScreen(const Vector3& point) const;
  Vector3 WorldToViewport(const Vector3& point) const;
  Vector3 ScreenToWorld(const Vector3& point) const;
  Vector3 ViewportToWorld(const Vector3& point) const;
  Vector3 ScreenToViewport(const Vector3& point) const;
  Vector3 ViewportToScreen(const Vector3& point) const;
  // The ray begins at the near clip plane.
  Ray ScreenToRay(Vector2 point) const;
  Ray ViewportToRay(Vector2 point) const;

  // ---- what the camera sees
  // Nothing is inside these planes if the game isn't shown (FrameRenderer::isShown).
  std::array<Plane, 6> frustumPlanes() const;
  bool Sees(const Bounds& bounds) const { return IsInside(frustumPlanes(), bounds); }

  // The matrices from the scene to camera space, and from camera space to clip space.
  Matrix worldToCamera() const;
  Matrix projection() const;
  // Draws with these matrices from now on, instead of the camera's own position and lens. For reflections.
  void SetMatrices(const Matrix& worldToCamera, const Matrix& projection) {
    _given = {worldToCamera, projection};
  }

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  // Half the width and height of the view at this distance.
  Vector2 HalfView(float distance) const;

  SETTING(float, _fieldOfView, 60);
  SETTING(bool, _orthographic, false);
  SETTING(float, _orthographicSize, 5);
  SETTING(float, _nearClip, 0.3f);
  SETTING(float, _farClip, 1000);
  SETTING(bool, _seesCanvases, false);
  SETTING(float, _depth, 0);
  SETTING(LayerMask, _cullingMask, AllLayers);
  SETTING(CameraClear, _clear, CameraClear::color);
  SETTING(Color, _backgroundColor, 0.165f, 0.149f, 0.141f, 1);
  Ref<RenderTexture> _targetTexture;
  bool _marksLamps = false;
  struct Matrices {
    Matrix worldToCamera, projection;
  };
  std::optional<Matrices> _given;
};

}  // namespace engine
