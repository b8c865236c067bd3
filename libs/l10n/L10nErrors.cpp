/*
 * Words the messages of the localization errors and decides, in ErrorResolver, whether a reported
 * error is raised or only logged.
 */
#include "libs/l10n/L10nErrors.h"

#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"

namespace l10n {

ArgumentValueNotFoundException::ArgumentValueNotFoundException(std::string_view argumentName)
    : Error(Format("Value not found for argument \"{0}\"", argumentName)) {}

LocaleFailedToChangeException::LocaleFailedToChangeException(Culture locale)
    : Error(Format("Change locale failed, because for locale {0} no any available texts", locale)) {}

TranslatedEntryNotFoundException::TranslatedEntryNotFoundException(std::string_view key,
                                                                   std::string_view dictionaryName,
                                                                   Culture locale)
    : Error(dictionaryName.empty() ? Format("Key not found: key: {0}, locale:{1}", key, locale)
                                   : Format("Key not found: key: {0}, dictionary: {1}, locale: {2}", key,
                                            dictionaryName, locale)) {}

bool ErrorResolver::ThrowException(const ErrorPtr& exception) {
  if (!SilenceExceptions) exception.Throw();
  // The error is thrown inside CatchAndLog, which logs it and gives false.
  // LocalesContext::ChangeLocale takes false as a reason to stop, so a silenced error leaves the
  // active locale as it was; the text lookups ignore the result and go on with a fallback.
  return CatchAndLog("a request for a text", [&] { exception.Throw(); });
}

}  // namespace l10n
