#pragma once

#include <string>
#include <vector>

#include "engine/motion/Effects.h"
#include "engine/render/Texture.h"
#include "engine/ui/Graphic.h"

namespace engine {

// Draws the graphic on the same object a second time as its shadow, behind it and slightly moved.
class Shadow : public MeshEffect {
 public:
  void ModifyMesh(UIMesh& mesh) override;

 private:
  SETTING(Color, _effectColor, 0, 0, 0, 0.5f);
  SETTING(Vector2, _effectDistance, 0, -4);
};

// A particle system on a canvas. Every particle shows the texture.
class UIParticles : public ParticleSystem {
 public:
  SETTING(Ref<Texture>, texture);
};

// Draws a particle system on a canvas. Each particle shows the texture of the UIParticles, or else a star.
class SparkGraphic : public Graphic {
 public:
  void Show(std::vector<ParticleSystem::Spark> sparks);
  Ref<Texture> mainTexture() const override;

 protected:
  void Created() override { SetRaycastTarget(false); }
  void OnPopulateMesh(UIMesh& mesh) override;

 private:
  std::vector<ParticleSystem::Spark> _sparks;
};

// The translated text of an object that isn't on a canvas. It isn't drawn.
class TextMesh : public Component {
 public:
  SETTING(std::string, text);
  SETTING(Color, color);
};

}  // namespace engine
