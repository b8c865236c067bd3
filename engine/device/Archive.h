#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Archives come from servers: what leads out of the folder, is damaged or too large raises a FormatError,
// what the disk refuses an IoError.

// Unpacks a zip file into a folder, with the folders inside it, and gives the full paths of the files.
// Nothing is written when any name in it leads out.
std::vector<std::string> Unzip(const std::string& archive, const std::string& folder);

// The content of zlib or gzip data.
std::string Inflate(std::string_view packed);

}  // namespace engine
