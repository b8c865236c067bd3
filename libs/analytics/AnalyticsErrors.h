#pragma once

#include "libs/base/Errors.h"

namespace analytics {

class AnalyticsException : public Error {
 public:
  using Error::Error;
};

// An event raises one of these five if it refuses a parameter, which isn't stored then.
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
