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
  // If the download fails, the task still succeeds, and versionsResult stays. A malformed list rejects the
  // task.
  virtual IBrambleTask<> downloadBrambleTaskAsync(std::string remoteTaskUrl) = 0;
  // The last list that was downloaded, or none.
  virtual const std::optional<std::vector<BulkDownloaderTask>>& versionsResult() const = 0;
};

}  // namespace core
