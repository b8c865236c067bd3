#pragma once

#include <string>

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// Downloads files from the file host into the game's storage, one after another.
class IResourceDownloader {
 public:
  virtual ~IResourceDownloader() = default;
  // If the download fails, an existing file `fileNameOnClient` isn't changed.
  virtual void addTask(std::string fileNameOnServer, std::string fileNameOnClient) = 0;
  // Downloads a file. The task's result is true if the download succeeded.
  virtual IBrambleTask<bool> downloadFileAsync(std::string fileNameOnServer,
                                               std::string fileNameOnClient) = 0;
  // For each file one of these events is raised in a later frame, with the file's name on the server. If two
  // downloads in a row stall, or the disk is full, all waiting downloads fail.
  Event<const std::string&> onTaskDone, onTaskFailed;
};

}  // namespace core
