#pragma once

#include "core/container/IIoC.h"
#include "libs/base/OrderedMap.h"

namespace core {

class IoC final : public IIoC {
 public:
  // lasting: the game's main container. passing: for a visited shop or an outpost. It has only some of the
  // services, so missing ones aren't logged.
  enum class Kind { lasting, passing };
  explicit IoC(Kind kind = Kind::lasting) : _kind(kind) {}
  IoC(const IoC&) = delete;
  IoC& operator=(const IoC&) = delete;
  // Frees all services, the newest first. Unlike ClearInstances, it doesn't call their Dispose.
  ~IoC() override;

  std::vector<ServiceType> registered() const override;
  bool IsRegistered(ServiceType type) const override;
  void* RequireToKeep(ServiceType type) override;
  void Adopt(std::shared_ptr<void> object) override { _owned.push_back(std::move(object)); }
  void Abandon(const void* object) override;
  using IIoC::Remove;
  void Remove(ServiceType type) override;
  void ClearInstances() override;
  Ref<IIoC> untilCleared() override { return {this, _untilCleared}; }

 private:
  void Add(ServiceType type, Factory factory) override;
  void AddAlias(ServiceType type, Alias alias) override;
  void CheckNew(ServiceType type) const;
  Found Find(ServiceType type, bool silent) override;
  void* FindRequired(ServiceType type) override;
  std::shared_ptr<void> Create(ServiceType type) override;
  std::vector<MadeService> Made() const override;

  // A service that was looked up. `object` is null if the service wasn't registered at that time.
  struct Service : MadeService {
    Service() = default;
    explicit Service(const MadeService& made);
    std::shared_ptr<void> owner;
    AliveFlag life;  // ends when the service is removed
  };

  Service Make(ServiceType type);
  // Finds the service, or makes and keeps it.
  Service FindOrMake(ServiceType type);
  [[noreturn]] void ThrowUnresolved(ServiceType type, std::string_view why = {}) const;
  static void Dispose(const Service& service);
  using Owned = std::vector<std::shared_ptr<void>>;
  Owned Retire();
  static void Free(Owned& owned);

  Kind _kind;
  AliveFlag _untilCleared = AliveFlag::New();
  OrderedMap<ServiceType, Factory> _factories;
  OrderedMap<ServiceType, Alias> _aliases;
  OrderedMap<ServiceType, Service> _instances;
  Owned _owned;                         // services and objects from Adopt, oldest first
  std::vector<ServiceType> _beingMade;  // the objects under construction, each needed by the one before
  int _servicesBeingMade = 0;           // doesn't count objects made by CreateClass
};

}  // namespace core
