#pragma once

#include <vector>

#include "engine/ui/Graphic.h"

namespace engine {

// Colours that blend into each other. `time` is a place in the gradient, from 0 to 1. Both lists must be
// sorted by it. The first key's value also applies before it, the last one's after it.
struct Gradient {
  struct ColorKey {
    Color color;
    float time = 0;
    FIELDS(color, time)
  };
  struct AlphaKey {
    float alpha = 1, time = 0;
    FIELDS(alpha, time)
  };
  std::vector<ColorKey> colorKeys{{Color::White(), 0}, {Color::White(), 1}};
  std::vector<AlphaKey> alphaKeys{{1, 0}, {1, 1}};
  FIELDS(colorKeys, alphaKeys)

  Color At(float time) const;
};

// Colours the graphic on the same object from left to right or, if _vertical is set, from bottom to top.
class GradientEffect : public MeshEffect {
 public:
  const Gradient& gradient() const { return _gradient; }
  void SetGradient(Gradient gradient);
  void ModifyMesh(UIMesh& mesh) override;

 private:
  SETTING(Gradient, _gradient);
  SETTING(bool, _vertical, false);
};

}  // namespace engine
