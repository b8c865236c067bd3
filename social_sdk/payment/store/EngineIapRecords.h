#pragma once

#include <string>
#include <vector>

#include "social_sdk/payment/PaymentRecords.h"

namespace social_sdk {

using Skus = std::vector<std::string>;

// A product of the store. The members after `id` describe its unconfirmed purchase, if there is one.
struct EngineIapProduct {
  std::string id;
  // Empty without an unconfirmed purchase. Don't log the receipt.
  std::string purchaseReceipt, transactionId;
  bool isDeferred = false;  // the player still has to pay, outside the game
};

// A product's description. All functions return the values from the constructor.
class EngineIapSkuInfo final : public ISKUInfo {
 public:
  struct Values {
    std::string title, price;
    SKUType type = SKUType::INAPP;
    std::string description, productId, priceCurrencyCode;
    int64_t priceAmountMicros = 0;
  };
  explicit EngineIapSkuInfo(Values values) : _values(std::move(values)) {}

  std::string title() const override { return _values.title; }
  std::string price() const override { return _values.price; }
  SKUType type() const override { return _values.type; }
  std::string description() const override { return _values.description; }
  std::string productId() const override { return _values.productId; }
  std::string priceCurrencyCode() const override { return _values.priceCurrencyCode; }
  int64_t priceAmountMicros() const override { return _values.priceAmountMicros; }
  std::string ToString() const override { return productId() + ":" + price() + priceCurrencyCode(); }

 private:
  Values _values;
};

}  // namespace social_sdk
