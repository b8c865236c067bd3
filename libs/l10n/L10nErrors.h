#pragma once

#include "libs/base/Errors.h"
#include "libs/l10n/cultures/Culture.h"

namespace l10n {

// A template is not well-formed.
struct ParseException : Error {
  using Error::Error;
};

// This library doesn't raise this error: it is meant for code that loads dictionaries.
struct LocaleLoadException : Error {
  using Error::Error;
};

struct ArgumentValueNotFoundException : Error {
  explicit ArgumentValueNotFoundException(std::string_view argumentName);
};

struct LocaleFailedToChangeException : Error {
  LocaleFailedToChangeException() : Error("Change locale failed") {}
  explicit LocaleFailedToChangeException(Culture locale);  // reports that the locale has no texts
};

struct TranslatedEntryNotFoundException : Error {
  // An empty `dictionaryName` means that all dictionaries were searched.
  TranslatedEntryNotFoundException(std::string_view key, std::string_view dictionaryName, Culture locale);
};

// Decides what an IL10nManager does after an error, for example if a text is missing.
class IExceptionsThrower {
 public:
  virtual ~IExceptionsThrower() = default;
  // Raises the error, or returns to let the program go on. Only LocalesContext::ChangeLocale uses the result:
  // if it is true, the active locale is changed in spite of the error, otherwise not.
  virtual bool ThrowException(const ErrorPtr& exception) = 0;
};

// Raises every error. If `SilenceExceptions` is set, logs the error instead and returns false.
class ErrorResolver final : public IExceptionsThrower {
 public:
  bool ThrowException(const ErrorPtr& exception) override;

  bool SilenceExceptions = false;
};

}  // namespace l10n
