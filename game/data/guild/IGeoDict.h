#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/data/library/ISingleDict.h"
#include "libs/base/Records.h"

namespace data {

// The regions from which a guild can choose its home.
struct GeoTemplate {
  std::vector<std::string> code_array;  // "name:code"
  FIELDS(code_array)
};

class IGeoDict : public ISingleDict<GeoTemplate> {
 public:
  static constexpr std::string_view dictName = "geo_simbols";
};

}  // namespace data
