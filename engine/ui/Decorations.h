#pragma once

#include <string>
#include <vector>

#include "engine/motion/Effects.h"
#include "engine/render/Texture.h"
#include "engine/ui/Graphic.h"

namespace engine {

// A line through points of its rectangle, seen from the pivot: the road on a map.
class UILine : public Graphic {
 public:
  const std::vector<Vector2>& points() const { return _points; }
  void SetPoints(std::vector<Vector2> points);

 protected:
  void OnPopulateMesh(UIMesh& mesh) override;

 private:
  SETTING(std::vector<Vector2>, _points);
  SETTING(float, _thickness, 8);
};

// ---- They keep what they are given: there is no picture of them.

// Sparks that lie on a canvas, each with this picture.
class UIParticles : public ParticleSystem {
 public:
  SETTING(Ref<Texture>, texture);
};

// A text that stands in the scene, without a canvas.
class TextMesh : public Component {
 public:
  SETTING(std::string, text);
  SETTING(Color, color);
};

}  // namespace engine
