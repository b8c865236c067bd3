#include "engine/net/WebRequest.h"

#include "engine/net/HostMap.h"
#include "engine/net/HttpWorker.h"
#include "engine/net/WebAddress.h"
#include "libs/base/Errors.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

// Makes the exchange use the servers of TheHostMap, for this host and for others after a redirection.
void Route(WebAddress address, HttpExchange& exchange) {
  const HostMap& hosts = TheHostMap();
  if (hosts.Find(address.host)) {
    address.scheme = "http";
    address.port = 80;
    std::string others;
    for (const auto& [host, server] : hosts.servers()) {
      if (host == "*")
        others = "::" + server;
      else
        exchange.servers.push_back(host + "::" + server);
    }
    if (!others.empty()) exchange.servers.push_back(others);
  }
  exchange.uri = address.ToText();
}

}  // namespace

WebRequest::WebRequest(std::string uri, std::string method)
    : _uri(std::move(uri)), _exchange(std::make_shared<HttpExchange>()) {
  WebAddress address = WebAddress::Parse(_uri);
  if (address.scheme != "http" && address.scheme != "https")
    throw ArgumentError("Not an http address: " + address.scheme, "uri");
  _exchange->method = std::move(method);
  _exchange->onDone = [request = Ref(this)] {
    if (request) request->Finish();
  };
}

WebRequest::~WebRequest() {
  if (_sent && !isDone()) ResettableSingleton<HttpWorker>().Cancel(*_exchange);
}

void WebRequest::SetHeader(std::string name, std::string value) {
  if ((name + value).find_first_of("\r\n") != std::string::npos)
    throw ArgumentError("A header is one line: " + name, "value");
  _exchange->headers.Set(std::move(name), std::move(value));
}

void WebRequest::SetBody(std::string bytes, std::string contentType) {
  _exchange->body = std::move(bytes);
  _exchange->contentType = std::move(contentType);
}

void WebRequest::SetTimeout(int seconds) { _exchange->timeout = std::max(seconds, 1); }
void WebRequest::SetSizeLimit(size_t bytes) { _exchange->sizeLimit = bytes; }
void WebRequest::SaveTo(std::string path) { _exchange->savePath = std::move(path); }

void WebRequest::Send() {
  if (std::exchange(_sent, true)) throw InvalidOperationError("The request was sent already");
  Route(WebAddress::Parse(_uri), *_exchange);
  ResettableSingleton<HttpWorker>().Start(_exchange);
}

void WebRequest::SendAfter(const WebRequest& previous) {
  _exchange->previous = previous._exchange;
  Send();
}

void WebRequest::Abort() {
  if (_sent && !isDone()) ResettableSingleton<HttpWorker>().Cancel(*_exchange);
}

void WebRequest::Finish() {
  if (_exchange->cancelled)
    _answer = {.error = "Request aborted", .failure = WebFailure::line};
  else
    _answer = std::move(_exchange->answer);
  Complete();
}

float WebRequest::progress() const { return isDone() ? 1 : _exchange->progress.load(); }
const std::string& WebRequest::method() const { return _exchange->method; }

std::string WebRequest::header(std::string_view name) const {
  for (const auto& [known, value] : headers())
    if (EqualsIgnoreCase(known, name)) return value;
  return {};
}

}  // namespace engine
