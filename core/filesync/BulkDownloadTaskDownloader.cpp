#include "core/filesync/BulkDownloadTaskDownloader.h"

#include "core/web/AsyncHttpRequest.h"
#include "core/web/IAsyncHttpClient.h"

namespace core {
namespace {

// Whether the answer is really the list of files. In a public network it may be a login page instead, which
// also has status 200.
bool ValidateRevisionsContent(const std::string& body) { return body.find("dict") != std::string::npos; }

}  // namespace

IBrambleTask<> BulkDownloadTaskDownloader::downloadBrambleTaskAsync(std::string remoteTaskUrl) {
  HttpRequestResult answer =
      co_await _httpClient.sendAsyncAwaitable(AsyncHttpRequest::makeRequest(remoteTaskUrl));
  if (answer.code == 200 && ValidateRevisionsContent(answer.body))
    _versionsResult = BulkDownloaderTaskParser::deserialize(answer.body);
}

}  // namespace core
