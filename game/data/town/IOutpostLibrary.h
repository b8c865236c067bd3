/*
 * Ties OutpostTemplate entries to the dictionary "outposts" and adds nothing else to
 * ISimpleLibrary.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/town/OutpostTemplate.h"

namespace data {

class IOutpostLibrary : public ISimpleLibrary<OutpostTemplate> {
 public:
  static constexpr std::string_view dictName = "outposts";
};

}  // namespace data
