#pragma once

#include <optional>

#include "game/payments/PaymentItem.h"
#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"

namespace payments {

// The game's connection to the platform's store.
class IPlatformPaymentProvider {
 public:
  virtual ~IPlatformPaymentProvider() = default;

  // Raised with the player's currency (or an empty text) when the products are loaded.
  Event<const std::string&> onProductsReceived;

  // Loads the products, unless they are loaded already. Returns false if the products or the store's prices
  // couldn't be loaded.
  virtual IBrambleTask<bool> Initialize() = 0;
  virtual void Reset() = 0;
  // Whether the products are loaded, and the store has sent its prices.
  virtual bool isInitialized() const = 0;
  // Logs an error and returns nothing if the product isn't for sale.
  virtual std::optional<PaymentItem> GetProductItem(const std::string& productName,
                                                    const std::string& productId) const = 0;
  // Returns true if the store has received the money and the backend has accepted the purchase.
  virtual IBrambleTask<bool> BuyProduct(std::string offerIdent, uint32_t offerUid, std::string productName,
                                        std::string productId) = 0;
  // Buys the first product that is for sale. For developers.
  virtual IBrambleTask<bool> BuyTestProduct() = 0;
};

}  // namespace payments
