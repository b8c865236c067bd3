#pragma once

#include <concepts>
#include <memory>
#include <type_traits>

#include "core/container/ICreationListener.h"
#include "core/container/IDisposable.h"
#include "core/container/IIoCContextReceiver.h"
#include "libs/base/Ref.h"

namespace core {

// Converts the object to its base class Wanted. Returns null if T doesn't derive from Wanted.
template <class Wanted, class T>
Wanted* FacetOf(T* object) {
  if constexpr (std::derived_from<T, Wanted>)
    return object;
  else
    return nullptr;
}
// Converts the object to Wanted, or returns null if its class at run time doesn't derive from Wanted.
template <class Wanted, class T>
Wanted* RunTimeFacetOf(T* object) {
  if constexpr (std::is_polymorphic_v<T>)
    return dynamic_cast<Wanted*>(object);
  else
    return FacetOf<Wanted>(object);
}

// What a container needs to know about a service of any type. It consists of plain pointers, which compile
// faster than std::function and std::shared_ptr: the game has hundreds of services.
struct MadeService {
  void* object = nullptr;
  void (*destroy)(void* object) = nullptr;
  void* interface = nullptr;  // the service, converted to the type under which it is registered
  void (*throwInterface)(void* interface) = nullptr;

  const Tracked* tracked = nullptr;
  IIoCContextReceiver* receiver = nullptr;
  ICreationListener* listener = nullptr;
  IDisposable* disposable = nullptr;

  template <class Interface, class Class>
  static MadeService Of(Class* object) {
    return {.object = object,
            .destroy = [](void* object) { delete static_cast<Class*>(object); },
            .interface = static_cast<Interface*>(object),
            .throwInterface = Throw<Interface>,
            .tracked = FacetOf<Tracked>(object),
            .receiver = FacetOf<IIoCContextReceiver>(object),
            .listener = FacetOf<ICreationListener>(object),
            .disposable = FacetOf<IDisposable>(object)};
  }
  template <class Interface>
  static MadeService Of(std::shared_ptr<Interface> made) {
    Interface* object = made.get();
    if (!object) return {};
    return {.object = new std::shared_ptr<Interface>(std::move(made)),
            .destroy = [](void* holder) { delete static_cast<std::shared_ptr<Interface>*>(holder); },
            .interface = object,
            .throwInterface = Throw<Interface>,
            .tracked = RunTimeFacetOf<Tracked>(object),
            .receiver = RunTimeFacetOf<IIoCContextReceiver>(object),
            .listener = RunTimeFacetOf<ICreationListener>(object),
            .disposable = RunTimeFacetOf<IDisposable>(object)};
  }

  // Returns the service as a Base, or null if its registered interface doesn't derive from Base. The
  // interface is known only at run time, so `throwInterface` throws a pointer to it, and the catch clause
  // tests whether it converts to Base*.
  template <class Base>
  Base* As() const {
    try {
      if (interface) throwInterface(interface);
    } catch (Base* base) {
      return base;
    } catch (...) {
    }
    return nullptr;
  }

 private:
  template <class Interface>
  static void Throw(void* interface) {
    throw static_cast<Interface*>(interface);
  }
};

}  // namespace core
