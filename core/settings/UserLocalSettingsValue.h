#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Math.h"
#include "game/data/ResourceType.h"
#include "libs/base/Records.h"

namespace core {

// One small thing that the device remembers: read when somebody first asks for it, written when it is saved.
//
//   _settings.bluePrintTab.SetValue("Time");
//   _settings.bluePrintTab.Save();
//
// It may belong to one account; then each account on the device has its own.
template <class T>
class UserLocalSettingsValue {
 public:
  explicit UserLocalSettingsValue(std::string key, T defaultValue = {})
      : _key(std::move(key)), _defaultValue(std::move(defaultValue)) {}

  const T& value();
  void SetValue(T value);

  // Writes what has changed. What belongs to an account is always written.
  void Save(bool forced = false);
  void Load();
  // The next use reads it again.
  void Reset() { _loaded = false; }
  // Deletes it from the device; the value here stays until Reset.
  void Delete();

  void SetUserId(std::string currentUser) { _userId = std::move(currentUser); }

 private:
  std::string StoredKey() const { return _userId.empty() ? _key : _userId + "_" + _key; }

  const std::string _key;
  const T _defaultValue;
  T _value{};
  bool _loaded = false, _dirty = false;
  std::string _userId;  // empty: all accounts share it
};

// Where the camera stood in the shop.
struct SavedCameraSettings {
  Vector3 position;
  Vector2 rotation;
  float distance = 0;
  bool operator==(const SavedCameraSettings&) const = default;
};

// What the player has ever had, and therefore sees among his resources.
struct ResourcesToShowSettings {
  std::vector<data::ResourceType> resources;
  std::vector<std::string> reagents;
  FIELDS(resources, reagents)
};

using UserLocalIntSetting = UserLocalSettingsValue<int32_t>;
using UserLocalStringSetting = UserLocalSettingsValue<std::string>;
using UserLocalStringDictionarySetting = UserLocalSettingsValue<OrderedMap<std::string, std::string>>;
using UserLocalWorkerCapLevelNotificationData = UserLocalSettingsValue<OrderedMap<std::string, int32_t>>;
using UserLocalCameraSettings = UserLocalSettingsValue<std::optional<SavedCameraSettings>>;
using UserLocalResourcesSettings = UserLocalSettingsValue<ResourcesToShowSettings>;

}  // namespace core
