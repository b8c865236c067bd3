#include "engine/assets/PackedFiles.h"

#include <unordered_set>

#include "engine/device/FileRoot.h"
#include "engine/device/SafeName.h"
#include "libs/base/Console.h"
#include "libs/base/Json.h"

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

void ReadPackedTables(std::string_view folder,
                      const std::function<void(const std::string&, JsonReader&)>& read) {
  std::unordered_set<std::string> names;
  for (const std::string& file : PackedNames(folder, ".json")) {
    auto reporting = [&file](const auto& work) {
      try {
        work();
      } catch (const Error& error) {
        TheConsole().Write(ConsoleKind::error, "assets/resources/" + file + ".json: " + error.message());
      }
    };
    std::string text = Resources().Read(file + ".json").value_or("");
    reporting([&] {
      JsonReader in(text, JsonReader::relaxed);
      std::string_view key;
      for (in.BeginObject(); in.NextKey(key); in.Skip())
        reporting([&] {
          JsonReader value = in;
          if (!names.emplace(key).second) value.Fail("this name is taken");
          read(std::string(key), value);
        });
      in.ExpectEnd();
    });
  }
}

}  // namespace engine
