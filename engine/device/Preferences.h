#pragma once

#include <string>
#include <string_view>

#include "libs/base/Json.h"

namespace engine {

// Small values that the device keeps for the game, whoever plays. A value asked for as another type reads as
// its default.
class Preferences {
 public:
  Preferences();   // reads what was kept
  ~Preferences();  // keeps what is not yet kept

  std::string GetText(std::string_view key, std::string_view otherwise = {}) const;
  int GetInt(std::string_view key, int otherwise = 0) const;
  float GetFloat(std::string_view key, float otherwise = 0) const;

  void SetText(std::string_view key, std::string_view value);
  void SetInt(std::string_view key, int value);
  void SetFloat(std::string_view key, float value);

  bool Has(std::string_view key) const;
  void Delete(std::string_view key);
  void DeleteAll();

  // Changes reach the disk at the next Save, and at the end of the program.
  void Save();

 private:
  Json _values;
  bool _changed = false;
};

// Main thread only.
Preferences& ThePreferences();

}  // namespace engine
