#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "libs/base/Enums.h"
#include "libs/http/Uri.h"

namespace core {

// A web request and its result.
struct AsyncHttpRequest {
  MEMBER_ENUM(Method, int32_t, GET = 0, POST)

  Method method = Method::GET;
  std::string url;
  std::string body;  // the fields of a POST

  int32_t resultStatusCode = 0;  // 0 if there was no answer
  std::string resultBody;
  // Called once, when the request has ended.
  std::function<void(const AsyncHttpRequest& request)> callback;

  // Adds the fields to the address of a GET, or to the body of a POST.
  static std::shared_ptr<AsyncHttpRequest> makeRequest(
      std::string url, const http::Pairs& fields = {}, bool isGetMethod = true,
      std::function<void(const AsyncHttpRequest& request)> callback = {});
};

}  // namespace core
