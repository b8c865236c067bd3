#pragma once

#include <string>
#include <string_view>

#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/data/Rarity.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace gui {

struct RarityHelpers {
  // The colour for the names of items of this rarity.
  static Color GetRarityColor(Rarity rarity);
  static std::string Colored(std::string_view text, Rarity rarity);  // "<color=#57C3FF>text</color>"
  // Reads a rarity's exact name; any other text raises an ArgumentError.
  static Rarity GetRarity(std::string_view text);
  // Shows the background for items of this rarity. Common items have none, so `image` is switched off.
  static void ShowBadge(const Ref<Image>& image, Rarity rarity);
};

// Shows an item's rarity by the background, by the colour of the name, or by both.
class RarityIconController final : public Component {
 public:
  void SetRarity(Rarity rarity);

 private:
  OPTIONAL(Image, _rarityImage);
  OPTIONAL(Text, _rarityTextColor);
};

}  // namespace gui
