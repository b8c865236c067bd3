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

// See core/container/Injection.h.
template <class Class, class... Objects>
Class* Construct(IIoC& ioc, Objects&... objects);

// The container of the game's services: each is registered under its interface and made once, when somebody
// first asks for it. Its constructor says what it needs, and the container passes it:
//
//   ioc.Register<ICraftManager, CraftManager>();
//   CraftManager(IPriceService& prices, Ref<IGuildManager> guild, LazyInjection<IGUIManager> gui, IIoC& ioc);
//
// `IPriceService&` is required: if it can't be made, the craft manager isn't made either, and one error names
// the chain. `Ref<IGuildManager>` may be none. A LazyInjection looks its service up at its first use, which
// also helps two services that need each other. `IIoC&` is the container itself.
//
// The container owns its services; others never delete them. Those of a neighbour's shop and of an outpost
// end while the game goes on: there only services get `IFoo&`, presenters and the like take `Ref<IFoo>`. Main
// thread only.
class IIoC : public Tracked {
 public:
  virtual ~IIoC() = default;

  // Says what services there are. Registering a type twice raises an ArgumentError.
  template <class Interface, class Class>
  void Register() {
    AddClass(ServiceType::Of<Interface>(),
             [](IIoC& ioc) { return MadeService::Of<Interface>(Construct<Class>(ioc)); });
  }
  // For what the container can't construct by itself.
  template <class T>
  void Register(std::function<std::shared_ptr<T>()> create) {
    Add(ServiceType::Of<T>(), [create = std::move(create)](IIoC&) { return MadeService::Of<T>(create()); });
  }
  // The service that is registered under Known, under one more of its interfaces.
  template <class Interface, std::derived_from<Interface> Known>
  void RegisterAs() {
    AddAlias(ServiceType::Of<Interface>(), {ServiceType::Of<Known>(), [](void* known) -> void* {
                                              return static_cast<Interface*>(static_cast<Known*>(known));
                                            }});
  }
  // In order of registration, and then the further interfaces.
  virtual std::vector<ServiceType> registered() const = 0;
  virtual bool IsRegistered(ServiceType type) const = 0;

  // The one service of its kind, made if need be. None when it isn't registered (which is remembered, even
  // against a later registration) or lacks something that it requires; the log says so unless `silent`.
  template <class T>
  Ref<T> GetClass(bool silent = false) {
    WantedService::Note<T>();
    return RefTo<T>(Find(ServiceType::Of<T>(), silent));
  }
  // The same for a neighbour that may not exist: the log says nothing when nobody has registered it.
  template <class T, bool mayBeExtra = false>
  Ref<T> TryGetClass() {
    WantedService::Note<T, mayBeExtra>();
    return IsRegistered(ServiceType::Of<T>()) ? RefTo<T>(Find(ServiceType::Of<T>(), false)) : Ref<T>();
  }
  // The same for a type known only at run time; false when there is none.
  bool GetClass(ServiceType type, bool silent = false) { return Find(type, silent).object != nullptr; }
  // The same for callers who can't do without the service: raises an UnresolvedDependencyError.
  template <class T>
  T& Require() {
    WantedService::Note<T>();
    return *static_cast<T*>(FindRequired(ServiceType::Of<T>()));
  }
  // The same for a constructor, which will keep the reference.
  virtual void* RequireToKeep(ServiceType type) = 0;
  // A new object at every call, which belongs to the caller.
  template <class T>
  std::shared_ptr<T> CreateClass() {
    return std::static_pointer_cast<T>(Create(ServiceType::Of<T>()));
  }
  // Calls `action` for every service made so far whose registered type is Interface or derives from it.
  template <class Interface>
  void ForAll(const std::function<void(Interface&)>& action) {
    for (const MadeService& service : Made())
      if (Interface* object = service.As<Interface>()) action(*object);
  }

  // Keeps an object that is no service, and frees it before the services that it was made with. Abandon frees
  // it in the next frame.
  virtual void Adopt(std::shared_ptr<void> object) = 0;
  virtual void Abandon(const void* object) = 0;

  // Disposes services and forgets them; the next look-up makes new ones. References to them read as none at
  // once. Their memory is freed later, so that a service may cause its own removal: after ClearInstances in
  // the next frame, after Remove together with the services that are left, which may still refer to it.
  template <class T>
  void Remove() {
    Remove(ServiceType::Of<T>());
  }
  virtual void Remove(ServiceType type) = 0;
  virtual void ClearInstances() = 0;
  // The container, until it is cleared.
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

  void AddClass(ServiceType type, MadeService (*factory)(IIoC&));  // spares each class a std::function
  virtual void Add(ServiceType type, Factory factory) = 0;
  virtual void AddAlias(ServiceType type, Alias alias) = 0;
  virtual Found Find(ServiceType type, bool silent) = 0;
  virtual void* FindRequired(ServiceType type) = 0;
  virtual std::shared_ptr<void> Create(ServiceType type) = 0;
  virtual std::vector<MadeService> Made() const = 0;
};

}  // namespace core

#include "core/container/Injection.h"  // what Register needs
