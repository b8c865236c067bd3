#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "core/start/InstructionResult.h"
#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// Brings the game's data files on this device up to date before the client connects: dictionaries, texts,
// tutorials. The file host lists them with their versions; what has changed is downloaded.
class IResourceSyncSystem {
 public:
  virtual ~IResourceSyncSystem() = default;

  // Only one sync may run at a time. When files fail, the result says so and the game's files are as before;
  // only unexpected errors reject the task. A damaged file is no failure when there is an older version.
  virtual IBrambleTask<InstructionResult> SynResourcesBetweenServerAndClientAsync(
      std::string userABGroup) = 0;

  Event<float> onDownloadProgress;  // from 0 to 1
  // Raised at the end of a sync that succeeded: for each file that is new, by its name without folder and
  // ending, and then once. An error of a listener rejects the task.
  Event<const std::string&> onFileSynced;
  Event<> onFilesLoaded;

  // Chooses among the optional files: those that any filter accepts, by their names on the host, are
  // downloaded. Without any filter all of them are. A filter replaces an earlier one of the same name.
  using FileNameFilter = std::function<bool(const std::string& fileName)>;
  virtual void AddOptionalFileNameFilterFromSync(std::string filterName, FileNameFilter filter) = 0;
  virtual void RemoveOptionalFileNameFilterFromSync(std::string_view filterName) = 0;
};

}  // namespace core
