#include "core/filesync/BulkDownloadTaskDownloader.h"

#include "core/web/AsyncHttpRequest.h"
#include "core/web/IAsyncHttpClient.h"

namespace core {
namespace {

// Whether this is the list of files: the login page of a public network also has status 200.
bool ValidateRevisionsContent(const std::string& body) { return body.find("dict") != std::string::npos; }

}  // namespace

IBrambleTask<> BulkDownloadTaskDownloader::downloadBrambleTaskAsync(std::string remoteTaskUrl) {
  HttpRequestResult answer =
      co_await _httpClient.sendAsyncAwaitable(AsyncHttpRequest::makeRequest(remoteTaskUrl));
  if (answer.code == 200 && ValidateRevisionsContent(answer.body))
    _versionsResult = BulkDownloaderTaskParser::deserialize(answer.body);
}

}  // namespace core
