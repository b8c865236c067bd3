#pragma once

#include <string_view>

#include "engine/assets/Assets.h"
#include "game/scene/render/ReColorPalette.h"

namespace scene {

struct ReColorPalettes : SettingsAsset {
  std::vector<ReColorPalette> palette;
  FIELDS(palette)
};

// Finds palettes and colours by name. If two have the same name, the first one counts.
struct ReColorConstants {
  static const ReColorPalettes& palettes();
  // Null, with an error in the log, if there is no such palette.
  static const ReColorPalette* GetPalette(std::string_view name);
  // Transparent if there is no such colour.
  static Color GetColor(std::string_view colorName);
};

}  // namespace scene
