/*
 * Looks up, lists and converts the levels held in one ordered map. GetData and SetData form a pair
 * through which the table can be stored and restored.
 */
#include "libs/logging/LogLevelsProvider.h"

#include "libs/base/Text.h"
#include "libs/utils/JsonSerializer.h"

namespace logging {

LogLevel SerializableLogLevelsProvider::GetLogLevel(std::string_view tag) const {
  const LogLevel* level = _levels.Find(tag);
  return level ? *level : LogLevel::Info;
}

std::vector<std::string> SerializableLogLevelsProvider::GetTags() const {
  std::vector<std::string> tags;
  for (const auto& [tag, level] : _levels) tags.push_back(tag);
  return tags;
}

std::string SerializableLogLevelsProvider::GetData() const {
  // Levels are written as numbers, so the order of LogLevel is part of the stored format: a new
  // value in its middle would shift the meaning of saved tables.
  return ToJson(_levels, {.enumsAsNumbers = true}, 2);
}

void SerializableLogLevelsProvider::SetData(std::string_view json) {
  try {
    // The assignment happens only after the whole text was read, so an error leaves the old table
    // in place.
    _levels = FromJson<decltype(_levels)>(json);
  } catch (const JsonError&) {
    throw utils::SerializationException("Deserialization failed", ErrorPtr::Current());
  }
}

std::string SerializableLogLevelsProvider::ToString() const {
  std::string text;
  for (const auto& [tag, level] : _levels) text += Format("TAG: {0,30}, LEVEL: {1,10}\n", tag, level);
  return text;
}

}  // namespace logging
