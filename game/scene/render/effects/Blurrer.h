#pragma once

#include <optional>
#include <vector>

#include "engine/render/Material.h"
#include "game/scene/render/effects/ImageEffectSettings.h"

namespace scene {

// Blurs pictures, and tints them with the global "_BlurTintColor".
class Blurrer {
 public:
  // The shader reads the picture at this offset to both sides: between two pixels, to get their mix.
  struct Tap {
    float weight, offset;
  };
  // The weights and offsets for a Gaussian blur over `kernelSize` pixels.
  static std::vector<Tap> GaussianTaps(int kernelSize);

  Blurrer();
  ~Blurrer();
  Blurrer(const Blurrer&) = delete;

  // The three textures must differ.
  void Blur(BlurSettings::BlurFilter filter, const Ref<Texture>& source, const Ref<RenderTexture>& temp,
            const Ref<RenderTexture>& dest);

 private:
  static void LoadKernel(int kernelSize);

  Ref<Material> _material;
  std::optional<BlurSettings::BlurFilter> _prevBlurFilter;
};

}  // namespace scene
