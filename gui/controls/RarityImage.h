#pragma once

#include "engine/Math.h"
#include "game/data/Rarity.h"
#include "libs/base/Ref.h"

namespace engine {
class Graphic;
class Material;
}  // namespace engine

namespace gui {

// Outlines an item's icon in the colour of the item's rarity. Most outlines flash from time to time. Common
// items have no outline.
class RarityImage {
 public:
  MEMBER_ENUM(OutlineWeight, int32_t, thick = 0, thin, large, largest)

  static void SetImageRarityMaterial(const Ref<Graphic>& image, Rarity rarity, OutlineWeight outlineWeight);
  static void ClearRarity(const Ref<Graphic>& image);

  static Ref<Material> GetImageRarityMaterial(Rarity rarity, OutlineWeight outlineWeight);
  static Color GetRarityImageColor(Rarity rarity);
};

}  // namespace gui
