/*
 * Copies a payment request into the record of one purchase and tells its listeners the outcome.
 * Complete can run before the backend has answered, in which case it creates the response itself.
 */
#include "social_sdk/payment/PaymentRequestHolder.h"

#include "libs/base/CatchAndLog.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {
std::optional<http::Uri> FullAddress(std::string_view text) {
  return text.find("://") == std::string_view::npos ? std::nullopt : http::Uri::Parse(text);
}
}  // namespace

PaymentRequestHolder::PaymentRequestHolder(const PaymentRequest& request)
    : title(request.title),
      descr(request.descr),
      currency(request.currency),
      productId(request.productId),
      image(FullAddress(request.image)),
      amount(request.amount),
      payload(request.payload),
      onComplete{request.onComplete} {
  // An image address that can't be used is only logged; the purchase goes on without an image.
  if (!image && !request.image.empty())
    Log::Exception(FormatError("No address"), "Unable to cast image URI " + request.image);
}

int32_t PaymentRequestHolder::transactionId() const {
  if (!response || !response->transaction) throw InvalidOperationError("The payment has no transaction");
  return response->transaction->id;
}

void PaymentRequestHolder::Complete(PaymentResponseStatus status, std::optional<ApiError> error) {
  if (!response) response.emplace();
  response->status = status;
  if (status != PaymentResponseStatus::SUCCESS)
    response->error = error.value_or(ApiError::FromMessage("unknown error"));
  Log::Trace("PaymentRequestHolder.Complete with status {0} {1}", status, error ? error->ToString() : "");
  // Loops over a copy, because a listener may change onComplete while it runs.
  for (const auto& listener : std::vector(onComplete))
    CatchAndLog("the end of a purchase", [&] { listener(*response); });
}

std::string PaymentRequestHolder::FormatImageUri(std::string uri) {
  if (std::optional<http::Uri> address = FullAddress(uri)) return address->ToText();
  // Both "/img/a.png" and "img/a.png" become "//img/a.png". Text that is empty or only slashes
  // becomes "//", since erase then removes everything.
  return "//" + uri.erase(0, uri.find_first_not_of('/'));
}

}  // namespace social_sdk
