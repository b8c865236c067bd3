#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {

// Describes a class of components: how to make a component, which callbacks the class overrides, and its
// authored fields (Authored.h). Each class has one description, which exists until the program ends.
class ComponentClass {
 public:
  template <class T>
  static const ComponentClass& Of() {
    static const ComponentClass known = Describe<T>();
    return known;
  }

  std::string_view name() const { return _name; }          // "RenameWindow"
  std::string_view fullName() const { return _fullName; }  // "gui::RenameWindow"
  bool isAbstract() const { return !_make; }
  // The fields that templates can set (Authored.h). Those of the base classes come first.
  const std::vector<AuthoredField>& fields() const;
  // Casts a component to this class, which may be a base class or an interface. Returns null if the component
  // isn't of this class.
  void* Cast(Component& component) const { return _cast(&component); }
  // The component's memory. It may begin before `&component` if the class has several bases.
  std::span<char> MemoryOf(const Component& component) const;

 private:
  friend class CastTo;
  friend class SceneObject;
  friend class ComponentScheduler;

  // The callbacks that are called only if a class overrides them.
  enum Callback : uint8_t {
    frame = 1 << 0,
    lateFrame = 1 << 1,
    parentChanged = 1 << 2,
    childrenChanged = 1 << 3,
    applicationFocus = 1 << 4,
    applicationPause = 1 << 5,
    applicationQuit = 1 << 6,
  };
  bool Has(Callback callback) const { return _callbacks & callback; }

  template <class T>
  static ComponentClass Describe();
  Component* Make() const;

  std::string_view _name, _fullName;
  uint8_t _callbacks = 0;
  size_t _size = 0;
  mutable ptrdiff_t _start = 0;  // offset from a component's address to the start of its memory
  Component* (*_make)() = nullptr;
  void* (*_cast)(Component*) = nullptr;
  mutable std::vector<int32_t> _casts;  // offsets found by CastTo; the index is CastTo::_number
  mutable bool _fieldsKnown = false;
  mutable std::vector<AuthoredField> _fields;
};

// Casts components to T, a component class or an interface. Faster than dynamic_cast, because each component
// class remembers the result.
class CastTo {
 public:
  template <class T>
  static const CastTo& Type() {
    static const CastTo cast([](Component* component) -> void* { return dynamic_cast<T*>(component); });
    return cast;
  }
  // Returns null if the component isn't a T.
  void* operator()(Component& component) const;

 private:
  explicit CastTo(void* (*cast)(Component*));
  uint32_t _number;
  void* (*_cast)(Component*);
};

// ---- how a class is described

template <class T>
ComponentClass ComponentClass::Describe() {
  ComponentClass known;
  known._name = NameOfType<T>();
  known._fullName = FullNameOfType<T>();
  known._size = sizeof(T);
  known._cast = [](Component* component) -> void* { return dynamic_cast<T*>(component); };
  if constexpr (!std::is_abstract_v<T>) {
    known._make = []() -> Component* { return new T; };
    // Sets the flags of the callbacks that T or one of its bases overrides.
#define ENGINE_CALLBACK(flag, Name, ...)                                                                    \
  if constexpr (!requires { requires std::same_as<decltype(&T::Name), void (Component::*)(__VA_ARGS__)>; }) \
    known._callbacks |= flag;
    ENGINE_CALLBACK(frame, Frame)
    ENGINE_CALLBACK(lateFrame, LateFrame)
    ENGINE_CALLBACK(parentChanged, ParentChanged)
    ENGINE_CALLBACK(childrenChanged, ChildrenChanged)
    ENGINE_CALLBACK(applicationFocus, ApplicationFocus, bool)
    ENGINE_CALLBACK(applicationPause, ApplicationPause, bool)
    ENGINE_CALLBACK(applicationQuit, ApplicationQuit)
#undef ENGINE_CALLBACK
  }
  return known;
}

}  // namespace engine
