#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Unpacks a zip file with all its subfolders into `folder`, and returns the full paths of the files. Editors'
// backups ("notes.txt~") are left out. Raises a FormatError if the archive is damaged or too large, or if a
// name in it leads out of `folder`; some files may have been written by then. Disk errors raise an IoError.
std::vector<std::string> Unzip(const std::string& archive, const std::string& folder);

// Unpacks zlib or gzip data. Empty, damaged or too large data raises a FormatError.
std::string Inflate(std::string_view packed);

}  // namespace engine
