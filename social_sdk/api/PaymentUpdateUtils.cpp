/*
 * Sends a receipt to the backend and brings the answer into one form, a list of responses. An HTTP
 * error or an unreadable list element becomes a response that holds an error; its `result` stays
 * 0, so isAccepted() is false. ReadElement reads the elements of a list, and ReadSingle reads a
 * lone object and also checks whether it was refused.
 */
#include "social_sdk/api/PaymentUpdateUtils.h"

#include "libs/base/Text.h"
#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/common/KinswayConstants.h"

namespace social_sdk {

namespace {

PaymentUpdateResponse Failure(ApiError error) { return {{std::move(error)}}; }

// Catches errors per element, so that one unreadable transaction doesn't hide the results of the
// others.
PaymentUpdateResponse ReadElement(const Json& element) {
  try {
    return Tools::JSONDeserialize<PaymentUpdateResponse>(element);
  } catch (const JsonError&) {
    return Failure(ApiError::FromException(ErrorPtr::Current(), "Error converting payment update result"));
  }
}

PaymentUpdateResponse ReadSingle(const Json& answer) {
  if (!answer.isObject())
    return Failure(ApiError::FromMessage(
        Format("Raw result of the Update method is of type {0}, but it should be JArray or JObject",
               Tools::KindName(answer))));
  auto response = Tools::JSONDeserialize<PaymentUpdateResponse>(answer);
  // A refused response is still passed on if it names a product. With `result` 0 and no product,
  // it is replaced by an error that keeps the transaction's id just in its message.
  if (response.isAccepted() || !response.productId.empty()) return response;
  bool tellsWhy = response.error && !response.error->message.empty();
  return Failure(ApiError::FromMessage(Format("Cannot update item {0}. Error: {1}", response.transactionId,
                                              tellsWhy ? response.error->message : response.errorMessage)));
}

}  // namespace

std::string PaymentUpdateUtils::GetUriPath(int32_t payServiceId, std::string_view appId) {
  // Service 14 with the app "abc" ends in "/14/abc", and without an app in "/14".
  return Format("{0}/{1}{2}{3}", KinswayConstants::ApiRequests::PAYMENT_UPDATE, payServiceId,
                appId.empty() ? "" : "/", appId);
}

IBrambleTask<std::vector<PaymentUpdateResponse>> PaymentUpdateUtils::RegisterUpdateRequest(
    Ref<IHttpManager> http, ApiRequest request, CancellationToken token) {
  auto [error, answer] = HttpExtentions::ParseHttpMessage<Json>(
      co_await http->RegisterRequest(HttpExtentions::ToHttpRequest(request), token));
  if (error) co_return {Failure(*error)};
  if (!answer) throw FormatError("The answer to a payment update is empty");
  if (!answer->isArray()) co_return {ReadSingle(*answer)};
  std::vector<PaymentUpdateResponse> responses;
  for (const Json& element : answer->items()) responses.push_back(ReadElement(element));
  co_return responses;
}

}  // namespace social_sdk
