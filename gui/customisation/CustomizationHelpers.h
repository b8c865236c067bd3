#pragma once

#include "engine/Math.h"
#include "game/customisation/CustomisationItem.h"
#include "libs/base/Ref.h"

namespace engine {
class Image;
}

namespace customisation_gui {

// Icons for the avatar's looks and clothes. Colours are items, too: their icon is a text like "#FF8800".
struct CustomizationIconHelper {
  static void SetPlayerCustomizationFilter(CustomisationSlot slot, const Ref<Image>& iconImage);
  static void SetCustomisationItemIcon(const CustomisationItem& item, const Ref<Image>& iconImage);
  // Logs an error and returns white if the item isn't a colour.
  static Color GetColor(const CustomisationItem& item);
};

struct CustomizationItemLocalizationHelper {
  static std::string GetLocalizedSlotName(CustomisationSlot slot);
};

}  // namespace customisation_gui
