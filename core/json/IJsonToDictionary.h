#pragma once

#include "libs/base/Records.h"

namespace core {

// JSON objects whose members aren't known beforehand, as maps.
class IJsonToDictionary {
 public:
  // In the order of the text. Null and a blank text give none; anything else but an object raises an error.
  std::optional<Json::Object> parse(std::string_view text) const;
  // Splits a key at its dots, and gives each part its name in this program. The sign of a merge command moves
  // to the last part:
  // "+a.params" gives "a" and "+parameters".
  static std::vector<std::string> parseFlatJsonName(std::string_view jsonName);
  static std::string replaceName(std::string_view name);

  template <class T>
  std::string serialize(const T& value) const {
    return ToJson(value);
  }
};

}  // namespace core
