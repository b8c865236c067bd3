#pragma once

#include <string>
#include <string_view>

#include "libs/base/Json.h"

namespace engine {

// Small values that the device keeps for the game, whoever plays. The file is for its owner's eyes alone, so
// that login tokens may stand here; none of this belongs in a log. A value that is of another type reads as
// missing.
class Preferences {
 public:
  Preferences();   // reads what was kept
  ~Preferences();  // saves what was not yet saved

  std::string GetText(std::string_view key, std::string_view otherwise = {}) const;
  int GetInt(std::string_view key, int otherwise = 0) const;
  float GetFloat(std::string_view key, float otherwise = 0) const;

  void SetText(std::string_view key, std::string_view value);
  void SetInt(std::string_view key, int value);
  void SetFloat(std::string_view key, float value);

  bool Has(std::string_view key) const;
  void Delete(std::string_view key);
  void DeleteAll(std::initializer_list<std::string_view> but = {});

  // Changes reach the disk here, and at the end of the program. When the disk refuses, that is logged, and
  // the next call tries again.
  void Save();

 private:
  void Set(std::string_view key, Json value);

  Json::Object _values;
  bool _changed = false;
};

// Main thread only.
Preferences& ThePreferences();

}  // namespace engine
