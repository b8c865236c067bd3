#pragma once

#include <vector>

#include "libs/http/BrambleCheckDomainAvailability.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

// Replaces the network: keeps each request until the test answers it.
class FakeHttp : public http::IHttpManager {
 public:
  struct Sent {
    http::HttpRequest request;
    tasks::UnsafeCompletionSource<http::HttpResponse> source;

    std::string uri() const { return request.uri.ToText(); }
    std::string body() const { return request.content ? request.content->bytes : ""; }
    void Answer(int32_t status, std::string text = {}) const {
      http::HttpResponse response{status};
      if (!text.empty()) response.content = http::HttpContent{std::move(text), "application/json"};
      response.request = request;
      source.TrySetValue(std::move(response));  // does nothing if the request was cancelled
    }
  };
  std::vector<Sent> sent;

  // Removes and returns the oldest request.
  Sent Take() {
    Sent first = sent.at(0);
    sent.erase(sent.begin());
    return first;
  }

  tasks::IBrambleTask<http::HttpResponse> RegisterRequest(http::HttpRequest request,
                                                          base::CancellationToken token = {}) override {
    sent.push_back({std::move(request), tasks::UnsafeCompletionSource<http::HttpResponse>::Create(token)});
    return sent.back().source.ResultTask();
  }
  void CancelAllRequests() override {
    for (const Sent& one : std::exchange(sent, {})) one.source.CancelTask();
  }
};

// Finds the publisher's domain at once, because requests to the publisher wait until this domain is known.
inline void FindMakers() {
  auto network = std::make_shared<FakeHttp>();
  http::BrambleCheckDomainAvailability::Search(network);
  network->Take().Answer(200, R"({"ok":true})");
}
