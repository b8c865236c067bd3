#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/scene/ComponentClass.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Json.h"

// These headers define how settings that refer to assets are read, for example a Ref<Sprite>. All code that
// adds component classes to the list needs them.
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/render/Texture.h"
#include "engine/ui/FontAsset.h"
#include "engine/ui/Sprite.h"

namespace engine {

// The component classes that templates may name, and the methods that animation clips may call. Each module
// has a function that adds its own:
//
//   void RegisterTownComponents(ComponentList& list) {
//     list.Add<BuildingView, BuildingBubble, LootBox>();
//     list.AddMethod("Trigger", &LootBox::Trigger);
//   }
//
// Abstract classes that are the type of an authored field must be added, too.
class ComponentList {
 public:
  // Two classes of the same name raise an error.
  template <class... Classes>
  void Add() {
    (Add(ComponentClass::Of<Classes>()), ...);
  }
  // Finds a class by its name, with or without namespace. Null if it isn't listed.
  const ComponentClass* Find(std::string_view name) const;
  const std::vector<const ComponentClass*>& all() const { return _classes; }

  // The method may have one argument, a text or a number.
  template <class Class, class Result, class... Args>
    requires(sizeof...(Args) <= 1)
  void AddMethod(std::string name, Result (Class::*method)(Args...)) {
    _methods[std::move(name)].push_back([method](Component& component, const Json& argument) {
      auto* object = dynamic_cast<Class*>(&component);
      if (object)
        CatchAndLog("call by name", [&] { (object->*method)(As<std::remove_cvref_t<Args>>(argument)...); });
      return object != nullptr;
    });
  }
  // Returns false if no method of this name was added for the component's class. Errors of the method are
  // logged.
  bool Call(Component& component, std::string_view method, const Json& argument) const;

 private:
  using Method = std::function<bool(Component&, const Json&)>;

  template <class T>
  static T As(const Json& argument) {
    if constexpr (std::is_constructible_v<T, const std::string&>)
      return T(argument.AsText());
    else if constexpr (std::is_integral_v<T>)
      return T(argument.AsWhole());
    else
      return T(argument.AsReal());
  }
  void Add(const ComponentClass& known);

  std::vector<const ComponentClass*> _classes;
  std::unordered_map<std::string_view, const ComponentClass*> _byName;
  std::unordered_map<std::string, std::vector<Method>> _methods;
};

ComponentList& TheComponentList();

}  // namespace engine
