/*
 * Keeps the component classes under their short and full names, and finds methods by name for
 * calls on a component. The list fills itself with the engine's classes when it is constructed.
 */
#include "engine/scene/ComponentList.h"

#include "engine/EngineComponents.h"
#include "libs/base/Errors.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {

void ComponentList::Add(const ComponentClass& known) {
  auto [place, isNew] = _byName.emplace(known.name(), &known);
  // Adding the same class again is harmless, but another class with the same short name is an
  // error, even in another namespace.
  if (!isNew && place->second != &known)
    throw InvalidOperationError(Format("Two component classes have one name: {0} and {1}",
                                       place->second->fullName(), known.fullName()));
  if (!isNew) return;
  _byName.emplace(known.fullName(), &known);
  _classes.push_back(&known);
}

const ComponentClass* ComponentList::Find(std::string_view name) const {
  auto place = _byName.find(name);
  return place == _byName.end() ? nullptr : place->second;
}

bool ComponentList::Call(Component& component, std::string_view method, const Json& argument) const {
  auto methods = _methods.find(std::string(method));
  if (methods == _methods.end()) return false;
  // Methods of several classes can share a name. The first one whose class fits the component ends
  // the search.
  for (const Method& call : methods->second)
    if (call(component, argument)) return true;
  return false;
}

namespace {
struct ListOfThisRun : ComponentList {
  ListOfThisRun() { RegisterEngineComponents(*this); }
};
}  // namespace

ComponentList& TheComponentList() { return ResettableSingleton<ListOfThisRun>(); }

}  // namespace engine
