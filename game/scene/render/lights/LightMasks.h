#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/render/FrameRenderer.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Component.h"

namespace scene {

// A soft spot of light on the floor below its object. The object's scale sets the size of the spot.
class LightMask final : public Component {
 public:
  SETTING(Color, color);             // alpha is the light's strength
  SETTING(Ref<Material>, material);  // empty: the default material

 protected:
  void Enabled() override;
  void Disabled() override;
};

// The glow of a lamp, drawn by the same object's Renderer. It doesn't turn with the lamp.
class LightFlare final : public Component {
 public:
  const Color& flareColor() const { return _color; }
  void SetFlareColor(const Color& color);
  void ResetPosition();

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  SETTING(Color, _color);
};

// Makes the same object's LightMask flicker twice after each pause.
class LightMaskAnimator final : public Component {
 public:
  float GetMaskAlpha() const { return _lMask->color.a; }
  void SetMaskAlpha(float alpha) { _lMask->color.a = alpha; }

 protected:
  void Enabled() override;
  void Disabled() override { _seq.Kill(); }

 private:
  SETTING(Vector2, _alphaMinMax, 0, 1);
  SETTING(float, _migDelay, 1);    // seconds before the mask flickers
  SETTING(float, _migTime, 0.1f);  // seconds for each change of brightness
  Ref<LightMask> _lMask;
  Sequence _seq;
};

// All enabled LightMasks and LightFlares, in all scenes.
class LightMaskContainer {
 public:
  struct LightMaskData {
    Ref<Material> material;
    std::vector<Ref<LightMask>> masks;
  };

  static void RegisterMask(LightMask& mask);
  static void RemoveMask(LightMask& mask);
  static void RegisterFlare(LightFlare& flare);
  static void RemoveFlare(LightFlare& flare);
  // Must be called after the material of a mask has changed.
  static void RefillMaskList();

  static const std::vector<LightMaskData>& GetSortedMasks();
  static const std::vector<Ref<LightFlare>>& GetFlares();

 private:
  std::vector<LightMaskData> _maskSorted;
  std::vector<Ref<LightFlare>> _flares;
};

// Draws the light of all LightMasks for the same object's camera: as meshes on the floor, because the
// engine's materials can't take light from a texture.
class LightMaskSystem final : public Component {
 public:
  const Ref<Camera>& GetActualCamera() const { return _gameCamera; }
  void UpdateRenderBuffer(const Camera& actualCamera);

 protected:
  void Created() override;

 private:
  void OnCamera(Camera& camera);

  SETTING(Ref<Mesh>, _maskMesh);
  SETTING(Ref<Material>, _material);
  SETTING(bool, _cull, true);
  Ref<Camera> _gameCamera;
  ShaderValues _pBlock;
};

// Gives the camera of the same object a texture to draw lights into.
class LightCamera final : public Component {
 public:
  const Ref<RenderTexture>& rt() const { return _rt; }

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  Ref<RenderTexture> _rt;
};

}  // namespace scene
