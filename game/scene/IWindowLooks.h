#pragma once

#include <optional>

#include "engine/Math.h"
#include "game/data/heroes/PatternName.h"

namespace scene {

// User interface settings for 3D previews and portraits.
class IWindowLooks {
 public:
  struct Pattern {
    Color forward, backward, back;
  };

  virtual ~IWindowLooks() = default;
  // The screen's ratio of width to height, divided by the ratio for which windows are designed.
  virtual float screenAdjustRatio() const = 0;
  virtual float previewAutoRotationSpeed() const = 0;  // degrees a second
  virtual std::optional<Pattern> pattern(PatternName name) const = 0;
};

}  // namespace scene
