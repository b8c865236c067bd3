#pragma once

#include "libs/base/Errors.h"
#include "libs/l10n/cultures/Culture.h"

namespace l10n {

// A template is not well-formed.
struct ParseException : Error {
  using Error::Error;
};

// For code that loads dictionaries; this library doesn't raise it.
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

// Decides what an IL10nManager does after an error, such as a missing text.
class IExceptionsThrower {
 public:
  virtual ~IExceptionsThrower() = default;
  // Raises the error, or returns. Only LocalesContext::ChangeLocale uses the result: true ignores the error.
  virtual bool ThrowException(const ErrorPtr& exception) = 0;
};

// Raises every error. If `SilenceExceptions` is set, logs the error instead and returns false.
class ErrorResolver final : public IExceptionsThrower {
 public:
  bool ThrowException(const ErrorPtr& exception) override;

  bool SilenceExceptions = false;
};

}  // namespace l10n
