#pragma once

#include "core/commands/payloads/shop/CustomerEnums.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace player {
class IRateService;
}

namespace shop_gui {

// Counts the deals until the counter's window closes. After enough deals with gamblers (a kind of customer),
// the player may be asked to rate the game, once the camera has left the counter.
class DealStreak final : public Tracked {
 public:
  explicit DealStreak(player::IRateService& rateService) : _rateService(rateService) {}

  void Count(CustomerType customer);
  void End();

 private:
  struct Deals {
    int32_t all = 0, withGamblers = 0;
  };
  void TryShowRateUs();

  player::IRateService& _rateService;
  Deals _current, _last;
};

}  // namespace shop_gui
