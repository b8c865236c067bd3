#pragma once

#include <memory>

#include "libs/account/MergeConflictResolutionVariant.h"
#include "libs/base/Clock.h"
#include "social_sdk/api/Result.h"

namespace account {

ENUM(BrambleAuthorizeError, int32_t, None = 0, LoginProviderCanceled, LoginProviderDisabled,
     LoginProviderFailed, ServerAuthError, LocalAuthError, GDPRRequired, GDPRRemoval, MaintenanceMode,
     LocalMergeSameProviderError)

// Further data that the backend has sent when it refused a login.
struct IBrambleAuthorizeErrorData {
  virtual ~IBrambleAuthorizeErrorData() = default;
};

struct BrambleAuthorizeJsonError : IBrambleAuthorizeErrorData {
  Json Data;
};

// The player has asked the backend to delete his data, which will happen soon.
struct GdprRemoveUserError final : BrambleAuthorizeJsonError {
  int32_t RemoveSecondsLeft = 0;
  int64_t RemoveTime = 0;  // Unix seconds
  FIELDS(RemoveSecondsLeft, As("remove_date", RemoveTime))

  DateTime RemoveDate() const { return DateTime::FromUnix(RemoveTime, TheClock().utcOffset()); }
};

struct BrambleMergeJsonError final : IBrambleAuthorizeErrorData, social_sdk::ApiError {};

struct BrambleAuthorizeResult {
  bool Success = false;
  BrambleAuthorizeError ErrorType = BrambleAuthorizeError::None;  // may be None even if the login failed
  std::string ErrorMessage;
  std::shared_ptr<IBrambleAuthorizeErrorData> ErrorData;
  // True if the login failed without a valid answer: the backend or the provider wasn't reached, or a wrong
  // server answered.
  bool IsUnanswered = false;

  std::string ToString() const;
};

// What is left to do after a merge: to log in with `ReauthorizeData`, or to let the player choose one of the
// `ResolutionVariants`.
ENUM(BrambleMergeSuccessInstructions, int32_t, None = 0, Reauthorize, ResolveConflict)

struct BrambleMergeResult : BrambleAuthorizeResult {
  BrambleMergeResult(BrambleAuthorizeResult result = {}) : BrambleAuthorizeResult(std::move(result)) {}

  Json ReauthorizeData;  // for Authorize; contains secrets
  BrambleMergeSuccessInstructions SuccessInstructions = BrambleMergeSuccessInstructions::None;
  std::vector<MergeConflictResolutionVariant> ResolutionVariants;

  std::string ToString() const;
};

}  // namespace account
