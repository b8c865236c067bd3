#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/ApiRequest.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

// What an answer of the backend contains: an error, data, or nothing if the answer was empty.
template <class T>
struct ParseResponseResult {
  std::optional<ApiError> error;
  std::optional<T> data;
};

// Writes the SDK's requests to its backend, and reads the answers.
struct HttpExtentions {
  static std::string BuildHost(bool isDev, std::string_view sandbox);
  // Makes a POST request that is marked as private: logs show neither its query nor the bodies.
  static http::HttpRequest ToHttpRequest(const ApiRequest& request);

  // Sends the request. Errors of the backend and the network are in the response. The task is rejected only
  // if the request can't be built, or is cancelled.
  template <std::derived_from<ApiResponseBase> Response = ApiResponseBase>
  static IBrambleTask<Response> RegisterRequest(Ref<IHttpManager> http, ApiRequest request,
                                                CancellationToken token = {}) {
    auto parsed = ParseHttpMessage<Response>(co_await http->RegisterRequest(ToHttpRequest(request), token));
    Response response = std::move(parsed.data).value_or(Response{});
    if (parsed.error) response.error = std::move(parsed.error);
    co_return response;
  }

  template <class T>
  static ParseResponseResult<T> ParseHttpMessage(const http::HttpResponse& response) {
    if (!response.isSuccess()) return {ApiError{response.statusCode, "Http Error: " + response.reasonPhrase}};
    if (response.text().empty()) return {};
    try {
      return {.data = Tools::JSONDeserialize<T>(response.text())};
    } catch (const JsonError&) {
      return {ApiError::FromException(ErrorPtr::Current(), "Error on deserializing http content")};
    }
  }

  // Parses the text after the first `querySeparator`, or else all. A repeated key raises an ArgumentError.
  static QueryPairs ParseQueryString(std::string_view text, bool shouldDecode, char querySeparator = '?',
                                     char paramsSeparator = '&');
  static std::string ToQueryString(const QueryPairs& pairs, bool uriEscape);
  // Leaves out members that are objects, lists or empty. Booleans become 1 and 0.
  static std::string ToQueryString(const Json& object, bool uriEscape);

  // Returns 0 if no port is free, and always in a browser.
  static int GetRandomUnusedPort();
};

}  // namespace social_sdk
