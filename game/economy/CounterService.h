/*
 * Keeps the counters in memory: the sync command overwrites them, AddCounter changes them locally,
 * and readers share one map.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/economy/ICounterService.h"

namespace payloads {
struct RKCountersSyncCommand;
}

namespace economy {

class CounterService final : public ICounterService, public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);

  const OrderedMap<std::string, int64_t>& counters() const override { return _counters; }
  int64_t GetCounter(std::string_view name) const override;
  void AddCounter(std::string_view name, int64_t value) override;

 private:
  void OnSync(const RKCountersSyncCommand& command);

  // counters() returns a reference to this map, so what its holder sees changes with the next
  // sync.
  OrderedMap<std::string, int64_t> _counters;
};

}  // namespace economy
