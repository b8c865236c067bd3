#pragma once

#include "core/container/IIoC.h"
#include "libs/base/OrderedMap.h"

namespace core {

// The container itself; what it promises stands at IIoC.
class IoC final : public IIoC, public Tracked {
 public:
  IoC() = default;
  IoC(const IoC&) = delete;
  IoC& operator=(const IoC&) = delete;
  // The services go at once, the youngest first, without being disposed: the game has ended.
  ~IoC() override;

  std::vector<ServiceType> registered() const override;
  bool IsRegistered(ServiceType type) const override;
  using IIoC::Remove;
  void Remove(ServiceType type) override;
  void ClearInstances() override;

 private:
  void Add(ServiceType type, Factory factory) override;
  void AddAlias(ServiceType type, Alias alias) override;
  void CheckNew(ServiceType type) const;
  Found Find(ServiceType type, bool silent) override;
  void* FindRequired(ServiceType type) override;
  std::shared_ptr<void> Create(ServiceType type) override;
  std::vector<MadeService> Made() const override;

  // A living service; without an object, the memory of a failed look-up.
  struct Service : MadeService {
    Service() = default;
    explicit Service(const MadeService& made);
    std::shared_ptr<void> owner;
    Life life;  // the object's own if it has one
  };

  Service Make(ServiceType type);
  // The same, remembered.
  Service FindOrMake(ServiceType type);
  [[noreturn]] void ThrowUnresolved(ServiceType type, std::string_view why = {}) const;
  static void Dispose(const Service& service);
  std::vector<Service> Retire();
  static void Free(std::vector<Service>& services);

  OrderedMap<ServiceType, Factory> _factories;
  OrderedMap<ServiceType, Alias> _aliases;
  OrderedMap<ServiceType, Service> _instances;
  std::vector<ServiceType> _beingMade;  // the chain of services under construction
};

}  // namespace core
