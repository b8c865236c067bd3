/*
 * Gives the library of CustomisationTemplate records, built on the generic ISimpleLibrary, its
 * dictionary name, "customisation".
 */
#pragma once

#include <string_view>

#include "game/data/customisation/CustomisationTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class ICustomisationLibrary : public ISimpleLibrary<CustomisationTemplate> {
 public:
  static constexpr std::string_view dictName = "customisation";
};

}  // namespace data
