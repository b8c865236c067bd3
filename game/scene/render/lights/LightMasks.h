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

// The gleam of a lamp, shown by the renderer beside it. It doesn't turn with the lamp.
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

// Lets the mask beside it flicker twice, again and again.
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
  SETTING(float, _migTime, 0.1f);  // seconds for each step
  Ref<LightMask> _lMask;
  Sequence _seq;
};

// The masks and flares that are switched on, in all scenes.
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
  // Call it after the material of a mask has changed. Unused.
  static void RefillMaskList();

  // All masks, by material.
  static const std::vector<LightMaskData>& GetSortedMasks();
  static const std::vector<Ref<LightFlare>>& GetFlares();

 private:
  std::vector<LightMaskData> _maskSorted;
  std::vector<Ref<LightFlare>> _flares;
};

// Draws the masks for the camera beside it. The engine's surfaces can't read a light texture, so the spots
// are drawn onto the floor itself.
class LightMaskSystem final : public Component {
 public:
  const Ref<Camera>& GetActualCamera() const { return _gameCamera; }  // unused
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

// Gives the camera beside it a texture of its own to draw lights into.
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
