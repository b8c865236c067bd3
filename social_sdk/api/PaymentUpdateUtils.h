#pragma once

#include <vector>

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/ApiRequest.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

// What the backend says about one transaction of a store.
struct PaymentUpdateResponse : ApiResponseBase {
  std::string transactionId;
  int32_t result = 0;
  bool fake = false;
  bool recoverable = false;  // the backend wants to see the receipt again later
  std::string errorMessage, productId;
  FIELDS_AFTER(ApiResponseBase, transactionId, result, fake, recoverable, As("msg", errorMessage), productId)

  bool isAccepted() const { return result == 1; }
};

// Shows a store's receipt to the backend, which checks it and credits the purchase.
struct PaymentUpdateUtils {
  static std::string GetUriPath(int32_t payServiceId, std::string_view appId = {});
  // Returns one response for each transaction. If the call fails, or the backend refuses without naming the
  // product, there is one response with only an error. An empty answer rejects the task.
  static IBrambleTask<std::vector<PaymentUpdateResponse>> RegisterUpdateRequest(Ref<IHttpManager> http,
                                                                                ApiRequest request,
                                                                                CancellationToken token = {});
};

}  // namespace social_sdk
