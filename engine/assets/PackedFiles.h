#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// The files that the program brings along, in assets/resources/. Their names have no ending, "\" and "/" are
// one, and no name leads out of the folder.

// The full path of the file with one of these endings, the first that exists; none when there is no such
// file.
std::optional<std::string> FindPackedFile(std::string_view name, std::initializer_list<const char*> endings);

}  // namespace engine
