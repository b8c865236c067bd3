#pragma once

#include <string>
#include <vector>

#include "core/filesync/BulkDownloaderTask.h"
#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

struct SyncFilesData;

// Downloads those files of a list that are new or have changed.
class IBulkDownload {
 public:
  virtual ~IBulkDownload() = default;
  // Ends when all files have been downloaded or have failed. The task is never rejected.
  virtual IBrambleTask<> DownloadAsync(const std::vector<BulkDownloaderTask>& filesToDownload,
                                       const SyncFilesData& syncFilesData) = 0;
  Event<float> onProgress;  // from 0 to 1

  // All requested files, including those that failed.
  virtual const std::vector<BulkDownloaderTask>& newFilesDownloaded() const = 0;
  // The files that failed, by their paths on the file host.
  virtual const std::vector<std::string>& filesWithError() const = 0;
};

}  // namespace core
