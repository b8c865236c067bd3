#pragma once

#include "libs/http/Uri.h"
#include "social_sdk/payment/PaymentRecords.h"
#include "social_sdk/providers/CommonComponents.h"

namespace social_sdk {

// One purchase, from the player's wish to its end.
class PaymentRequestHolder {
 public:
  explicit PaymentRequestHolder(const PaymentRequest& request = {});

  std::string title, descr, currency, productId;
  std::optional<http::Uri> image;
  float amount = 0;
  Json payload;
  std::optional<PaymentResponse> response;  // empty until the backend has created the payment
  PaymentComponentsPtr paymentCommonComponents;
  std::vector<Delegate<const PaymentResponse&>> onComplete;
  bool followsUnfinished = false;  // an earlier purchase of the product was pending when this one began

  // The number of the payment that the backend has created. Raises an error if there is none.
  int32_t transactionId() const;

  // Tells the listeners how the purchase ended; anything but a success has an error. A listener's own error
  // is only logged: it mustn't keep a paid purchase from being finished.
  void Complete(PaymentResponseStatus status, std::optional<ApiError> error = {});

  // Returns a full address as it is, and any other as "//host/path".
  static std::string FormatImageUri(std::string uri);
};
using PaymentRequestHolderPtr = std::shared_ptr<PaymentRequestHolder>;

}  // namespace social_sdk
