#pragma once

#include "core/container/IIoC.h"
#include "libs/base/OrderedMap.h"

namespace core {

// The implementation of IIoC.
class IoC final : public IIoC {
 public:
  // A passing container is for a visited shop or an outpost: it ends before the game does. It has few
  // services, so missing ones aren't logged.
  enum class Kind { lasting, passing };
  explicit IoC(Kind kind = Kind::lasting) : _kind(kind) {}
  IoC(const IoC&) = delete;
  IoC& operator=(const IoC&) = delete;
  // Frees all services at once, the newest first, without disposing them, because the game has ended.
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

  // A service that was made. If `object` is null, its type wasn't registered when it was looked up.
  struct Service : MadeService {
    Service() = default;
    explicit Service(const MadeService& made);
    std::shared_ptr<void> owner;
    AliveFlag life;  // the object's own flag if it has one
  };

  Service Make(ServiceType type);
  // Finds the service or makes it, and keeps it.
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
  Owned _owned;                         // services and adopted objects, oldest first
  std::vector<ServiceType> _beingMade;  // the objects under construction, each needed by the one before
  int _servicesBeingMade = 0;           // how many of them the container will keep
};

}  // namespace core
