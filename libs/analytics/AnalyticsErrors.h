#pragma once

#include "libs/base/Errors.h"

namespace analytics {

// The base of all errors about events.
class AnalyticsException : public Error {
 public:
  using Error::Error;
};

// An event has refused a parameter, and has stored nothing of it.
class AnalyticsProjectNameValidationException : public AnalyticsException {
 public:
  using AnalyticsException::AnalyticsException;
};
class AnalyticsWrongUseReservedParameterNameException : public AnalyticsException {
 public:
  using AnalyticsException::AnalyticsException;
};
class AnalyticsWrongUseSpecialParameterNameException : public AnalyticsException {
 public:
  using AnalyticsException::AnalyticsException;
};
class AnalyticsEventValidationException : public AnalyticsException {
 public:
  using AnalyticsException::AnalyticsException;
};
class AnalyticsEventParameterAlreadyExistsException : public AnalyticsException {
 public:
  using AnalyticsException::AnalyticsException;
};

// Events could not be sent.
class AnalyticsFailedToSendEventException : public AnalyticsException {
 public:
  using AnalyticsException::AnalyticsException;
};
class UnexpectedServerResponseException : public AnalyticsException {
 public:
  using AnalyticsException::AnalyticsException;
};

}  // namespace analytics
