/*
 * Keeps one setting in memory and stores it in the device's preferences under its key. The value
 * is loaded when it is first needed, SetValue changes it in memory, and Save writes it. The
 * overloads of Write, Read and LogText choose the format by type: plain numbers and texts, six
 * numbers for the camera, and JSON for the rest.
 */
#include "core/settings/UserLocalSettingsValue.h"

#include "engine/device/Preferences.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

using engine::ThePreferences;

// ---- how values of each type are stored and logged

void Write(const std::string& key, int32_t value) { ThePreferences().SetInt(key, value); }
int32_t Read(const std::string& key, int32_t defaultValue) {
  return ThePreferences().GetInt(key, defaultValue);
}
// For an equally good match C++ prefers a plain function to a template, so numbers, texts and
// cameras never reach the JSON versions below.
int32_t LogText(int32_t value) { return value; }

void Write(const std::string& key, const std::string& value) { ThePreferences().SetText(key, value); }
std::string Read(const std::string& key, const std::string& defaultValue) {
  return ThePreferences().GetText(key, defaultValue);
}
const std::string& LogText(const std::string& value) { return value; }

using Camera = std::optional<SavedCameraSettings>;

void Write(const std::string& key, const Camera& camera) {
  // Without a camera the text stored earlier stays.
  if (!camera) return;
  const auto& [position, rotation, distance] = *camera;
  // The order must match Read. Position (1.5, 2.5, 3.5), rotation (4.5, 5.5) and distance 6.5
  // become "1.5;2.5;3.5;4.5;5.5;6.5".
  ThePreferences().SetText(key, Format("{0};{1};{2};{3};{4};{5}", position.x, position.y, position.z,
                                       rotation.x, rotation.y, distance));
}
Camera Read(const std::string& key, const Camera& defaultValue) {
  // Older versions stored numbers with the decimal comma of the device's language.
  std::string text = ReplaceAll(ThePreferences().GetText(key), ",", ".");
  // The semicolons still separate the numbers after the replacement: "1,5;2,5" has become
  // "1.5;2.5".
  std::vector<float> numbers;
  for (const std::string& part : Split(text, ';')) {
    std::optional<float> number = ParseNumber<float>(part);
    if (!number) break;
    numbers.push_back(*number);
  }
  // Covers a missing text as well as a damaged one, since reading stops at the first part that
  // isn't a number. Parts after the sixth are ignored.
  if (numbers.size() < 6) return defaultValue;
  return SavedCameraSettings{{numbers[0], numbers[1], numbers[2]}, {numbers[3], numbers[4]}, numbers[5]};
}
std::string LogText(const Camera& camera) {
  if (!camera) return "";
  const auto& [position, rotation, distance] = *camera;
  return Format("position ({0}, {1}, {2}) rotation ({3}, {4}) distance {5}", position.x, position.y,
                position.z, rotation.x, rotation.y, distance);
}

// All other types are stored as JSON.
template <class T>
void Write(const std::string& key, const T& value) {
  ThePreferences().SetText(key, ToJson(value));
  ThePreferences().Save();
}
template <class T>
T Read(const std::string& key, const T& defaultValue) {
  std::string text = ThePreferences().GetText(key);
  if (text.empty()) return defaultValue;
  try {
    return FromJson<T>(text);
  } catch (const Error&) {
    // The next load then finds no text and uses the default instead of failing again.
    ThePreferences().Delete(key);
    // Affects only the wording of the log message.
    const char* what = std::is_same_v<T, ResourcesToShowSettings> ? "saved resources to show:"
                       : std::is_same_v<T, OrderedMap<std::string, int32_t>>
                           ? "UserLocalWorkerCapLevelNotificationData ::"
                           : "saved tabs:";
    CustomLog::LogError(Format("Cant parse {0} {1}", what, text));
    return defaultValue;
  }
}
template <class T>
std::string LogText(const T& value) {
  return ToJson(value);
}

}  // namespace

template <class T>
const T& UserLocalSettingsValue<T>::value() {
  if (!_loaded) Load();
  return _value;
}

template <class T>
void UserLocalSettingsValue<T>::SetValue(T value) {
  _value = std::move(value);
  // Counts as loaded too, otherwise value() would replace the new value with the stored one.
  _dirty = _loaded = true;
}

template <class T>
void UserLocalSettingsValue<T>::Save(bool forced) {
  // Skips the writing only if nothing changed, the setting belongs to no account and the caller
  // doesn't force it. A setting with a user ID is therefore written on every call.
  if (!forced && !_dirty && _userId.empty()) return;
  // value() loads the setting first if needed, so an untouched setting is written with its stored
  // or default value, not with an unloaded one.
  Write(StoredKey(), value());
  _dirty = false;
  TheConsole().Write(ConsoleKind::plain, Format("Saved :: {0} = {1}", _key, LogText(_value)));
}

template <class T>
void UserLocalSettingsValue<T>::Load() {
  _value = Read(StoredKey(), _defaultValue);
  _loaded = true;
  TheConsole().Write(ConsoleKind::plain, Format("Loaded :: {0} = {1}", _key, LogText(_value)));
}

template <class T>
void UserLocalSettingsValue<T>::Delete() {
  // Loads the value before its stored text disappears, so that the running game keeps using it.
  // For example, a saved tab stays selected in memory after ClearCommonData.
  value();
  ThePreferences().Delete(StoredKey());
}

// The function bodies are in this .cpp file, so other files can use only the types instantiated
// here. A setting of a new type needs its own line, or linking fails.
template class UserLocalSettingsValue<int32_t>;
template class UserLocalSettingsValue<std::string>;
template class UserLocalSettingsValue<OrderedMap<std::string, std::string>>;
template class UserLocalSettingsValue<std::optional<SavedCameraSettings>>;
template class UserLocalSettingsValue<OrderedMap<std::string, int32_t>>;
template class UserLocalSettingsValue<ResourcesToShowSettings>;

}  // namespace core
