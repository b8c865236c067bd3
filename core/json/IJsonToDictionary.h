#pragma once

#include "libs/base/Records.h"

namespace core {

// JSON objects whose members aren't known beforehand, as maps.
class IJsonToDictionary {
 public:
  // In the order of the text. Null and a text without content are none; what else is no object raises an
  // error.
  std::optional<Json::Object> parse(std::string_view text) const;
  // The parts of a key with dots, under their names in this program. A command of a merge goes to the last
  // one:
  // "+a.params" gives "a" and "+parameters".
  static std::vector<std::string> parseFlatJsonName(std::string_view jsonName);
  static std::string replaceName(std::string_view name);

  template <class T>
  std::string serialize(const T& value) const {
    return ToJson(value);
  }
};

}  // namespace core
