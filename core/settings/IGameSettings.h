#pragma once

#include <string>

#include "libs/base/Enums.h"

namespace core {

// How much the device is asked to draw.
ENUM(Quality, int32_t, Low = 0, Medium, High, Ultra)

struct GameSettingsLocal {
  Quality graphics_quality = Quality::Medium;
  std::string locale;
};

// What was chosen for this device.
class IGameSettings {
 public:
  virtual ~IGameSettings() = default;
  GameSettingsLocal settings;
  virtual bool created() const = 0;  // whether the settings were saved before
  virtual void save() = 0;
};

}  // namespace core
