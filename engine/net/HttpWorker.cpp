#include "engine/net/HttpWorker.h"

#include <curl/curl.h>

#include <mutex>
#include <optional>
#include <thread>

#include "engine/device/FileReplacement.h"
#include "engine/net/CurlHandle.h"
#include "libs/base/Errors.h"
#include "libs/base/MainThread.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

constexpr long SilentSeconds = 30, Redirects = 32;
// Some mobile networks drop a connection that was idle for half a minute, without informing either side. Data
// that is sent over it is lost. So connections are only reused if they were idle for less than this time.
constexpr long MaxQuietTime = 25;  // seconds
// A download to a file is aborted when it stays below this speed for SlowSeconds.
constexpr long MinBytesPerSecond = 500, SlowSeconds = 15;

// An exchange in progress. It is used only on the worker thread.
class Transfer {
 public:
  Transfer(std::shared_ptr<HttpExchange> exchange, CURLSH* sessions) : _exchange(std::move(exchange)) {
    Set(CURLOPT_SHARE, sessions);
    SetServers();
    SetMethod();
    SetHeaders();
    bool isFile = !_exchange->savePath.empty();
    Set(CURLOPT_LOW_SPEED_LIMIT, isFile ? MinBytesPerSecond : 1);
    Set(CURLOPT_LOW_SPEED_TIME, isFile ? SlowSeconds : SilentSeconds);
    Set(CURLOPT_ACCEPT_ENCODING, "");  // accepts every compression that curl can unpack
    Set(CURLOPT_TIMEOUT, long(_exchange->timeout));
    Set(CURLOPT_MAXAGE_CONN, MaxQuietTime);
    Set(CURLOPT_FOLLOWLOCATION, 1L);
    Set(CURLOPT_MAXREDIRS, Redirects);
    Set(CURLOPT_PROTOCOLS_STR, "http,https");
    // A request to an https address is never redirected to http.
    Set(CURLOPT_REDIR_PROTOCOLS_STR, _exchange->uri.starts_with("https:") ? "https" : "http,https");
    Set(CURLOPT_PRIVATE, this);
    Set(CURLOPT_HEADERFUNCTION, OnHeader);
    Set(CURLOPT_HEADERDATA, this);
    Set(CURLOPT_WRITEFUNCTION, OnBody);
    Set(CURLOPT_WRITEDATA, this);
    Set(CURLOPT_NOPROGRESS, 0L);
    Set(CURLOPT_XFERINFOFUNCTION, OnProgress);
    Set(CURLOPT_XFERINFODATA, this);
  }
  ~Transfer() {
    curl_easy_cleanup(_curl);
    curl_slist_free_all(_headers);
    curl_slist_free_all(_servers);
  }
  Transfer(const Transfer&) = delete;
  Transfer& operator=(const Transfer&) = delete;

  CURL* curl() const { return _curl; }
  bool cancelled() const { return _exchange->cancelled; }

  // Sets the exchange's answer and passes it to the main thread.
  void Finish(CURLcode code) {
    WebAnswer& answer = _exchange->answer;
    if (code == CURLE_OK) SaveFile();
    if (_diskError)
      answer = {.error = _diskError->message(), .failure = WebFailure::disk};
    else if (code != CURLE_OK)
      answer = {.error = _error[0] ? _error : curl_easy_strerror(code),
                .failure = code == CURLE_OPERATION_TIMEDOUT ? WebFailure::silence : WebFailure::line};
    else
      answer.status = status();
    _exchange->ended = true;
    MainThread::Post([exchange = _exchange] { exchange->onDone(); });
  }

 private:
  template <class Value>
  void Set(CURLoption option, Value value) {
    curl_easy_setopt(_curl, option, value);
  }

  int status() const {
    long status = 0;
    curl_easy_getinfo(_curl, CURLINFO_RESPONSE_CODE, &status);
    return int(status);
  }

  void SetServers() {
    for (const std::string& server : _exchange->servers)
      _servers = curl_slist_append(_servers, server.c_str());
    if (_servers) {
      Set(CURLOPT_CONNECT_TO, _servers);
      Set(CURLOPT_PROXY, "");
    }
  }

