#pragma once

#include "libs/base/Records.h"
#include "libs/base/Text.h"

namespace core {

// The JSON of the game's messages, data files and settings, as a service. It does what ToJson and FromJson
// do; in addition, null and a blank text read as none.
class IJsonParser {
 public:
  // Records, lists and maps as text, and back.
  template <class T>
  std::string serialize(const T& value) const {
    return ToJson(value);
  }
  template <class T>
  std::optional<T> deserialize(std::string_view text) const {
    return Trim(text).empty() ? std::nullopt : FromJson<std::optional<T>>(text);
  }

  // The same for JSON that a record keeps until somebody knows what it is.
  template <class T>
  Json serializeNode(const T& value) const {
    return Json::Parse(ToJson(value));
  }
  Json deserializeObjectFromString(std::string_view text) const { return Json::Parse(text); }
  // Anything but an object, or an array in the second function, raises an ArgumentError.
  template <class T>
  T deserializeObjectFromNode(const Json& node) const {
    if (!node.isObject()) throw ArgumentError("A JSON object is expected", "node");
    return FromJson<T>(node);
  }
  template <class T>
  std::vector<T> deserializeObjectFromNodeArray(const Json& node) const {
    if (!node.isArray()) throw ArgumentError("A JSON array is expected", "node");
    return FromJson<std::vector<T>>(node);
  }
};

}  // namespace core
