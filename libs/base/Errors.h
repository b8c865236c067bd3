#pragma once

#include <concepts>
#include <exception>
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Namespaces.h"

namespace base {

class Error;

// The name of the function at a place in the source, without its class.
std::string_view FunctionName(const std::source_location& place);
// "core/Start.cpp:41 in Connect"
std::string Describe(const std::source_location& place);

// Keeps a thrown error, which can be raised again as the same object. Two ErrorPtrs are equal if they hold
// the same object.
class ErrorPtr {
 public:
  ErrorPtr() = default;
  // Lets `task.Reject(TimeoutError("…"))` be written without a conversion.
  template <std::derived_from<Error> E>
  ErrorPtr(E error) : ErrorPtr(std::make_exception_ptr(std::move(error))) {}

  // The error that is being handled; only inside a catch block. Other libraries' errors become an Error.
  static ErrorPtr Current();

  explicit operator bool() const { return _error != nullptr; }
  const Error& operator*() const { return *_error; }
  const Error* operator->() const { return _error; }
  const Error* get() const { return _error; }
  bool operator==(const ErrorPtr& other) const { return _error == other._error; }

  // The error as an E, or null if it is of another kind.
  template <class E>
  const E* As() const {
    return dynamic_cast<const E*>(_error);
  }

  [[noreturn]] void Throw() const;

 private:
  explicit ErrorPtr(std::exception_ptr thrown);

  std::exception_ptr _thrown;
  const Error* _error = nullptr;  // inside `_thrown`
};

// The base of every error that this program raises itself. An error records the place where it was made.
class Error : public std::exception {
 public:
  explicit Error(std::string message, ErrorPtr inner = {},
                 std::source_location place = std::source_location::current());

  const std::string& message() const { return _message; }
  const ErrorPtr& inner() const { return _inner; }
  // "TimeoutError"
  std::string typeName() const;
  // "core/Start.cpp:41 in Connect"
  std::string place() const { return base::Describe(_place); }
  // Type, message and place of this error, and then of its inner errors, one per line.
  std::string Describe() const;

  const char* what() const noexcept override { return _message.c_str(); }

 private:
  std::string _message;
  ErrorPtr _inner;
  std::source_location _place;
};

// An argument is wrong; `parameter` names it.
class ArgumentError : public Error {
 public:
  ArgumentError(std::string message, std::string parameter,
                std::source_location place = std::source_location::current())
      : Error(std::move(message), {}, place), _parameter(std::move(parameter)) {}
  const std::string& parameter() const { return _parameter; }

 private:
  std::string _parameter;
};

class ArgumentMissingError : public ArgumentError {
 public:
  explicit ArgumentMissingError(std::string parameter,
                                std::source_location place = std::source_location::current())
      : ArgumentError("Missing argument: " + parameter, parameter, place) {}
};

class OutOfRangeError : public ArgumentError {
 public:
  explicit OutOfRangeError(std::string parameter,
                           std::source_location place = std::source_location::current())
      : ArgumentError("Argument out of range: " + parameter, parameter, place) {}
  using ArgumentError::ArgumentError;
};

#define BASE_ERROR_KIND(Name, Base)                                             \
  class Name : public Base {                                                    \
   public:                                                                      \
    explicit Name(std::string message, ErrorPtr inner = {},                     \
                  std::source_location place = std::source_location::current()) \
        : Base(std::move(message), std::move(inner), place) {}                  \
  };

BASE_ERROR_KIND(InvalidOperationError, Error)  // the object's state does not allow the call
BASE_ERROR_KIND(DisposedError, InvalidOperationError)
BASE_ERROR_KIND(KeyNotFoundError, Error)
BASE_ERROR_KIND(NotSupportedError, Error)
BASE_ERROR_KIND(NotImplementedError, Error)
BASE_ERROR_KIND(InvalidCastError, Error)
BASE_ERROR_KIND(NullReferenceError, Error)  // something was used that doesn't exist, or no longer does
BASE_ERROR_KIND(FormatError, Error)         // a text does not have the expected form
BASE_ERROR_KIND(OverflowError, Error)       // a number does not fit its type
BASE_ERROR_KIND(TimeoutError, Error)
BASE_ERROR_KIND(IoError, Error)
BASE_ERROR_KIND(CancellationError, Error)  // the base of every cancellation
#undef BASE_ERROR_KIND

class TaskCancelledError : public CancellationError {
 public:
  explicit TaskCancelledError(std::source_location place = std::source_location::current())
      : CancellationError("A task was canceled.", {}, place) {}
};

class AggregateError : public Error {
 public:
  AggregateError(std::string message, std::vector<ErrorPtr> errors,
                 std::source_location place = std::source_location::current());
  const std::vector<ErrorPtr>& errors() const { return _errors; }

 private:
  std::vector<ErrorPtr> _errors;
};

}  // namespace base
