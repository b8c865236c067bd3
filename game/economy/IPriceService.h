#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <string>

#include "game/data/PriceContainer.h"

namespace economy {

// What the player has said about the items that a payment would take; the payment's windows own it.
struct PaymentContext;

// The one place that says whether the player can pay, and takes it from his stores. It never talks to the
// server: whoever pays tells it.
class IPriceService {
 public:
  using OnError = std::function<void(const std::string&)>;
  virtual ~IPriceService() = default;

  // All or nothing. Inventory items are only taken with a context, for he may have to agree.
  virtual bool TryPay(std::span<const PriceContainer> prices, const OnError& onError,
                      PaymentContext* context = nullptr) = 0;
  virtual bool TryPay(const PriceContainer& price, const OnError& onError) = 0;
  // He isn't asked.
  virtual bool CanPay(const PriceContainer& price) = 0;
  virtual bool CanPay(std::span<const PriceContainer> prices) = 0;
  // Not for inventory items. False when he has too little.
  virtual bool Pay(const PriceContainer& price) = 0;
  virtual bool Pay(std::span<const PriceContainer> prices) = 0;
  // How much he has of what it is paid with.
  virtual int64_t CountByPlayer(const PriceContainer& price) = 0;
};

}  // namespace economy
