#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/data/library/ISingleDict.h"
#include "libs/base/Records.h"

namespace data {

// The regions of the world. Each player and each guild belongs to one of them.
struct GeoTemplate {
  std::vector<std::string> code_array;  // "name:code" of each region
  FIELDS(code_array)
};

class IGeoDict : public ISingleDict<GeoTemplate> {
 public:
  static constexpr std::string_view dictName = "geo_simbols";
};

}  // namespace data
