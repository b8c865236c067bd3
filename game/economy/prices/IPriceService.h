#pragma once

#include <memory>
#include <span>
#include <string>

#include "game/data/PriceContainer.h"
#include "libs/base/Delegate.h"

namespace economy {

struct PaymentContext;

// The one place where the player pays: with resources, goods, reagents. It tells no server; the feature
// does, once it has paid and changed its model. Misc items and ads are only checked here, and used up by
// their own features.
class IPriceService {
 public:
  using Prices = std::span<const PriceContainer>;
  using OnError = Delegate<const std::string&>;  // gets a text like "Not enough soft"
  using Refund = Delegate<>;                     // gives back what was paid; none when nothing was
  virtual ~IPriceService() = default;

  // Pays all or nothing. Goods may need the player's consent, and so are paid only with a context: see
  // InventoryItemsPriceServiceExtension.
  virtual Refund TryPay(Prices prices, const OnError& onError = {},
                        const std::shared_ptr<PaymentContext>& context = nullptr) = 0;
  Refund TryPay(const PriceContainer& price, const OnError& onError = {}) {
    return TryPay({&price, 1}, onError);
  }

  // Whether the player can pay all of them together. Asks for no consent: locked goods count.
  virtual bool CanPay(Prices prices) const = 0;
  bool CanPay(const PriceContainer& price) const { return CanPay({&price, 1}); }

  // Takes resources and reagents, all or nothing; anything else is an error in the log.
  virtual bool Pay(Prices prices) = 0;
  bool Pay(const PriceContainer& price) { return Pay({&price, 1}); }

  // How much the player has of a resource, a reagent, or goods that are rare enough.
  virtual int64_t CountByPlayer(const PriceContainer& price) const = 0;
};

}  // namespace economy
