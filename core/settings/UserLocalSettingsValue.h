#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Math.h"
#include "game/data/ResourceType.h"
#include "libs/base/Records.h"

namespace core {

// One value that is stored on the device. It is read at its first use, and written by Save:
//
//   _settings.bluePrintTab.SetValue("Time");
//   _settings.bluePrintTab.Save();
//
// All accounts on the device share the value. But after SetUserId, it is stored separately for that account.
template <class T>
class UserLocalSettingsValue {
 public:
  explicit UserLocalSettingsValue(std::string key, T defaultValue = {})
      : _key(std::move(key)), _defaultValue(std::move(defaultValue)) {}

  const T& value();
  void SetValue(T value);

  // Stores the value. One that all accounts share is stored only if it has changed or `forced` is true.
  void Save(bool forced = false);
  void Load();
  // The next use reads the value from the device again.
  void Reset() { _loaded = false; }
  // Deletes the stored value. The value in memory stays until Reset.
  void Delete();

  void SetUserId(std::string currentUser) { _userId = std::move(currentUser); }

 private:
  std::string StoredKey() const { return _userId.empty() ? _key : _userId + "_" + _key; }

  const std::string _key;
  const T _defaultValue;
  T _value{};
  bool _loaded = false, _dirty = false;
  std::string _userId;  // empty: shared by all accounts
};

// The position of the camera in the shop.
struct SavedCameraSettings {
  Vector3 position;
  Vector2 rotation;
  float distance = 0;
  bool operator==(const SavedCameraSettings&) const = default;
};

// The resources and reagents that the player has ever had. Only these are shown to him.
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
