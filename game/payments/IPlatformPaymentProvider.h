#pragma once

#include <optional>

#include "game/payments/PaymentItem.h"
#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"

namespace payments {

// The game's way to the store.
class IPlatformPaymentProvider {
 public:
  virtual ~IPlatformPaymentProvider() = default;

  Event<const std::string& /* the player's currency, or empty */> onProductsReceived;

  // Loads what is for sale, once until the next Reset. False when that has failed.
  virtual IBrambleTask<bool> Initialize() = 0;
  virtual void Reset() = 0;
  // Whether that has worked, and the store has told its prices.
  virtual bool isInitialized() const = 0;
  // None, and an error in the log, when the product isn't for sale.
  virtual std::optional<PaymentItem> GetProductItem(const std::string& productName,
                                                    const std::string& productId) const = 0;
  // Whether the store has the money and the backend has accepted that.
  virtual IBrambleTask<bool> BuyProduct(std::string offerIdent, uint32_t offerUid, std::string productName,
                                        std::string productId) = 0;
  // Buys the first thing that is for sale. For developers.
  virtual IBrambleTask<bool> BuyTestProduct() = 0;
};

}  // namespace payments
