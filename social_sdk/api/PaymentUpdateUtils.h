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

// Sends a store's receipt to the backend, which checks it and gives the player what he has bought.
struct PaymentUpdateUtils {
  static std::string GetUriPath(int32_t payServiceId, std::string_view appId = {});
  // Returns one response for each transaction in the backend's answer. If the request fails, returns a single
  // response that has only an `error`. If the answer is empty, the task is rejected.
  static IBrambleTask<std::vector<PaymentUpdateResponse>> RegisterUpdateRequest(Ref<IHttpManager> http,
                                                                                ApiRequest request,
                                                                                CancellationToken token = {});
};

}  // namespace social_sdk
