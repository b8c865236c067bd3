/*
 * Resolves names without an extension against one shared FileRoot; when several files differ only
 * in their ending, the order of `endings` decides which is found.
 */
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

}  // namespace engine
