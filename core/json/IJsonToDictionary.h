#pragma once

#include "libs/base/Records.h"

namespace core {

// JSON objects whose members aren't known beforehand, as maps.
class IJsonToDictionary {
 public:
  // In the order of the text. What is no JSON object raises an error.
  Json::Object parse(std::string_view text) const { return std::move(Json::Parse(text).membersToChange()); }
  template <class T>
  std::string serialize(const T& value) const {
    return ToJson(value);
  }
};

}  // namespace core
