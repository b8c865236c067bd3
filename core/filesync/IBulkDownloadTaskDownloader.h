#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/filesync/BulkDownloaderTask.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// Fetches the file host's list of files.
class IBulkDownloadTaskDownloader {
 public:
  virtual ~IBulkDownloadTaskDownloader() = default;
  // Succeeds even when no list came; a list that can't be read rejects the task.
  virtual IBrambleTask<> downloadBrambleTaskAsync(std::string remoteTaskUrl) = 0;
  // The list that came last, or none.
  virtual const std::optional<std::vector<BulkDownloaderTask>>& versionsResult() const = 0;
};

}  // namespace core
