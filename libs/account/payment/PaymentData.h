#pragma once

#include "libs/account/payment/BramblePaymentProduct.h"

namespace account {

// The catalogue of what the backend sells for real money.
struct PaymentData {
  using ProductsByName = OrderedMap<std::string, BramblePaymentProductPtr>;

  std::shared_ptr<ProductsByName> Products;  // null when the backend names none
  std::string Ident;
  Json Extra;
  FIELDS(Products, Ident, Extra)

  // Removes null products, and completes the others. Call it after reading the catalogue from JSON.
  void OnDeserialize();
  std::vector<BramblePaymentProductPtr> GetProducts() const;
};

}  // namespace account
