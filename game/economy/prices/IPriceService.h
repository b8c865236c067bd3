#pragma once

#include <memory>
#include <span>
#include <string>

#include "game/data/PriceContainer.h"
#include "libs/base/Delegate.h"

namespace economy {

struct PaymentContext;

// Pays prices with the player's resources, goods and reagents. The feature must then tell the server what was
// bought. For misc items, this service only checks that the player has enough; the feature must take them.
// Prices in ads are always accepted.
class IPriceService {
 public:
  using Prices = std::span<const PriceContainer>;
  using OnError = Delegate<const std::string&>;  // gets a text like "Not enough soft"
  using Refund = Delegate<>;                     // gives back what was paid; empty if the payment failed
  virtual ~IPriceService() = default;

  // Pays all prices or nothing. For prices in goods, call IInventoryItemsPriceServiceExtension instead, which
  // asks for the player's consent. Only that class passes a `context`.
  virtual Refund TryPay(Prices prices, const OnError& onError = {},
                        const std::shared_ptr<PaymentContext>& context = nullptr) = 0;
  Refund TryPay(const PriceContainer& price, const OnError& onError = {}) {
    return TryPay({&price, 1}, onError);
  }

  // Whether the player can pay all prices together. Goods that he has locked count, too.
  virtual bool CanPay(Prices prices) const = 0;
  bool CanPay(const PriceContainer& price) const { return CanPay({&price, 1}); }

  // Pays all prices or nothing. Accepts only resources and reagents; logs an error for others.
  virtual bool Pay(Prices prices) = 0;
  bool Pay(const PriceContainer& price) { return Pay({&price, 1}); }

  // How much the player has of the resource, the reagent, or the goods that the price accepts.
  virtual int64_t CountByPlayer(const PriceContainer& price) const = 0;
};

}  // namespace economy
