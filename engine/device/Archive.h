#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Unpacks a zip file into a folder, with the folders inside it, and gives the full paths of the files; an
// editor's backups, "notes.txt~", stay out. Archives come from servers: one that is damaged, too large, or
// has a name that leads out of the folder raises a FormatError, and in the last two cases nothing is written.
// What the disk refuses raises an IoError.
std::vector<std::string> Unzip(const std::string& archive, const std::string& folder);

// The content of zlib or gzip data; none, damaged or too large data raises a FormatError. Nothing here calls
// it.
std::string Inflate(std::string_view packed);

}  // namespace engine
