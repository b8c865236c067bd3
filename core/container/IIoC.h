#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <vector>

#include "core/container/MadeService.h"
#include "core/container/ServiceType.h"
#include "core/container/WantedService.h"
#include "libs/base/Ref.h"

namespace core {

class IIoC;

// Makes an object with services as constructor arguments.
template <class Class, class... Objects>
Class* Construct(IIoC& ioc, Objects&... objects);

// The container of the game's services. Each is registered under its interface and made once, at its first
// use. Its constructor says what it needs, and the container passes it:
//
//   ioc.Register<ICraftManager, CraftManager>();
//   CraftManager(IPriceService& prices, Ref<IGuildManager> guild, LazyInjection<IGUIManager> gui, IIoC& ioc);
//
// `IPriceService&` is required: if the price service can't be made, the craft manager isn't made either.
// `Ref<IGuildManager>` is none if that service is missing. A LazyInjection looks up its service at the first
// use, so two services can need each other. `IIoC&` is the container itself.
//
// The container owns its services; others never delete them. The services of a neighbour's shop and of an
// outpost end while the game goes on, so only services of the same container may take them as `IFoo&`;
// presenters and other objects take `Ref<IFoo>`. Use the container only on the main thread.
class IIoC : public Tracked {
 public:
  virtual ~IIoC() = default;

  // Registers a service. Registering a type twice raises an ArgumentError.
  template <class Interface, class Class>
  void Register() {
    AddClass(ServiceType::Of<Interface>(),
             [](IIoC& ioc) { return MadeService::Of<Interface>(Construct<Class>(ioc)); });
  }
  // Registers a service that needs a factory function of its own.
  template <class T>
  void Register(std::function<std::shared_ptr<T>()> create) {
    Add(ServiceType::Of<T>(), [create = std::move(create)](IIoC&) { return MadeService::Of<T>(create()); });
  }
  // Lets the service that is registered as Known also be looked up as Interface.
  template <class Interface, std::derived_from<Interface> Known>
  void RegisterAs() {
    AddAlias(ServiceType::Of<Interface>(), {ServiceType::Of<Known>(), [](void* known) -> void* {
                                              return static_cast<Interface*>(static_cast<Known*>(known));
                                            }});
  }
  // Returns all registered types in the order of their registration. Those from RegisterAs come last.
  virtual std::vector<ServiceType> registered() const = 0;
  virtual bool IsRegistered(ServiceType type) const = 0;

  // Returns the service, and makes it if necessary. Returns none if it isn't registered or can't be made, and
  // logs an error unless `silent`. A type that wasn't registered at the first call stays missing until the
  // container is cleared.
  template <class T>
  Ref<T> GetClass(bool silent = false) {
    WantedService::Note<T>();
    return RefTo<T>(Find(ServiceType::Of<T>(), silent));
  }
  // Returns a service that may be missing: nothing is logged if it isn't registered. For `mayBeExtra` see
  // WantedService.
  template <class T, bool mayBeExtra = false>
  Ref<T> TryGetClass() {
    WantedService::Note<T, mayBeExtra>();
    return IsRegistered(ServiceType::Of<T>()) ? RefTo<T>(Find(ServiceType::Of<T>(), false)) : Ref<T>();
  }
  // Makes a service whose type is known only at run time, if necessary. Returns whether the service exists.
  bool GetClass(ServiceType type, bool silent = false) { return Find(type, silent).object != nullptr; }
  // Returns a required service. Raises an UnresolvedDependencyError if it can't be made.
  template <class T>
  T& Require() {
    WantedService::Note<T>();
    return *static_cast<T*>(FindRequired(ServiceType::Of<T>()));
  }
  // Returns a required service to a constructor that keeps the reference. The services of a visited shop or
  // an outpost end while the game goes on: only services of the same container may keep them, others get an
  // InvalidOperationError.
  virtual void* RequireToKeep(ServiceType type) = 0;
  // Makes a new object at each call. It belongs to the caller.
  template <class T>
  std::shared_ptr<T> CreateClass() {
    return std::static_pointer_cast<T>(Create(ServiceType::Of<T>()));
  }
  // Calls `action` for each existing service whose registered type is Interface or derives from it.
  template <class Interface>
  void ForAll(const std::function<void(Interface&)>& action) {
    for (const MadeService& service : Made())
      if (Interface* object = service.As<Interface>()) action(*object);
  }

  // Keeps an object that isn't a service until the container is cleared. It is freed before the services that
  // its constructor got.
  virtual void Adopt(std::shared_ptr<void> object) = 0;
  // Frees an object from Adopt in the next frame.
  virtual void Abandon(const void* object) = 0;

  // Disposes a service and forgets it. Each Ref to it becomes none, and the next look-up makes a new one. Its
  // memory is freed when the container is cleared, because other services may still refer to it.
  template <class T>
  void Remove() {
    Remove(ServiceType::Of<T>());
  }
  virtual void Remove(ServiceType type) = 0;
  // Removes all services. Their memory is freed in the next frame, because the caller may be one of them.
  virtual void ClearInstances() = 0;
  // A reference to the container that becomes none when the container is cleared.
  virtual Ref<IIoC> untilCleared() = 0;

 protected:
  using Factory = std::function<MadeService(IIoC&)>;
  struct Alias {
    ServiceType known;
    void* (*cast)(void* known);
  };
  struct Found {
    void* object = nullptr;
    AliveFlag life;
  };

  template <class T>
  static Ref<T> RefTo(Found found) {
    return Ref<T>(static_cast<T*>(found.object), std::move(found.life));
  }

  // Like Add, but a function pointer compiles faster than a std::function.
  void AddClass(ServiceType type, MadeService (*factory)(IIoC&));
  virtual void Add(ServiceType type, Factory factory) = 0;
  virtual void AddAlias(ServiceType type, Alias alias) = 0;
  virtual Found Find(ServiceType type, bool silent) = 0;
  virtual void* FindRequired(ServiceType type) = 0;
  virtual std::shared_ptr<void> Create(ServiceType type) = 0;
  virtual std::vector<MadeService> Made() const = 0;
};

}  // namespace core

#include "core/container/Injection.h"  // needed by Register
