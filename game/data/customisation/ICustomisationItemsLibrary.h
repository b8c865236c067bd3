/*
 * Gives the library of CustomisationItemTemplate records, built on the generic ISimpleLibrary, its
 * dictionary name, "customisation_items".
 */
#pragma once

#include <string_view>

#include "game/data/customisation/CustomisationTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class ICustomisationItemsLibrary : public ISimpleLibrary<CustomisationItemTemplate> {
 public:
  static constexpr std::string_view dictName = "customisation_items";
};

}  // namespace data
