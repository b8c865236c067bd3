#pragma once

#include <algorithm>

#include "libs/base/Records.h"

namespace core {

// The record of a file that was downloaded.
struct SyncSourceData {
  std::string sourceName;              // the path on the file host
  std::string zipSum;                  // the version, as in BulkDownloaderTask::hashSum
  std::vector<std::string> fileNames;  // the full path on the device; for an archive, those of its files
  std::string tag;                     // the folder on the device: "dict"
  std::optional<std::string> abTag;    // not used
  FIELDS(sourceName, zipSum, fileNames, tag, abTag)
};

// The file sync's record of all downloaded files.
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
