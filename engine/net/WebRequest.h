#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/AsyncOperation.h"
#include "engine/net/WebFailure.h"
#include "libs/base/OrderedMap.h"

namespace engine {

struct HttpExchange;

// What came back from a web server.
struct WebAnswer {
  int status = 0;     // 0 when no answer arrived, or not all of it
  std::string error;  // empty when the exchange itself went well, whatever the status
  WebFailure failure = WebFailure::none;
  std::string body;
  OrderedMap<std::string, std::string> headers;  // values of the same name are joined by ", "
};

// One exchange with a web server. Certificates and host names are checked. Redirects are followed, but never
// from https to http. A failure never raises an error: the request completes with status 0 and says why.
//
//   auto request = std::make_unique<WebRequest>("https://host/list.txt");
//   request->onCompleted.Add(this, &Sync::OnList);
//   request->Send();
//
// Use it only on the main thread. Destroying the request ends the exchange without a callback.
class WebRequest : public AsyncOperation {
 public:
  // A text that is no http or https address raises an ArgumentError.
  explicit WebRequest(std::string uri, std::string method = "GET");
  ~WebRequest() override;

  // The content of the request. Complete it before Send.
  void SetHeader(std::string name, std::string value);  // one value for each name
  void SetBody(std::string bytes, std::string contentType);
  // Limits the duration of the whole exchange; the shortest limit is 1 second. Without a limit it may take
  // any time, as long as it is never silent for half a minute.
  void SetTimeout(int seconds);
  // A longer answer is a failure. By default the limit is 128 MB.
  void SetSizeLimit(size_t bytes);
  // The body goes to this file instead of memory. The file appears, or is replaced, only when the status is
  // 200 and everything has arrived; missing folders are made. Such a download fails with `silence` when
  // hardly anything has come for 15 seconds.
  void SaveTo(std::string path);

  // Sends the request, which can be done only once.
  void Send();
  // Sends the request as soon as `previous`, which was sent already, has succeeded or failed. With this, a
  // series of requests runs without waiting for a new frame before each.
  void SendAfter(const WebRequest& previous);
  // Ends the exchange. The request completes in a later frame, with status 0.
  void Abort();

  const std::string& uri() const { return _uri; }
  const std::string& method() const;

  float progress() const override;

  // The result, from its completion on.
  int status() const { return _answer.status; }
  const std::string& error() const { return _answer.error; }
  WebFailure failure() const { return _answer.failure; }
  const std::string& body() const { return _answer.body; }
  const OrderedMap<std::string, std::string>& headers() const { return _answer.headers; }
  // The header's value, case ignored; empty when there is none.
  std::string header(std::string_view name) const;

 private:
  void Finish();

  std::string _uri;
  std::shared_ptr<HttpExchange> _exchange;  // shared with the thread that does the work
  WebAnswer _answer;
  bool _sent = false;
};

}  // namespace engine
