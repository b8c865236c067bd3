#pragma once

#include "engine/device/Preferences.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Records.h"

namespace core {

// Reads a record, list or map from JSON in the device's preferences. Returns an empty one if this fails.
template <class T>
T ReadPreferred(std::string_view key) {
  T value{};
  if (std::string text = ThePreferences().GetText(key); !text.empty())
    CatchAndLog("a record in the preferences", [&] { value = FromJson<T>(text); });
  return value;
}

// Writes the value to the disk at once.
template <class T>
void SavePreferred(std::string_view key, const T& value) {
  ThePreferences().SetText(key, ToJson(value));
  ThePreferences().Save();
}

}  // namespace core
