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
  std::optional<PaymentResponse> response;  // once the backend has created the payment
  PaymentComponentsPtr paymentCommonComponents;
  std::vector<Delegate<const PaymentResponse&>> onComplete;
  bool followsUnfinished = false;  // an earlier purchase of the product was pending when it began

  // Of the payment that the backend has created; without one it raises an error.
  int32_t transactionId() const;

  // Tells how it went; whatever is no success has an error. What a listener raises is logged: it mustn't keep
  // a paid purchase from being finished.
  void Complete(PaymentResponseStatus status, std::optional<ApiError> error = {});

  // What is no full address becomes one without a scheme: "//host/path".
  static std::string FormatImageUri(std::string uri);
};
using PaymentRequestHolderPtr = std::shared_ptr<PaymentRequestHolder>;

}  // namespace social_sdk
