#pragma once

#include <memory>
#include <string>

#include "libs/base/Delegate.h"

namespace payments {

class ProductWrapper;

class IPaymentManager {
 public:
  virtual ~IPaymentManager() = default;
  // Begins to talk to the store.
  virtual void Init() = 0;

  // Null when the player has no such offer, or the store hasn't its product.
  virtual std::shared_ptr<ProductWrapper> GetOffer(const std::string& offer) = 0;
  // `callBack` hears whether it was bought, however the purchase ends; perhaps at once.
  virtual void BuyOffer(const std::string& offer, Delegate<bool> callBack) = 0;
};

}  // namespace payments
