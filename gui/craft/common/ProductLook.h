#pragma once

#include <string>

namespace data {
struct BlueprintTemplate;
}

namespace craft_gui {

// How the product of a blueprint is shown, whether it is a good or a reagent.
struct ProductLook {
  std::string title, description;  // in the player's language
  std::string icon;                // an address
  std::string subtype;
  int32_t tier = 0;

  static ProductLook Of(const data::BlueprintTemplate& blueprint);
};

}  // namespace craft_gui
