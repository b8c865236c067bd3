#pragma once

#include <functional>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace base {
class JsonReader;
}

namespace engine {

// The files that the program brings along, in assets/resources/. Their names have no ending, "\" and "/" are
// one, and no name leads out of the folder.

// The full path of the file with one of these endings, the first that exists; none when there is no such
// file.
std::optional<std::string> FindPackedFile(std::string_view name, std::initializer_list<const char*> endings);
// The names of all files with this ending in a folder, sorted.
std::vector<std::string> PackedNames(std::string_view folder, std::string_view ending);
// A table that features add to, each in a .json file of its own in this folder: `read` gets every entry. A
// mistake, or a name that stands twice, is logged, and the other entries count.
void ReadPackedTables(std::string_view folder,
                      const std::function<void(const std::string& name, base::JsonReader& value)>& read);

}  // namespace engine
