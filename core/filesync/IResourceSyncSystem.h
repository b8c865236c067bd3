#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "core/start/InstructionResult.h"
#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// Updates the game's data files (dictionaries, texts, tutorials) before the client connects. The file host
// has a list of all files with their versions; files with a new version are downloaded.
class IResourceSyncSystem {
 public:
  virtual ~IResourceSyncSystem() = default;

  // Only one sync may run at a time. If downloads fail, the result says so, and the game's files aren't
  // changed. A malformed list of files or another unexpected error rejects the task. A damaged file is
  // ignored if the device has an older version of it. `userABGroup` is only logged.
  virtual IBrambleTask<InstructionResult> SynResourcesBetweenServerAndClientAsync(
      std::string userABGroup) = 0;

  Event<float> onDownloadProgress;  // from 0 to 1
  // Raised at the end of a successful sync: onFileSynced for each new file, by its name without folder and
  // extension, and then onFilesLoaded once. A listener's error rejects the sync's task.
  Event<const std::string&> onFileSynced;
  Event<> onFilesLoaded;

  // Filters decide which optional files are downloaded: those whose name on the host is accepted by at least
  // one filter. Until the first filter is added, all files are downloaded. A new filter replaces the one with
  // the same `filterName`.
  using FileNameFilter = std::function<bool(const std::string& fileName)>;
  virtual void AddOptionalFileNameFilterFromSync(std::string filterName, FileNameFilter filter) = 0;
  virtual void RemoveOptionalFileNameFilterFromSync(std::string_view filterName) = 0;
};

}  // namespace core