  void SetMethod() {
    const HttpExchange& exchange = *_exchange;
    if (exchange.method == "HEAD") {
      Set(CURLOPT_NOBODY, 1L);
      return;
    }
    bool post = exchange.method == "POST";
    if (post || !exchange.body.empty()) {
      Set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(exchange.body.size()));
      Set(CURLOPT_POSTFIELDS, exchange.body.c_str());
    }
    if (!post) Set(CURLOPT_CUSTOMREQUEST, exchange.method.c_str());
  }

  void SetHeaders() {
    // A header without a value keeps curl from adding its default. The default "Expect" would delay longer
    // bodies until the server agrees. The default "Content-Type" would declare every body to be a form.
    AddHeader("Expect:");
    AddHeader("Content-Type:" + (_exchange->contentType.empty() ? "" : " " + _exchange->contentType));
    for (const auto& [name, value] : _exchange->headers)
      AddHeader(value.empty() ? name + ";" : name + ": " + value);
    Set(CURLOPT_HTTPHEADER, _headers);
  }
  void AddHeader(const std::string& line) { _headers = curl_slist_append(_headers, line.c_str()); }

  static size_t OnHeader(char* data, size_t, size_t size, void* self) {
    static_cast<Transfer*>(self)->TakeHeader({data, size});
    return size;
  }
  void TakeHeader(std::string_view line) {
    auto& headers = _exchange->answer.headers;
    if (line.starts_with("HTTP/")) headers.Clear();  // a new answer begins, for example after a redirect
    size_t colon = line.find(':');
    if (colon == std::string_view::npos) return;
    std::string_view value = Trim(line.substr(colon + 1));
    std::string_view name = Trim(line.substr(0, colon));
    for (auto& [known, values] : headers) {
      if (!EqualsIgnoreCase(known, name)) continue;
      values.append(", ").append(value);
      return;
    }
    headers.Set(std::string(name), std::string(value));
  }

  static size_t OnBody(char* data, size_t, size_t size, void* self) {
    return static_cast<Transfer*>(self)->TakeBody({data, size}) ? size : 0;
  }
  bool TakeBody(std::string_view bytes) {
    _received += bytes.size();
    if (_received > _exchange->sizeLimit) return false;
    if (_exchange->savePath.empty())
      _exchange->answer.body += bytes;
    else if (status() == 200)
      OnDisk([&] { OpenedFile().Write(bytes); });
    return !_diskError;
  }

  void SaveFile() {
    if (_exchange->savePath.empty() || status() != 200) return;
    OnDisk([&] { OpenedFile().Finish(false); });
  }
  FileReplacement& OpenedFile() { return _file ? *_file : _file.emplace(_exchange->savePath); }
  template <class Work>
  void OnDisk(Work work) {
    try {
      work();
    } catch (...) {
      _diskError = ErrorPtr::Current();
    }
  }

  static int OnProgress(void* self, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
    if (total > 0) static_cast<Transfer*>(self)->_exchange->progress = float(now) / float(total);
    return 0;
  }

  std::shared_ptr<HttpExchange> _exchange;
  char _error[CURL_ERROR_SIZE] = {};
  CURL* _curl = NewCurlHandle(_exchange->uri, _error);
  curl_slist* _headers = nullptr;
  curl_slist* _servers = nullptr;
  size_t _received = 0;  // bytes of the body
  std::optional<FileReplacement> _file;
  ErrorPtr _diskError;
};

}  // namespace

struct HttpWorker::Loop {
  CURLM* multi = curl_multi_init();
  CURLSH* sessions = curl_share_init();  // TLS sessions, for shorter handshakes with known servers
  std::mutex lock;
  std::vector<std::shared_ptr<HttpExchange>> waiting;
  std::atomic<bool> ending = false;
  std::atomic<int> underWay = 0;
  std::vector<std::unique_ptr<Transfer>> transfers;  // used only by `thread`
  std::thread thread{[this] { Run(); }};

  ~Loop() {
    ending = true;
    curl_multi_wakeup(multi);
    thread.join();
    curl_multi_cleanup(multi);
    curl_share_cleanup(sessions);
  }

  void Run() {
    curl_share_setopt(sessions, CURLSHOPT_SHARE, CURL_LOCK_DATA_SSL_SESSION);
    // By default curl keeps fewer idle connections open than the game has servers.
    curl_multi_setopt(multi, CURLMOPT_MAXCONNECTS, 20L);
    // More requests to a host wait. Otherwise a host that hangs while hundreds of portraits are wanted could
    // use up all files that the program may open.
    curl_multi_setopt(multi, CURLMOPT_MAX_HOST_CONNECTIONS, 30L);
    while (!ending) {
      StartWaiting();
      EndCancelled();  // first, so that cancelled exchanges send nothing more
      int running = 0;
      curl_multi_perform(multi, &running);
      int left = 0;
      while (CURLMsg* message = curl_multi_info_read(multi, &left)) {
        if (message->msg == CURLMSG_DONE) End(message->easy_handle, message->data.result);
      }
      curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
    }
    for (auto& transfer : transfers) curl_multi_remove_handle(multi, transfer->curl());
    transfers.clear();
  }

  static bool IsDue(const HttpExchange& exchange) { return !exchange.previous || exchange.previous->ended; }

  void StartWaiting() {
    std::vector<std::shared_ptr<HttpExchange>> due;
    {
      std::lock_guard guard(lock);
      for (auto& exchange : std::exchange(waiting, {}))
        (IsDue(*exchange) ? due : waiting).push_back(std::move(exchange));
    }
    for (std::shared_ptr<HttpExchange>& exchange : due) {
      exchange->previous = nullptr;
      transfers.push_back(std::make_unique<Transfer>(std::move(exchange), sessions));
      curl_multi_add_handle(multi, transfers.back()->curl());
    }
  }

  void EndCancelled() {
    for (size_t i = transfers.size(); i-- > 0;) {
      if (transfers[i]->cancelled()) End(transfers[i]->curl(), CURLE_ABORTED_BY_CALLBACK);
    }
  }

  void End(CURL* curl, CURLcode result) {
    auto ended =
        std::find_if(transfers.begin(), transfers.end(), [&](auto& item) { return item->curl() == curl; });
    std::unique_ptr<Transfer> transfer = std::move(*ended);
    transfers.erase(ended);
    curl_multi_remove_handle(multi, curl);
    transfer->Finish(result);
    --underWay;
    curl_multi_wakeup(multi);  // another exchange may be waiting for the end of this one (`previous`)
  }
};

HttpWorker::HttpWorker() : _loop(std::make_unique<Loop>()) {}
HttpWorker::~HttpWorker() = default;

void HttpWorker::Start(std::shared_ptr<HttpExchange> exchange) {
  {
    std::lock_guard guard(_loop->lock);
    _loop->waiting.push_back(std::move(exchange));
    ++_loop->underWay;
  }
  curl_multi_wakeup(_loop->multi);
}

bool HttpWorker::isIdle() const { return _loop->underWay == 0; }

void HttpWorker::Cancel(HttpExchange& exchange) {
  exchange.cancelled = true;
  curl_multi_wakeup(_loop->multi);
}

}  // namespace engine
