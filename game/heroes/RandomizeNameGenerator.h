#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace data {
class ICustomisationLibrary;
}  // namespace data

namespace heroes {

// Makes up names for heroes, in the player's language.
class RandomizeNameGenerator {
 public:
  explicit RandomizeNameGenerator(ICustomisationLibrary& library) : _library(library) {}

  // A random name other than `currentName`, if there is another.
  std::string GetHeroRandomName(bool isFemale, const std::string& currentName) const;

 private:
  ICustomisationLibrary& _library;
};

}  // namespace heroes
