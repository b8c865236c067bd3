/*
 * Makes the factories available by record name. SimpleLibrary reads them from dict/factories.json,
 * according to `dictName`.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/player/IndustryFactory.h"

namespace data {

class IIndustryLibrary : public ISimpleLibrary<IndustryFactory> {
 public:
  static constexpr std::string_view dictName = "factories";
};

}  // namespace data
