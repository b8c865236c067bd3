#pragma once

#include <string>
#include <string_view>

#include "libs/base/Json.h"

namespace engine {

// Small values that the game stores in a file on this device. They are the same for all accounts. Never log
// the values: some are login tokens.
class Preferences {
 public:
  Preferences();   // reads the file
  ~Preferences();  // saves the latest changes

  // Return `otherwise` if the value is missing or has another type.
  std::string GetText(std::string_view key, std::string_view otherwise = {}) const;
  int GetInt(std::string_view key, int otherwise = 0) const;
  float GetFloat(std::string_view key, float otherwise = 0) const;

  void SetText(std::string_view key, std::string_view value);
  void SetInt(std::string_view key, int value);
  void SetFloat(std::string_view key, float value);

  bool Has(std::string_view key) const;
  void Delete(std::string_view key);
  void DeleteAll(std::initializer_list<std::string_view> but = {});

  // Writes the changes to disk. If that fails, the error is logged, and the next call tries again.
  void Save();

 private:
  void Set(std::string_view key, Json value);

  Json::Object _values;
  bool _changed = false;
};

// Main thread only.
Preferences& ThePreferences();

}  // namespace engine
