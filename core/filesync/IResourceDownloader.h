#pragma once

#include <string>

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// Downloads files from the file host into the game's storage, one after the other.
class IResourceDownloader {
 public:
  virtual ~IResourceDownloader() = default;
  // When the download fails, the old file stays as it is.
  virtual void addTask(std::string fileNameOnServer, std::string fileNameOnClient) = 0;
  // The same, for callers who wait: true when the file has come.
  virtual IBrambleTask<bool> downloadFileAsync(std::string fileNameOnServer,
                                               std::string fileNameOnClient) = 0;
  // One file has come or failed, told in a later frame, with its name on the server. When two downloads in a
  // row stall, or the disk is full, all waiting files fail too.
  Event<const std::string&> onTaskDone, onTaskFailed;
};

}  // namespace core
