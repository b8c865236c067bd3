#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Namespaces.h"

namespace core {

// A data file in the file host's list.
struct BulkDownloaderTask {
  std::string fileName;   // the path on the host, which also identifies the file
  std::string hashSum;    // changes with each version of the file
  std::string tag;        // the folder on the device: "dict"
  std::string localName;  // the path on the device: "dict/items.json"
  bool isRequired = false;

  bool operator==(const BulkDownloaderTask&) const = default;
};

struct BulkDownloaderTaskParser {
  // Reads four words for each file: version, path, folder, and "1" if every player needs the file. Raises a
  // FormatError if the list is incomplete or far too long.
  static std::vector<BulkDownloaderTask> deserialize(std::string_view text);
  // The name and version of each file, for the log.
  static std::string serialize(const std::vector<BulkDownloaderTask>& tasks);
};

}  // namespace core
