/*
 * Keeps the quality level and the graphics settings in one place and lets callers read them
 * through the interface without being able to change them.
 */
#pragma once

#include "game/scene/render/quality/IQualityManager.h"

namespace core {
class IPlatformStuff;
class IStorage;
}  // namespace core
namespace external {
class IDeviceRating;
}
namespace logging {
class ILog;
}

namespace scene {

class QualityManager final : public IQualityManager {
 public:
  QualityManager(ILog& log, IStorage& storage, IPlatformStuff& platform,
                 external::IDeviceRating& deviceRating, IGameSettings& gameSettings)
      : _log(log),
        _storage(storage),
        _platform(platform),
        _deviceRating(deviceRating),
        _gameSettings(gameSettings) {}

  Quality quality() const override { return _quality; }
  // Refers to the member itself, so a kept reference shows later changes and is valid only as long
  // as the manager lives.
  const GraphicsSettings& settings() const override { return _settings; }
  void initManager() override;

 private:
  void LoadSettings();
  Quality GetRecommendedQuality();
  void SetEngineConfiguration();
  void ApplyGraphicSettings();

  // The services are held by reference and not owned, so they must outlive the manager.
  ILog& _log;
  IStorage& _storage;
  IPlatformStuff& _platform;
  external::IDeviceRating& _deviceRating;
  IGameSettings& _gameSettings;
  Quality _quality = Quality::Low;
  GraphicsSettings _settings;
};

}  // namespace scene
