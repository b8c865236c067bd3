/*
 * Holds a table of graphics settings by level name and remembers which level is current.
 * QualityManager fills the table from JSON, then chooses the level with SetQualityLevel and reads
 * it through CurrentSettings.
 */
#pragma once

#include <string>

#include "libs/base/OrderedMap.h"
#include "libs/base/Records.h"

namespace scene {

// What each level of quality allows.
struct GraphicsSettings {
  static constexpr float TimeScaleUIMode = 0.001f, DefaultTimeScale = 1;

  // These values are plain steps, not factors: Downsample4x4 is 2. In AntiAliasing and TargetFps,
  // the value is the number of samples or frames itself.
  MEMBER_ENUM(Downsample, int32_t, Native = 0, Downsample2x2, Downsample4x4)
  MEMBER_ENUM(AntiAliasing, int32_t, None = 1, Multisampling2x = 2, Multisampling4x = 4, Multisampling8x = 8)
  MEMBER_ENUM(TargetFps, int32_t, Fps30 = 30, Fps60 = 60)
  MEMBER_ENUM(OceanSize, int32_t, Full = 0, Half)
  struct Data {
    // These defaults also serve a level that the table lacks: full resolution, no anti-aliasing,
    // 30 frames a second and all effects on.
    Downsample GeneralDownsample = Downsample::Native;
    AntiAliasing GeneralAntiAliasing = AntiAliasing::None;
    TargetFps GeneralTargetFps = TargetFps::Fps30;
    // -1 has all bits set, so the mask includes every layer.
    int32_t OceanReflectionLayerMask = -1;
    bool OceanReflectionOverride = false;
    OceanSize OceanRTSize = OceanSize::Half;
    bool PostProcessEnabled = true, BloomEnabled = true, DoFEnabled = true, DoFENearMiddleBlurEnabled = true,
         ColorGradingEnabled = true;
    FIELDS(GeneralDownsample, GeneralAntiAliasing, GeneralTargetFps, OceanReflectionLayerMask,
           OceanReflectionOverride, OceanRTSize, PostProcessEnabled, BloomEnabled, DoFEnabled,
           DoFENearMiddleBlurEnabled, ColorGradingEnabled)
  };

  // The keys must match the names of the Quality values, since QualityManager looks levels up by
  // NameOf.
  OrderedMap<std::string, Data> SettingLevels;
  // `currentLevel` isn't listed, as it is chosen while the game runs.
  FIELDS(SettingLevels)
  std::string currentLevel;

  // The settings of the current level; null until a level is set.
  const Data* CurrentSettings() const { return SettingLevels.Find(currentLevel); }
  // An unknown level gets the default values.
  void SetQualityLevel(const std::string& level) { SettingLevels[currentLevel = level]; }
};

}  // namespace scene
