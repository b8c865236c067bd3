#pragma once

#include <string>

#include "engine/Math.h"
#include "game/data/Rarity.h"

namespace core {

// Controls the look of the game: named settings for the light and colours of the world, and the highlighting
// of rare items.
class IRenderSettings {
 public:
  virtual ~IRenderSettings() = default;
  // Switches to the settings of this name. If `isSceneSettings` is true, the game returns to them after a
  // window with its own settings was closed.
  virtual void SetRenderSettings(const std::string& name, bool isSceneSettings) = 0;

  virtual Color rimColor(data::Rarity rarity) const = 0;
  virtual float rarityValue(data::Rarity rarity) const = 0;  // the strength of the outline
};

}  // namespace core
