#include "core/web/AsyncHttpClient.h"

#include "core/loop/PromiseHomeThread.h"
#include "core/web/AsyncHttpRequest.h"
#include "engine/net/WebRequest.h"
#include "libs/base/Clock.h"

namespace core {
namespace {

constexpr double Timeout = 15;
constexpr size_t MaxAnswerSize = 4 << 20;

}  // namespace

Routine AsyncHttpClient::sendAsync(std::shared_ptr<AsyncHttpRequest> request) {
  auto exchange = std::make_unique<engine::WebRequest>(request->url, NameOf(request->method));
  if (request->method == AsyncHttpRequest::Method::POST)
    exchange->SetBody(request->body, "application/x-www-form-urlencoded");
  exchange->SetHeader("Cache-Control", "max-age=0, no-cache, no-store");
  exchange->SetHeader("Pragma", "no-cache");
  exchange->SetSizeLimit(MaxAnswerSize);
  exchange->Send();

  double deadline = TheClock().realTime() + Timeout;
  while (!exchange->isDone() && TheClock().realTime() < deadline) co_yield NextFrame;
  request->resultStatusCode = exchange->isDone() ? exchange->status() : 0;
  request->resultBody = exchange->isDone() ? exchange->body() : "The request has timed out";
  exchange.reset();
  if (request->callback) request->callback(*request);
}

IBrambleTask<HttpRequestResult> AsyncHttpClient::sendAsyncAwaitable(
    std::shared_ptr<AsyncHttpRequest> request) {
  co_await PromiseHomeThread(sendAsync(request)).startTask();
  co_return HttpRequestResult{request, request->resultStatusCode, request->resultBody};
}

}  // namespace core
