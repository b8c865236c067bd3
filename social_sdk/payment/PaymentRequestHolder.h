#pragma once

#include "libs/http/Uri.h"
#include "social_sdk/payment/PaymentRecords.h"
#include "social_sdk/providers/CommonComponents.h"

namespace social_sdk {

// One purchase, from the player's tap until the outcome is known.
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
  bool followsUnfinished = false;  // true while an earlier purchase of the same product isn't finished

  // The id of the payment on the backend. Raises an error if the backend hasn't created the payment.
  int32_t transactionId() const;

  // Calls all `onComplete` listeners with the outcome; a failure always has an error. Errors of listeners are
  // only logged, so that the caller can finish a paid purchase.
  void Complete(PaymentResponseStatus status, std::optional<ApiError> error = {});

  // Puts "//" before anything but a full URI.
  static std::string FormatImageUri(std::string uri);
};
using PaymentRequestHolderPtr = std::shared_ptr<PaymentRequestHolder>;

}  // namespace social_sdk
