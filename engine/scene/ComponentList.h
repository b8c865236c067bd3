#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/scene/Component.h"
#include "libs/base/Json.h"

namespace engine {

// What is known of a class of components: how one is made, which callbacks it has, its authored fields, and
// the methods that clips may call by name. One for each class, for ever.
class ComponentClass {
 public:
  template <class T>
  static ComponentClass& Of() {
    static ComponentClass known = Describe<T>();
    return known;
  }

  std::string_view name() const { return _name; }          // "RenameWindow"
  std::string_view fullName() const { return _fullName; }  // "gui::RenameWindow"
  bool isAbstract() const { return !_make; }
  // Those of its bases first.
  const std::vector<AuthoredField>& fields() const;

  // Lets clips call a method by name, with one argument or none: Method("Trigger", &LootBox::Trigger).
  template <class Class, class Result, class... Args>
    requires(sizeof...(Args) <= 1)
  ComponentClass& Method(std::string name, Result (Class::*method)(Args...)) {
    _methods[std::move(name)] = [method](Component& component, const Json& argument) {
      (dynamic_cast<Class&>(component).*method)(As<std::remove_cvref_t<Args>>(argument)...);
    };
    return *this;
  }

 private:
  friend class SceneObject;
  friend class World;
  enum Callback : uint8_t {
    frame = 1,
    lateFrame = 2,
    focus = 4,
    pause = 8,
    quit = 16,
    parent = 32,
    children = 64
  };

  template <class T>
  static ComponentClass Describe();
  template <class T>
  static T As(const Json& argument) {
    if constexpr (std::is_same_v<T, std::string>)
      return argument.AsText();
    else
      return T(argument.AsReal());
  }
  std::unique_ptr<Component> Make() const;

  std::string_view _name, _fullName;
  size_t _size = 0;
  uint8_t _callbacks = 0;
  std::unique_ptr<Component> (*_make)() = nullptr;
  void* (*_cast)(Component*) = nullptr;       // to this class, or null
  Component* (*_component)(void*) = nullptr;  // and back
  std::unordered_map<std::string, std::function<void(Component&, const Json&)>> _methods;
  mutable bool _fieldsKnown = false;
  mutable std::vector<AuthoredField> _fields;
};

// The component classes that templates may name. Each module fills it with a function beside its classes:
//
//   void ListTownComponents(ComponentList& list) {
//     list.Add<BuildingView, BuildingBubble>();
//     list.Add<LootBox>().Method("Trigger", &LootBox::Trigger);
//   }
//
// Abstract classes that serve as the type of an authored field belong there as well.
class ComponentList {
 public:
  // Gives back the last one. Two classes of the same name are refused.
  template <class First, class... Others>
  ComponentClass& Add() {
    ComponentClass& known = ComponentClass::Of<First>();
    Add(known);
    if constexpr (sizeof...(Others) > 0)
      return Add<Others...>();
    else
      return known;
  }

  // By name, with or without namespace. Null when it isn't listed.
  const ComponentClass* Find(std::string_view name) const;
  std::vector<const ComponentClass*> all() const;

 private:
  void Add(const ComponentClass& known);
  std::vector<const ComponentClass*> _classes;
  std::unordered_map<std::string_view, const ComponentClass*> _byName;
};

ComponentList& TheComponentList();

// ---- how a class is described

template <class T>
ComponentClass ComponentClass::Describe() {
  static_assert(std::derived_from<T, Component> || std::is_abstract_v<T>);
  ComponentClass known;
  known._name = NameOfType<T>();
  known._fullName = FullNameOfType<T>();
  known._size = sizeof(T);
  known._cast = [](Component* component) -> void* { return dynamic_cast<T*>(component); };
  known._component = [](void* object) -> Component* {
    if constexpr (std::derived_from<T, Component>)
      return static_cast<T*>(object);
    else
      return dynamic_cast<Component*>(static_cast<T*>(object));
  };
  if constexpr (!std::is_abstract_v<T>) {
    known._make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
    // A callback that T inherits from Component is none.
#define ENGINE_CALLBACK(flag, Name, ...)                                                                    \
  if constexpr (!requires { requires std::same_as<decltype(&T::Name), void (Component::*)(__VA_ARGS__)>; }) \
    known._callbacks |= flag;
    ENGINE_CALLBACK(frame, Frame)
    ENGINE_CALLBACK(lateFrame, LateFrame)
    ENGINE_CALLBACK(focus, ApplicationFocus, bool)
    ENGINE_CALLBACK(pause, ApplicationPause, bool)
    ENGINE_CALLBACK(quit, ApplicationQuit)
    ENGINE_CALLBACK(parent, ParentChanged)
    ENGINE_CALLBACK(children, ChildrenChanged)
#undef ENGINE_CALLBACK
  }
  return known;
}

}  // namespace engine
