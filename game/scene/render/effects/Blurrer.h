#pragma once

#include <optional>
#include <vector>

#include "engine/render/Material.h"
#include "game/scene/render/effects/ImageEffectSettings.h"

namespace scene {

// Blurs pictures, and tints them with the global "_BlurTintColor".
class Blurrer {
 public:
  // A read between two pixels, which mixes them. It is done on both sides of the middle.
  struct Tap {
    float weight, offset;
  };
  // The reads for a Gaussian blur that just fits into this many pixels. Empty if there is no such blur.
  static std::vector<Tap> GaussianTaps(int kernelSize);

  Blurrer();
  ~Blurrer();
  Blurrer(const Blurrer&) = delete;

  // The three pictures must differ.
  void Blur(BlurSettings::BlurFilter filter, const Ref<Texture>& source, const Ref<RenderTexture>& temp,
            const Ref<RenderTexture>& dest);

 private:
  static void LoadKernel(int kernelSize);

  Ref<Material> _material;
  std::optional<BlurSettings::BlurFilter> _prevBlurFilter;
};

}  // namespace scene
