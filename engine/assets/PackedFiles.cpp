#include "engine/assets/PackedFiles.h"

#include "engine/device/FileRoot.h"
#include "engine/device/SafeName.h"

namespace engine {
namespace {

const FileRoot& Resources() {
  static const FileRoot root("assets/resources");
  return root;
}

}  // namespace

std::optional<std::string> FindPackedFile(std::string_view name, std::initializer_list<const char*> endings) {
  for (const char* ending : endings) {
    std::string file = std::string(name) + ending;
    if (Resources().Exists(file)) return Resources().PathOf(file);
  }
  return std::nullopt;
}

std::vector<std::string> PackedNames(std::string_view folder, std::string_view ending) {
  std::vector<std::string> names;
  if (!Resources().FolderExists(folder)) return names;
  for (std::string& path : Resources().Files(folder)) {
    if (!path.ends_with(ending)) continue;
    path.erase(path.size() - ending.size());
    names.push_back(path.substr(Resources().folder().size() + 1));
  }
  return names;
}

}  // namespace engine
