#pragma once

#include <algorithm>

#include "libs/base/Records.h"

namespace core {

// The record of a file that was downloaded.
struct SyncSourceData {
  std::string sourceName;              // the path on the file host
  std::string zipSum;                  // the version, as in BulkDownloaderTask::hashSum
  std::vector<std::string> fileNames;  // the full path on the device; for an archive, one for each file in it
  std::string tag;                     // the folder on the device: "dict"
  std::optional<std::string> abTag;    // always none, but part of the stored format
  FIELDS(sourceName, zipSum, fileNames, tag, abTag)
};

// The record of all downloaded files. The file sync stores it on the device.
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
