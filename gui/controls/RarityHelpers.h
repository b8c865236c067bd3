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
  // The colour of the names of goods.
  static Color GetRarityColor(Rarity rarity);
  static std::string Colored(std::string_view text, Rarity rarity);  // the same colour as a tag in the text
  // Reads a rarity's exact name; any other text raises an ArgumentError.
  static Rarity GetRarity(std::string_view text);
  // The ground behind a good's icon. A common one has none: the image's object is switched off.
  static void ShowBadge(const Ref<Image>& image, Rarity rarity);
};

// Shows a good's rarity on the ground behind it, in the colour of its name, or both.
class RarityIconController final : public Component {
 public:
  void SetRarity(Rarity rarity);

 private:
  OPTIONAL(Image, _rarityImage);
  OPTIONAL(Text, _rarityTextColor);
};

}  // namespace gui
