/*
 * Drops null products from a catalogue just read from JSON, then lets each remaining one complete
 * its items; the order matters, since the loop dereferences every pointer.
 */
#include "libs/account/payment/PaymentData.h"

namespace account {

void PaymentData::OnDeserialize() {
  if (Products) Products->RemoveIf([](const auto& entry) { return !entry.value; });
  for (const BramblePaymentProductPtr& product : GetProducts()) product->OnDeserialize();
}

std::vector<BramblePaymentProductPtr> PaymentData::GetProducts() const {
  std::vector<BramblePaymentProductPtr> all;
  if (Products)
    for (const auto& [name, product] : *Products) all.push_back(product);
  return all;
}

}  // namespace account
