#pragma once

#include "engine/Math.h"
#include "game/customisation/CustomisationItem.h"
#include "libs/base/Ref.h"

namespace engine {
class Image;
}

namespace customisation_gui {

// The icons of what the avatar can wear. An item whose icon is "#RRGGBB" is a colour.
struct CustomizationIconHelper {
  static void SetPlayerCustomizationFilter(CustomisationSlot slot, const Ref<Image>& iconImage);
  static void SetCustomisationItemIcon(const CustomisationItem& item, const Ref<Image>& iconImage);
  static Color GetColor(const CustomisationItem& item);  // logs an error and returns white if it is no colour
};

struct CustomizationItemLocalizationHelper {
  static std::string GetLocalizedSlotName(CustomisationSlot slot);
};

}  // namespace customisation_gui
