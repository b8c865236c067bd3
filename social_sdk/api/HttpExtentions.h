#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/ApiRequest.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

// Neither, when the answer was empty.
template <class T>
struct ParseResponseResult {
  std::optional<ApiError> error;
  std::optional<T> data;
};

// How the SDK talks to its backend.
struct HttpExtentions {
  static std::string BuildHost(bool isDev, std::string_view sandbox);
  // A POST that is marked private, so that no log shows its query or either body.
  static http::HttpRequest ToHttpRequest(const ApiRequest& request);

  // Whatever the backend or the network has against it is the response's error. The task rejects only when
  // the request can't be built, or is cancelled.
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

  // Of what follows the first `querySeparator`, if there is one. A key that comes twice raises an
  // ArgumentError.
  static QueryPairs ParseQueryString(std::string_view text, bool shouldDecode, char querySeparator = '?',
                                     char paramsSeparator = '&');
  static std::string ToQueryString(const QueryPairs& pairs, bool uriEscape);
  // Of the members that are single values and not empty; booleans are 1 and 0.
  static std::string ToQueryString(const Json& object, bool uriEscape);

  // 0 when there is none.
  static int GetRandomUnusedPort();
};

}  // namespace social_sdk
