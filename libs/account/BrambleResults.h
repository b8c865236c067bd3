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

// The player's data are about to be removed, as he has asked.
struct GdprRemoveUserError final : BrambleAuthorizeJsonError {
  int32_t RemoveSecondsLeft = 0;
  int64_t RemoveTime = 0;  // Unix seconds
  FIELDS(RemoveSecondsLeft, As("remove_date", RemoveTime))

  DateTime RemoveDate() const { return DateTime::FromUnix(RemoveTime, TheClock().utcOffset()); }
};

struct BrambleMergeJsonError final : IBrambleAuthorizeErrorData, social_sdk::ApiError {};

struct BrambleAuthorizeResult {
  bool Success = false;
  BrambleAuthorizeError ErrorType = BrambleAuthorizeError::None;  // can be None after a failure, too
  std::string ErrorMessage;
  std::shared_ptr<IBrambleAuthorizeErrorData> ErrorData;
  // The login failed, but nobody has refused it: the backend or the provider wasn't reached, or another
  // server answered in its place.
  bool IsUnanswered = false;

  std::string ToString() const;
};

// What is left to do after a merge: to log in as the account that was found, or to let the player choose.
ENUM(BrambleMergeSuccessInstructions, int32_t, None = 0, Reauthorize, ResolveConflict)

struct BrambleMergeResult : BrambleAuthorizeResult {
  BrambleMergeResult(BrambleAuthorizeResult result = {}) : BrambleAuthorizeResult(std::move(result)) {}

  Json ReauthorizeData;  // for the next login; contains secrets
  BrambleMergeSuccessInstructions SuccessInstructions = BrambleMergeSuccessInstructions::None;
  std::vector<MergeConflictResolutionVariant> ResolutionVariants;

  std::string ToString() const;
};

}  // namespace account
