/*
 * Turns JSON text into maps, and dotted keys into path parts whose names suit the rest of the
 * program.
 */
#include "core/json/IJsonToDictionary.h"

#include "core/utils/MergeObject.h"
#include "libs/base/Text.h"

namespace core {

std::optional<Json::Object> IJsonToDictionary::parse(std::string_view text) const {
  Json value = Trim(text).empty() ? Json() : Json::Parse(text, JsonReader::relaxed);
  if (value.isNull()) return std::nullopt;
  return std::move(value.membersToChange());
}

std::vector<std::string> IJsonToDictionary::parseFlatJsonName(std::string_view jsonName) {
  std::vector<std::string> parts = Split(MergeObject::getFieldName(jsonName), '.');
  for (std::string& part : parts) part = replaceName(part);
  // getFieldName has removed the sign, so it is put back here, after the renaming. A key without a
  // sign keeps its parts as they are.
  if (MergeObject::hasCommandInName(jsonName)) parts.back().insert(0, 1, jsonName[0]);
  return parts;
}

std::string IJsonToDictionary::replaceName(std::string_view name) {
  return MergeObject::getFieldName(name) == "params" ? ReplaceAll(name, "params", "parameters")
                                                     : std::string(name);
}

}  // namespace core
