#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Namespaces.h"

namespace core {

// One file on the file host's list.
struct BulkDownloaderTask {
  std::string fileName;   // its path on the host, by which it is known
  std::string hashSum;    // its version
  std::string tag;        // the folder it goes to
  std::string localName;  // "dict/items.json"
  bool isRequired = false;

  bool operator==(const BulkDownloaderTask&) const = default;
};

struct BulkDownloaderTaskParser {
  // Version, path, folder and "1" for what everybody needs, four words for each file. A list that breaks off
  // or has tens of thousands of files raises a FormatError.
  static std::vector<BulkDownloaderTask> deserialize(std::string_view text);
  // Name and version of each, for people to read.
  static std::string serialize(const std::vector<BulkDownloaderTask>& tasks);
};

}  // namespace core
