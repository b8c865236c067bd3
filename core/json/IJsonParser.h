#pragma once

#include "libs/base/Records.h"
#include "libs/base/Text.h"

namespace core {

// Reads and writes the JSON of messages, data files and settings. Works like ToJson and FromJson, but
// `deserialize` returns none for "null" and for a blank text.
class IJsonParser {
 public:
  template <class T>
  std::string serialize(const T& value) const {
    return ToJson(value);
  }
  template <class T>
  std::optional<T> deserialize(std::string_view text) const {
    return Trim(text).empty() ? std::nullopt : FromJson<std::optional<T>>(text);
  }

  // Convert values to and from parsed JSON. Some records keep members of unknown types in this form.
  template <class T>
  Json serializeNode(const T& value) const {
    return Json::Parse(ToJson(value));
  }
  Json deserializeObjectFromString(std::string_view text) const { return Json::Parse(text); }
  // Raises an ArgumentError if the JSON isn't an object.
  template <class T>
  T deserializeObjectFromNode(const Json& node) const {
    if (!node.isObject()) throw ArgumentError("A JSON object is expected", "node");
    return FromJson<T>(node);
  }
  // Raises an ArgumentError if the JSON isn't an array.
  template <class T>
  std::vector<T> deserializeObjectFromNodeArray(const Json& node) const {
    if (!node.isArray()) throw ArgumentError("A JSON array is expected", "node");
    return FromJson<std::vector<T>>(node);
  }
};

}  // namespace core
