#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/AsyncOperation.h"
#include "engine/net/WebFailure.h"
#include "libs/base/OrderedMap.h"

namespace engine {

struct HttpExchange;

struct WebAnswer {
  int status = 0;     // 0 if no complete answer has arrived
  std::string error;  // empty if a whole answer has arrived, even one with a status such as 404
  WebFailure failure = WebFailure::none;
  std::string body;
  OrderedMap<std::string, std::string> headers;  // values of the same name are joined by ", "
};

// One exchange with a web server. Certificates and host names are checked. Redirects are followed, but never
// from https to http. A failed exchange raises no error: the request completes with status 0, and `error()`
// says why.
//
//   auto request = std::make_unique<WebRequest>("https://host/list.txt");
//   request->onCompleted.Add(this, &Sync::OnList);
//   request->Send();
//
// Use requests only on the main thread. Destroying a request ends its exchange without a callback.
class WebRequest : public AsyncOperation {
 public:
  // A text that is no http or https address raises an ArgumentError.
  explicit WebRequest(std::string uri, std::string method = "GET");
  ~WebRequest() override;

  // Call the following functions before Send.
  void SetHeader(std::string name, std::string value);  // replaces an earlier value of the same name
  void SetBody(std::string bytes, std::string contentType);
  // Limits the duration of the whole exchange; the shortest limit is 1 second. By default there is no limit.
  // But an exchange always fails when no data has come for half a minute.
  void SetTimeout(int seconds);
  // A longer answer makes the request fail. By default the limit is 128 MB.
  void SetSizeLimit(size_t bytes);
  // Saves the answer's body in this file instead of memory. The file is written or replaced only if the
  // status is 200 and the whole body has arrived. Missing folders are made. If hardly any data comes for 15
  // seconds, the request fails with WebFailure::silence.
  void SaveTo(std::string path);

  // Sends the request. Each request can be sent only once.
  void Send();
  // Sends the request as soon as `previous` has succeeded or failed. `previous` must have been sent already.
  // This way a series of requests doesn't wait for a new frame before each request.
  void SendAfter(const WebRequest& previous);
  // Ends the exchange. The request completes in a later frame, with status 0.
  void Abort();

  const std::string& uri() const { return _uri; }
  const std::string& method() const;

  float progress() const override;

  // The answer; empty until the request is complete.
  int status() const { return _answer.status; }
  const std::string& error() const { return _answer.error; }
  WebFailure failure() const { return _answer.failure; }
  const std::string& body() const { return _answer.body; }
  const OrderedMap<std::string, std::string>& headers() const { return _answer.headers; }
  // The value of the answer's header, or an empty text. The name's case doesn't matter.
  std::string header(std::string_view name) const;

 private:
  void Finish();

  std::string _uri;
  std::shared_ptr<HttpExchange> _exchange;  // shared with the thread that does the work
  WebAnswer _answer;
  bool _sent = false;
};

}  // namespace engine
