/*
 * Translates a rarity into a text colour and a badge, and a name back into a rarity.
 * RarityIconController applies the colour and the badge to whichever of its two parts are present.
 */
#include "gui/controls/RarityHelpers.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace gui {

Color RarityHelpers::GetRarityColor(Rarity rarity) {
  switch (rarity) {
    case Rarity::uncommon:
      return Rgb(0xA5FF7A);
    case Rarity::rare:
      return Rgb(0x57C3FF);
    case Rarity::epic:
      return Rgb(0xD6ADFF);
    case Rarity::legendary:
      return Rgb(0xFFDE30);
    // Common items end up here, as would a value outside the enum.
    default:
      return Rgb(0xEDE7DD);
  }
}

std::string RarityHelpers::Colored(std::string_view text, Rarity rarity) {
  return Format("<color=#{0}>{1}</color>", GUIUtils::ColorToHexWithoutAlpha(GetRarityColor(rarity)), text);
}

Rarity RarityHelpers::GetRarity(std::string_view text) {
  // A new rarity must be added to this list, or its name will raise the error below.
  for (Rarity rarity : {Rarity::common, Rarity::uncommon, Rarity::rare, Rarity::epic, Rarity::legendary})
    if (NameOf(rarity) == text) return rarity;
  throw ArgumentError(Format("{0} is no rarity", text), "text");
}

void RarityHelpers::ShowBadge(const Ref<Image>& image, Rarity rarity) {
  // Images may be reused for other items, so the object is also switched on again for rarities
  // with a badge.
  image->object().SetActive(rarity != Rarity::common);
  if (rarity != Rarity::common)
    GOUtils::LoadAddressableIcon(image, GUIConstants::RARITY_SPRITE_PATH, NameOf(rarity));
}

void RarityIconController::SetRarity(Rarity rarity) {
  if (_rarityImage) RarityHelpers::ShowBadge(_rarityImage, rarity);
  if (_rarityTextColor) _rarityTextColor->SetColor(RarityHelpers::GetRarityColor(rarity));
}

}  // namespace gui
