#pragma once

#include <array>

#include "engine/Geometry.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace engine {

class RenderTexture;

// What a camera takes away of what those before it have drawn: all, only the depth, so that whatever it sees
// stands in front of that, or nothing. The first on a picture always takes all.
ENUM(CameraClear, uint8_t, color, depth, nothing)

// Looks at the scene from where its object stands, along its forward axis, and turns places there into places
// on its picture and back.
//
// Screen points are pixels and viewport points parts of the picture, both from its lower left corner. Their z
// is the distance in front of the camera; behind it, it is negative.
class Camera : public Component {
 public:
  // ---- its lens
  float fieldOfView() const { return _fieldOfView; }  // degrees, from the lower to the upper edge
  void SetFieldOfView(float degrees) { _fieldOfView = degrees; }
  void SetOrthographic(bool orthographic) { _orthographic = orthographic; }
  float orthographicSize() const { return _orthographicSize; }  // half the height that it sees
  void SetOrthographicSize(float size) { _orthographicSize = size; }
  float nearClip() const { return _nearClip; }
  float farClip() const { return _farClip; }
  void SetClip(float near, float far);
  // Whether it is the camera of a canvas: then a unit is a pixel of the screen, whatever its lens and place.
  bool seesCanvases() const { return _seesCanvases; }
  void SetSeesCanvases(bool sees) { _seesCanvases = sees; }

  // ---- what it draws and where to
  // Cameras draw in this order, the smallest first.
  float depth() const { return _depth; }
  void SetDepth(float depth) { _depth = depth; }
  LayerMask cullingMask() const { return _cullingMask; }
  void SetCullingMask(LayerMask layers) { _cullingMask = layers; }
  CameraClear clear() const { return _clear; }
  void SetClear(CameraClear clear) { _clear = clear; }
  const Color& backgroundColor() const { return _backgroundColor; }
  void SetBackgroundColor(const Color& color) { _backgroundColor = color; }
  // The picture that the camera draws on; none for the screen.
  const Ref<RenderTexture>& targetTexture() const { return _targetTexture; }
  void SetTargetTexture(const Ref<RenderTexture>& texture) { _targetTexture = texture; }
  // Marks what glows by itself with a little less alpha, for the "ImageEffects" of FrameRenderer::Copy.
  bool marksLamps() const { return _marksLamps; }
  void SetMarksLamps(bool marks) { _marksLamps = marks; }
  Vector2 pixelSize() const;
  int pixelWidth() const { return int(pixelSize().x); }
  int pixelHeight() const { return int(pixelSize().y); }
  float aspect() const { return pixelSize().x / pixelSize().y; }
  // Draws at once, enabled or not.
  void Render();

  // ---- from the scene to its picture
  Vector3 WorldToScreen(const Vector3& point) const;
  Vector3 WorldToViewport(const Vector3& point) const;
  // ---- and back
  Vector3 ScreenToWorld(const Vector3& point) const;
  Vector3 ViewportToWorld(const Vector3& point) const;
  Vector3 ScreenToViewport(const Vector3& point) const;
  Vector3 ViewportToScreen(const Vector3& point) const;
  // Begins where the camera begins to see.
  Ray ScreenToRay(Vector2 point) const;
  Ray ViewportToRay(Vector2 point) const;

  // ---- what it sees. While the game runs without any picture nobody sees anything.
  std::array<Plane, 6> frustumPlanes() const;
  bool Sees(const Bounds& bounds) const { return IsInside(frustumPlanes(), bounds); }

  // From the scene to its own space, and from there to its picture, which reaches from -1 to 1 on each axis.
  Matrix worldToCamera() const;
  Matrix projection() const;
  // Draws with these matrices from now on, in place of what its place and lens say: for reflections.
  void SetMatrices(const Matrix& worldToCamera, const Matrix& projection) {
    _given = {worldToCamera, projection};
  }

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  // Half of what it sees at this distance.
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
