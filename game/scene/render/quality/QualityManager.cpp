/*
 * Picks a graphics quality at startup and applies it to the frame renderer and the settings table.
 * initManager runs the steps in a fixed order: loading replaces `_settings` as a whole, so it must
 * come before the level is set in it, and the level must be set before ApplyGraphicSettings reads
 * it.
 */
#include "game/scene/render/quality/QualityManager.h"

#include <algorithm>

#include "core/platform/IPlatformStuff.h"
#include "core/storage/IStorage.h"
#include "engine/render/FrameRenderer.h"
#include "external/IDeviceRating.h"
#include "libs/logging/ILog.h"

namespace scene {
namespace {

constexpr std::string_view SettingsFileName = "graphicsSettings", LogTag = "QualityManager";

}  // namespace

void QualityManager::initManager() {
  LoadSettings();
  _quality = GetRecommendedQuality();
  SetEngineConfiguration();
  ApplyGraphicSettings();
  _log.LogFormat(LogTag, "Quality level: {0}", _quality);
}

void QualityManager::LoadSettings() {
  std::string text = _storage.readText(SettingsFileName).value_or("");
  // A missing file and an empty one are treated alike: the error is logged and `_settings` stays
  // as it was.
  if (text.empty())
    _log.LogError(LogTag, "Can't find graphics settings!");
  else
    _settings = FromJson<GraphicsSettings>(text);
}

Quality QualityManager::GetRecommendedQuality() {
  // A reference, so the assignment below changes the game settings themselves before they are
  // saved. The device is rated only if no choice exists yet and the system isn't iOS.
  Quality& chosen = _gameSettings.settings.graphics_quality;
  if (_gameSettings.created()) return chosen;
  chosen = _platform.GetOperatingSystem() == "IOS" ? Quality::High : _deviceRating.Run();
  _gameSettings.save();
  return chosen;
}

void QualityManager::SetEngineConfiguration() {
  std::string name = NameOf(_quality);
  auto found = std::ranges::find(FrameRenderer::QualityNames, name);
  if (found == std::end(FrameRenderer::QualityNames)) {
    _log.LogErrorFormat(LogTag, "Can't set engine quality configuration '{0}'! No such configuration!", name);
    // Leaves both the engine's level and the current level of `_settings` unchanged.
    return;
  }
  // The engine's level is the position of the name in QualityNames.
  TheFrameRenderer().qualityLevel = int(found - FrameRenderer::QualityNames);
  _settings.SetQualityLevel(name);
}

void QualityManager::ApplyGraphicSettings() {
  // The rate is 30 at each level; GeneralTargetFps is only logged here.
  TheFrameRenderer().frameRate = 30;
  TheFrameRenderer().verticalSync = false;
  if (const GraphicsSettings::Data* level = _settings.CurrentSettings())
    _log.LogFormat(LogTag, "Target frame rate: {0}", level->GeneralTargetFps);
}

}  // namespace scene
