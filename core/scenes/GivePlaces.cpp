/*
 * Matches the children of an object to a list of names in two passes. The first supplies a place
 * for each missing name, and the second shows the needed children and hides the rest.
 */
#include "core/scenes/GivePlaces.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

bool GivePlaces(SceneObject& places, const std::vector<std::string>& names) {
  const std::vector<Ref<SceneObject>> all = places.children();
  if (all.empty() || names.empty()) return false;
  std::vector<Ref<SceneObject>> free = all;
  std::erase_if(free, [&](const auto& place) { return std::ranges::count(names, place->name()) > 0; });
  size_t given = 0;
  for (const std::string& name : names) {
    if (std::ranges::count(places.childList(), name, &SceneObject::name) > 0) continue;
    // Unneeded children are used up first, then copies are made in turn. With children A and B and
    // names A, C and D, B is renamed to C, and D becomes a copy of that same child.
    const Ref<SceneObject> place = given < free.size() ? free[given] : all[given % all.size()]->Copy(&places);
    ++given;
    CustomLog::LogWarning(Format("{0} has no place called {1}. The place called {2} is used instead",
                                 places.name(), name, place->name()));
    place->SetName(name);
  }
  bool hasChanged = given > 0;
  for (const Ref<SceneObject>& place : places.children()) {
    const bool isNeeded = std::ranges::count(names, place->name()) > 0;
    hasChanged |= place->isActive() != isNeeded;
    place->SetActive(isNeeded);
  }
  return hasChanged;
}

}  // namespace core
