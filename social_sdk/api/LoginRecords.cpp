/*
 * Builds the shared result of a provider's login. The base Result supplies success or failure, and
 * the added flags keep their defaults until the caller sets them.
 */
#include "social_sdk/api/LoginRecords.h"

#include "libs/base/Text.h"

namespace social_sdk {

InitAndLoginResultPtr InitAndLoginResult::SuccessResult(Json data) {
  return std::make_shared<InitAndLoginResult>(Result::SuccessResult(std::move(data)));
}

InitAndLoginResultPtr InitAndLoginResult::ErrorResult(std::string errorMessage, int32_t errorCode) {
  return std::make_shared<InitAndLoginResult>(Result::ErrorResult(std::move(errorMessage), errorCode));
}

std::string InitAndLoginResult::ToString() const {
  // `Paysupport` is the opposite of the field, so it is true by default.
  return Format("{0}; Disabled:{1}; Paysupport:{2}", Result::ToString(), disabled, !paymentNotSupported);
}

}  // namespace social_sdk
