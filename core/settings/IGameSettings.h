#pragma once

#include <string>

#include "libs/base/Enums.h"

namespace core {

ENUM(Quality, int32_t, Low = 0, Medium, High, Ultra)

struct GameSettingsLocal {
  Quality graphics_quality = Quality::Medium;
  std::string locale;
};

// The settings of this device, not of the player's account.
class IGameSettings {
 public:
  virtual ~IGameSettings() = default;
  GameSettingsLocal settings;
  virtual bool created() const = 0;  // whether the settings were saved before
  virtual void save() = 0;
};

}  // namespace core
