#pragma once

#include <string>

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// Downloads files from the file host into the game's storage, one after the other.
class IResourceDownloader {
 public:
  virtual ~IResourceDownloader() = default;
  // A file that fails leaves the old one as it is.
  virtual void addTask(std::string fileNameOnServer, std::string fileNameOnClient) = 0;
  // The same for whoever waits for it: whether it has come.
  virtual IBrambleTask<bool> downloadFileAsync(std::string fileNameOnServer,
                                               std::string fileNameOnClient) = 0;
  // The end of one file, told in a later frame by its name on the server. When two in a row stall, or the
  // disk takes no more, all that wait fail with it.
  Event<const std::string&> onTaskDone, onTaskFailed;
};

}  // namespace core
