/*
 * Writes errors as text for logs and results. ApiError passes its message and data through
 * WithoutSecrets first.
 */
#include "social_sdk/api/Result.h"

#include "libs/base/Text.h"
#include "libs/logging/WithoutSecrets.h"

namespace social_sdk {

std::string ExceptionText(const ErrorPtr& error, std::string_view message) {
  // With a null error, the message "A" gives "A: ".
  return Format("{0}{1}{2}", message, message.empty() ? "" : ": ", error ? error->Describe() : "");
}

std::string ApiError::ToString() const {
  std::string text = Format("Code: {0}; Message: {1}", code, WithoutSecrets(message));
  return data.isNull() ? text : text + "; Data: " + WithoutSecrets(data.ToText());
}

}  // namespace social_sdk
