#pragma once

#include <string>

#include "engine/Math.h"
#include "game/data/Rarity.h"

namespace core {

// The service that knows how the game looks: the light and the colours of the world, which have names, and
// how rare things are told from common ones.
class IRenderSettings {
 public:
  virtual ~IRenderSettings() = default;
  // With `isSceneSettings` the place looks like this from now on, whatever windows show in between.
  virtual void SetRenderSettings(const std::string& name, bool isSceneSettings) = 0;

  virtual Color rimColor(data::Rarity rarity) const = 0;
  virtual float rarityValue(data::Rarity rarity) const = 0;  // the strength of the outline
};

}  // namespace core
