#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/offers/RKOffersShowCaseLayout.h"

namespace data {

class IOffersShowCaseLayoutDict : public ISimpleLibrary<RKOffersShowCaseLayout> {
 public:
  static constexpr std::string_view dictName = "offers_showcase_layout";

  // Reads the file again, for the developer menu.
  virtual void Reload() = 0;
};

}  // namespace data
