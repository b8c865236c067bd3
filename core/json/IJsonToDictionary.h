#pragma once

#include "libs/base/Records.h"

namespace core {

// Reads JSON objects with unknown members as maps.
class IJsonToDictionary {
 public:
  // Members keep their order. Returns none for null and for a blank text; anything else that isn't an object
  // raises an error.
  std::optional<Json::Object> parse(std::string_view text) const;
  // Splits a key at its dots, and renames "params" to "parameters". A sign for MergeObject, such as "+",
  // moves to the last part: "+a.params" gives "a" and "+parameters".
  static std::vector<std::string> parseFlatJsonName(std::string_view jsonName);
  static std::string replaceName(std::string_view name);

  template <class T>
  std::string serialize(const T& value) const {
    return ToJson(value);
  }
};

}  // namespace core
