#pragma once

#include <algorithm>

#include "libs/base/Records.h"

namespace core {

// What is known of a file that was downloaded.
struct SyncSourceData {
  std::string sourceName;              // its path on the file host
  std::string zipSum;                  // the version it had
  std::vector<std::string> fileNames;  // where it lies, as full paths; for an archive all that came out of it
  std::string tag;                     // the folder it went to
  std::optional<std::string> abTag;    // not in use
  FIELDS(sourceName, zipSum, fileNames, tag, abTag)
};

// What the file sync remembers from one start of the game to the next.
struct SyncFilesData {
  std::vector<SyncSourceData> checkList;
  FIELDS(checkList)

  // Null when the file was never downloaded.
  const SyncSourceData* Find(std::string_view sourceName) const {
    auto found = std::ranges::find(checkList, sourceName, &SyncSourceData::sourceName);
    return found == checkList.end() ? nullptr : &*found;
  }
  void Forget(std::string_view sourceName) {
    std::erase_if(checkList, [&](const SyncSourceData& file) { return file.sourceName == sourceName; });
  }
};

}  // namespace core
