#pragma once

#include <string>

#include "social_sdk/common/Tools.h"

namespace social_sdk {

// Describes the error for a log. `message` is put before the description.
std::string ExceptionText(const ErrorPtr& error, std::string_view message = {});

// How an operation of the SDK ended. Expected failures are reported here, and don't reject the task.
template <class T = Json>
struct Result {
  bool success = false;
  bool cancelled = false;
  std::string errorMessage;
  int32_t errorCode = 0;
  T data{};
  Json errorData;  // a list of details, or null

  static Result SuccessResult(T data = {}) { return {.success = true, .data = std::move(data)}; }
  static Result ErrorResult(std::string errorMessage, int32_t errorCode = 0, Json data = {},
                            T responseData = {}) {
    return {.errorMessage = std::move(errorMessage),
            .errorCode = errorCode,
            .data = std::move(responseData),
            .errorData = std::move(data)};
  }
  static Result ExceptionResult(const ErrorPtr& error, std::string_view message = {}) {
    return ErrorResult(ExceptionText(error, message));
  }
  static Result CanceledResult() { return {.cancelled = true}; }
  // Copies the result and converts its data to a T. Leaves out `cancelled` and `errorData`.
  static Result FromResult(const Result<Json>& result) {
    try {
      return {.success = result.success,
              .errorMessage = result.errorMessage,
              .errorCode = result.errorCode,
              .data = Tools::JSONDeserialize<T>(result.data)};
    } catch (const JsonError&) {
      return ExceptionResult(ErrorPtr::Current(), "Unable to cast result data");
    }
  }

  // For logs: leaves out the data.
  std::string ToString() const {
    return success ? "Result:Success" : "Result:Failed Reason: " + errorMessage;
  }
};

// The error with which the backend refuses a request.
struct ApiError {
  int32_t code = 0;
  std::string message;
  Json data;
  std::string debugId;
  FIELDS(code, As("msg", message), data, As("debug_id", debugId))

  static ApiError FromMessage(std::string message) { return {.message = std::move(message)}; }
  static ApiError FromException(const ErrorPtr& error, std::string_view message = {}) {
    return FromMessage(ExceptionText(error, message));
  }
  // For logs: without secrets.
  std::string ToString() const;
};

// Any answer of the backend may contain an error.
struct ApiResponseBase {
  std::optional<ApiError> error;
  FIELDS(error)
};

}  // namespace social_sdk
