#pragma once

#include <memory>

#include "core/ICreationListener.h"
#include "core/IDisposable.h"
#include "core/IIoCContextReceiver.h"
#include "libs/base/Ref.h"

namespace core {

// The object as something else that it may be, or null.
template <class Wanted, class T>
Wanted* FacetOf(T* object) {
  if constexpr (requires { dynamic_cast<Wanted*>(object); })
    return dynamic_cast<Wanted*>(object);
  else
    return nullptr;
}

// An object that a container made, without its type: what the container itself has to know of it.
class Service {
 public:
  Service() = default;  // the memory of a failed look-up
  template <class Interface, class Class>
  static Service Of(std::shared_ptr<Class> made) {
    Service service;
    if (!made) return service;
    service.receiver = FacetOf<IIoCContextReceiver>(made.get());
    service.listener = FacetOf<ICreationListener>(made.get());
    service.disposable = FacetOf<IDisposable>(made.get());
    Tracked* tracked = FacetOf<Tracked>(made.get());
    service.life = tracked ? tracked->life() : Life::Begin();
    service.object = std::shared_ptr<Interface>(std::move(made));
    service._throw = [](void* object) { throw static_cast<Interface*>(object); };
    return service;
  }

  // The object as a base of the type that it is registered under, or null. Only a handler finds that base at
  // run time.
  template <class Base>
  Base* As() const {
    if (!object) return nullptr;
    try {
      _throw(object.get());
    } catch (Base* base) {
      return base;
    } catch (...) {
    }
    return nullptr;
  }

  std::shared_ptr<void> object;  // points at the type that it is registered under
  Life life;                     // the object's own if it has one
  IIoCContextReceiver* receiver = nullptr;
  ICreationListener* listener = nullptr;
  IDisposable* disposable = nullptr;

 private:
  void (*_throw)(void* object) = nullptr;
};

}  // namespace core
