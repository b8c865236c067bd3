#pragma once

#include <algorithm>

#include "libs/base/Records.h"

namespace core {

// The record of a file that was downloaded.
struct SyncSourceData {
  std::string sourceName;              // its path on the file host
  std::string zipSum;                  // its version
  std::vector<std::string> fileNames;  // its full path; for an archive, the paths of all files in it
  std::string tag;                     // the folder where it is stored
  std::optional<std::string> abTag;    // not used
  FIELDS(sourceName, zipSum, fileNames, tag, abTag)
};

// What the file sync remembers between two runs of the game.
struct SyncFilesData {
  std::vector<SyncSourceData> checkList;
  FIELDS(checkList)

  // Returns null if the file isn't in the record.
  const SyncSourceData* Find(std::string_view sourceName) const {
    auto found = std::ranges::find(checkList, sourceName, &SyncSourceData::sourceName);
    return found == checkList.end() ? nullptr : &*found;
  }
  void Forget(std::string_view sourceName) {
    std::erase_if(checkList, [&](const SyncSourceData& file) { return file.sourceName == sourceName; });
  }
};

}  // namespace core
