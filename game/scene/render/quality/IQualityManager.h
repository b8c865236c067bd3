#pragma once

#include "core/settings/IGameSettings.h"
#include "game/scene/render/quality/GraphicsSettings.h"

namespace scene {

// Chooses the graphics quality for this device.
class IQualityManager {
 public:
  virtual ~IQualityManager() = default;
  virtual Quality quality() const = 0;
  virtual const GraphicsSettings& settings() const = 0;
  // Sets the saved quality, or else one that suits the device. Limits the game to 30 frames a second.
  virtual void initManager() = 0;
};

}  // namespace scene
