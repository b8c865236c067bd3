/*
 * Counts the places taken at the counter and compares them with its limit. The count is kept by
 * the callers: each TakePlace needs one FreeSpace, and neither checks a bound.
 */
#pragma once

#include "game/customers/deals/ICustomerCounterLimitService.h"
#include "libs/base/Ref.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace shop {
class IMapItemManager;
}

namespace customers {

class CustomerCounterLimitService final : public ICustomerCounterLimitService, public Tracked {
 public:
  CustomerCounterLimitService(shop::IMapItemManager& mapItemManager, IRKCommandDispatcher& dispatcher);

  int32_t limit() const override;
  // With a limit of 2, a count of 1 leaves room and a count of 2 doesn't.
  bool HasFreeSpace() const override { return _currentCount < limit(); }
  void TakePlace() override { ++_currentCount; }
  void FreeSpace() override { --_currentCount; }

 private:
  void OnReconnect() { _currentCount = 0; }

  shop::IMapItemManager& _mapItemManager;
  int32_t _currentCount = 0;
};

}  // namespace customers
