#pragma once

#include <string>

namespace core {

// The service that knows how the world looks under each name: its light, its fog, its colours.
class IRenderSettings {
 public:
  virtual ~IRenderSettings() = default;
  // `isSceneSettings`: the place looks like this from now on, whatever windows show in between.
  virtual void SetRenderSettings(const std::string& name, bool isSceneSettings) = 0;
};

}  // namespace core
