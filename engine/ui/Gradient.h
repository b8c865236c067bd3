#pragma once

#include <vector>

#include "engine/ui/Graphic.h"

namespace engine {

// A course of colours from 0 to 1. Its keys are plain values: copy, blend and set them. Both lists are in
// order of time; before the first key and behind the last their values hold.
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

// Colours the graphic beside it from left to right, or from its lower to its upper edge.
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
