#include "core/web/AsyncHttpRequest.h"

#include "libs/http/HttpUtils.h"

namespace core {

std::shared_ptr<AsyncHttpRequest> AsyncHttpRequest::makeRequest(
    std::string url, const http::Pairs& fields, bool isGetMethod,
    std::function<void(const AsyncHttpRequest& request)> callback) {
  auto request = std::make_shared<AsyncHttpRequest>();
  request->url = std::move(url);
  request->callback = std::move(callback);
  std::string text = http::HttpUtils::ToQueryString(fields, true);
  if (!isGetMethod) {
    request->method = Method::POST;
    request->body = std::move(text);
  } else if (!text.empty()) {
    request->url += "?" + text;
  }
  return request;
}

}  // namespace core
