/*
 * Picks a hero's name at random from the translated names for his sex, leaving out the current
 * one.
 */
#include "game/heroes/RandomizeNameGenerator.h"

#include "core/localisation/Localized.h"
#include "game/data/customisation/ICustomisationLibrary.h"
#include "libs/base/Random.h"

namespace heroes {

std::string RandomizeNameGenerator::GetHeroRandomName(bool isFemale, const std::string& currentName) const {
  const CustomisationTemplate* wardrobe = _library["heroes"];
  const auto* keys = wardrobe ? wardrobe->names.Find(isFemale ? "female" : "male") : nullptr;
  // Without a list of names, the hero keeps his name.
  if (!keys) return currentName;
  std::vector<std::string> others;
  // Compares the translated text, because `currentName` is a displayed name and not a key.
  for (const std::string& key : *keys)
    if (std::string name = localisation::Localized(key); name != currentName)
      others.push_back(std::move(name));
  return others.empty() ? currentName : others[size_t(Chance().Range(0, int32_t(others.size())))];
}

}  // namespace heroes
