#pragma once

#include <optional>

#include "engine/Math.h"
#include "game/data/heroes/PatternName.h"

namespace scene {

// Settings of the windows that previews and portraits use.
class IWindowLooks {
 public:
  struct Pattern {
    Color forward, backward, back;
  };

  virtual ~IWindowLooks() = default;
  // Above 1 on screens wider than the one for which windows are designed.
  virtual float screenAdjustRatio() const = 0;
  virtual float previewAutoRotationSpeed() const = 0;  // degrees a second
  virtual std::optional<Pattern> pattern(PatternName name) const = 0;
};

}  // namespace scene
