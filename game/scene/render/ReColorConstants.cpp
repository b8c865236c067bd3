/*
 * Looks up dye palettes and colours by name, in list order, in a settings asset.
 */
#include "game/scene/render/ReColorConstants.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace scene {

const ReColorPalettes& ReColorConstants::palettes() {
  // Without the asset, lookups run over this empty list and find nothing.
  static const ReColorPalettes none;
  Ref<ReColorPalettes> found = FindAsset<ReColorPalettes>("Settings/ReColorPalettes");
  return found ? *found : none;
}

const ReColorPalette* ReColorConstants::GetPalette(std::string_view name) {
  for (const ReColorPalette& palette : palettes().palette)
    if (palette.name == name) return &palette;
  CustomLog::LogError(Format("can not find pallete {0}", name));
  return nullptr;
}

Color ReColorConstants::GetColor(std::string_view colorName) {
  // The caller needn't name a palette, because colour names are unique among all of them.
  for (const ReColorPalette& palette : palettes().palette)
    for (const auto& [name, color] : palette.colors)
      if (name == colorName) return color;
  return Color::Clear();
}

}  // namespace scene
