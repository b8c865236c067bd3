#pragma once

#include <string>

namespace data {
struct BlueprintTemplate;
}

namespace craft_gui {

// The texts and the icon for a blueprint's product. The product is an inventory item or a reagent.
struct ProductLook {
  std::string title, description;  // in the player's language
  std::string icon;                // a picture's address
  std::string subtype;
  int32_t tier = 0;

  static ProductLook Of(const data::BlueprintTemplate& blueprint);
};

}  // namespace craft_gui
