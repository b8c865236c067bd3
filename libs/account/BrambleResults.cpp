/*
 * Turns results into text; a merge adds its next step on success only, as in "Result:Success;
 * SuccessInstructions:Reauthorize".
 */
#include "libs/account/BrambleResults.h"

#include "libs/base/Text.h"

namespace account {

std::string BrambleAuthorizeResult::ToString() const {
  return Success ? "Result:Success" : Format("Result:Failed Reason: {0} ({1})", ErrorType, ErrorMessage);
}

std::string BrambleMergeResult::ToString() const {
  std::string text = BrambleAuthorizeResult::ToString();
  return Success ? text + "; SuccessInstructions:" + NameOf(SuccessInstructions) : text;
}

}  // namespace account
