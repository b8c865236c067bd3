#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/filesync/BulkDownloaderTask.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// Downloads the file host's list of files.
class IBulkDownloadTaskDownloader {
 public:
  virtual ~IBulkDownloadTaskDownloader() = default;
  // The task succeeds even if the download fails. It is rejected if the list can't be read.
  virtual IBrambleTask<> downloadBrambleTaskAsync(std::string remoteTaskUrl) = 0;
  // The last list that was downloaded, or none.
  virtual const std::optional<std::vector<BulkDownloaderTask>>& versionsResult() const = 0;
};

}  // namespace core
