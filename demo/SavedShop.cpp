#include "demo/SavedShop.h"

#include <filesystem>

#include "engine/device/FileReplacement.h"
#include "engine/device/FileRoot.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace demo {

namespace fs = std::filesystem;

SavedShop SaveFile::Read(const std::string& world) {
  if (_path.empty()) return {.world = world};
  try {
    fs::path path = fs::absolute(_path);
    std::optional<std::string> text = FileRoot(path.parent_path()).Read(path.filename().string());
    if (!text) return {.world = world};
    Json saved = Json::Parse(*text);
    if (!saved["world"].isText() || !saved["as"].isText() || saved["nextId"].AsWhole() <= 0 ||
        !saved["sync"].isObject() || !saved["notes"].isObject())
      throw FormatError("parts are missing");
    if (saved["world"].AsText() == world)
      return {world,
              saved["as"].AsText(),
              saved["account"],
              saved["nextId"].AsWhole(),
              saved["sync"].members(),
              saved["notes"].members()};
    SetAside("was made with other dictionaries");
  } catch (const Error& error) {
    SetAside("is damaged (" + error.message() + ")");
  }
  return {.world = world};
}

void SaveFile::Write(const SavedShop& shop) {
  if (_path.empty()) return;
  try {
    std::string text;
    JsonWriter out(text, 1);
    auto add = [&out](std::string_view key, const Json& value) { out.Key(key), value.Write(out); };
    auto addAll = [&](const char* key, const Json::Object& members) {  // without a copy: they are large
      out.Key(key);
      out.BeginObject();
      for (const auto& [name, value] : members) add(name, value);
      out.EndObject();
    };
    out.BeginObject();
    add("world", shop.world);
    add("as", shop.as);
    add("account", shop.account);
    add("nextId", shop.nextId);
    addAll("sync", shop.sync);
    addAll("notes", shop.notes);
    out.EndObject();
    FileReplacement file(_path);
    file.Write(text);
    file.Finish(_outlastsPower);
    _failed = false;
  } catch (const Error& error) {
    if (!std::exchange(_failed, true))
      TheConsole().Write(ConsoleKind::error, "The shop can't be saved: " + error.message());
  }
}

void SaveFile::SetAside(const std::string& why) {
  std::error_code error;
  if (_path.empty() || !fs::exists(_path, error)) return;
  fs::path aside;
  for (int number = 1; aside.empty() || fs::exists(aside, error); ++number)
    aside = fs::path(_path).replace_extension(Format("old-{0}.json", number));
  fs::rename(_path, aside, error);
  std::string outcome = error ? Format("It can't be set aside ({0}), so nothing is saved.", error.message())
                              : Format("It is set aside as {0}.", aside.string());
  TheConsole().Write(ConsoleKind::warning, Format("The saved shop {0}. {1}", why, outcome));
  if (error) _path.clear();
}

}  // namespace demo
