#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Unpacks a zip file into a folder, including its subfolders, and returns the full paths of the files.
// Editors' backups ("notes.txt~") are left out. Archives come from servers: one that is damaged or too large,
// or has a name that leads out of the folder, raises a FormatError. Some files of a damaged archive may have
// been written before the error. Disk errors raise an IoError.
std::vector<std::string> Unzip(const std::string& archive, const std::string& folder);

// Unpacks zlib or gzip data. Empty, damaged or too large data raises a FormatError.
std::string Inflate(std::string_view packed);

}  // namespace engine
