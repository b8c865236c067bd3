/*
 * Declares the download of the file list, whose parsed result is kept for versionsResult after the
 * task ends.
 */
#pragma once

#include "core/filesync/IBulkDownloadTaskDownloader.h"
#include "libs/base/Ref.h"

namespace core {

class IAsyncHttpClient;

class BulkDownloadTaskDownloader final : public IBulkDownloadTaskDownloader, public Tracked {
 public:
  explicit BulkDownloadTaskDownloader(IAsyncHttpClient& httpClient) : _httpClient(httpClient) {}

  IBrambleTask<> downloadBrambleTaskAsync(std::string remoteTaskUrl) override;
  const std::optional<std::vector<BulkDownloaderTask>>& versionsResult() const override {
    return _versionsResult;
  }

 private:
  IAsyncHttpClient& _httpClient;
  // Empty until a list has been parsed; an answer that is rejected later leaves the previous list
  // in place.
  std::optional<std::vector<BulkDownloaderTask>> _versionsResult;
};

}  // namespace core
