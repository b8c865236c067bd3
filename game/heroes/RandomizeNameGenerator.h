#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace data {
class ICustomisationLibrary;
}  // namespace data

namespace heroes {

// Thinks of names for heroes, in the player's language.
class RandomizeNameGenerator {
 public:
  explicit RandomizeNameGenerator(ICustomisationLibrary& library) : _library(library) {}

  // Another than `currentName`, unless there is none.
  std::string GetHeroRandomName(bool isFemale, const std::string& currentName) const;

 private:
  ICustomisationLibrary& _library;
};

}  // namespace heroes
