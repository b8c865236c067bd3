#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/AsyncOperation.h"
#include "libs/base/OrderedMap.h"

namespace engine {

// One exchange with a web server. Certificates and host names are checked, redirects followed. A failure
// never raises an error: the request completes with status 0 and says why.
//
//   auto request = std::make_unique<WebRequest>("https://host/list.txt");
//   request->onCompleted.Add(this, &Sync::OnList);
//   request->Send();
//
// For the main thread alone. Destroying the request ends the exchange, and nobody is told.
class WebRequest : public AsyncOperation {
 public:
  explicit WebRequest(std::string uri, std::string method = "GET");
  ~WebRequest() override;

  // What is sent; complete before Send.
  void SetHeader(std::string name, std::string value);  // one value for each name
  void SetBody(std::string bytes, std::string contentType);
  // The longest the whole exchange may take, at least 1. Without it, only a minute of silence ends a request.
  void SetTimeout(int seconds);
  // The body goes to this file instead of memory, however long it is. The file appears, or is replaced, only
  // when the status is 200 and everything has arrived; missing folders are made.
  void SaveTo(std::string path);

  // Each request is sent once.
  void Send();
  // The request completes in a later frame, with status 0.
  void Abort();

  const std::string& uri() const;
  const std::string& method() const;

  // The result, from its completion on.
  int status() const;                // 0 when no answer arrived, or not all of it
  const std::string& error() const;  // empty when the exchange itself went well, whatever the status
  const std::string& body() const;
  // Names as the server writes them; values of the same name are joined by ", ".
  const OrderedMap<std::string, std::string>& headers() const;
  // The header's value, case ignored; empty when there is none.
  std::string header(std::string_view name) const;

 private:
  struct Exchange;
  std::shared_ptr<Exchange> _exchange;  // shared with the thread that does the work
};

}  // namespace engine
