#pragma once

#include <string>

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// Downloads files from the file host into the game's storage, one after another.
class IResourceDownloader {
 public:
  virtual ~IResourceDownloader() = default;
  // If the download fails, the old file isn't changed.
  virtual void addTask(std::string fileNameOnServer, std::string fileNameOnClient) = 0;
  // Downloads a file like addTask. The task's result says whether the file was downloaded.
  virtual IBrambleTask<bool> downloadFileAsync(std::string fileNameOnServer,
                                               std::string fileNameOnClient) = 0;
  // One of them is raised for each file, in a later frame, with the file's name on the server. If two
  // downloads in a row stall, or the disk is full, all waiting files fail as well.
  Event<const std::string&> onTaskDone, onTaskFailed;
};

}  // namespace core
