/*
 * Keeps the player's shop in a JSON file. The constructor locks the file's folder, Read loads the
 * shop or falls back to a new one, and Write replaces the file as a whole. An empty path switches
 * all of this off, and SetAside uses that to stop saving if it can't move a file away. Failed
 * writes are reported by the return value and on the console, not thrown.
 */
#include "demo/SavedShop.h"

#include <filesystem>

#include "demo/FakeServerClock.h"
#include "engine/device/FileReplacement.h"
#include "engine/device/FileRoot.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace demo {

constexpr size_t SpareRoom = 64 * 1024;  // free bytes needed beyond the shop's size

namespace fs = std::filesystem;

// Tests the disk by really writing, because a save needs room for a second copy beside the old
// file. For a shop of 200 KiB the trial takes 264 KiB.
bool HasRoomFor(const std::string& file) {
  if (file.empty()) return true;
  try {
    FileReplacement trial(file + ".trial");  // never finished, so it is removed again
    std::error_code isNew;
    const uintmax_t size = fs::file_size(file, isNew);
    // If there is no file yet, file_size returns a huge error value, which must not be added.
    trial.Write(std::string(SpareRoom + (isNew ? 0 : size), ' '));
    return true;
  } catch (const IoError&) {
    return false;
  }
}

SaveFile::SaveFile(std::string path, bool outlastsPower)
    : _path(std::move(path)), _outlastsPower(outlastsPower) {
  if (_path.empty()) return;
  // A bare file name has no parent path, so it is made absolute first.
  fs::path folder = fs::absolute(_path).parent_path();
  std::error_code ignored;  // SaveFile::Write reports such errors
  fs::create_directories(folder, ignored);
  // Two processes that save to the same folder would overwrite each other's shop.
  if (!_lock.emplace(folder).Take())
    throw InvalidOperationError(Format(
        "The game is running already: other fake servers use the saved shop in {0}.", folder.string()));
}

SavedShop SaveFile::Read(const std::string& world) {
  if (_path.empty()) return {.world = world};
  try {
    const fs::path path = fs::absolute(_path);
    const FileRoot folder(path.parent_path());
    const std::string name = path.filename();
    std::optional<std::string> text = folder.Read(name);
    if (!text) return {.world = world};
    Json saved = Json::Parse(*text);
    // A file can be valid JSON and still lack parts. The error thrown here leads to the catch
    // below, just like a syntax error.
    if (!saved["world"].isText() || !saved["as"].isText() || saved["nextId"].AsWhole() <= 0 ||
        !saved["sync"].isObject() || !saved["notes"].isObject())
      throw FormatError("parts are missing");
    // The shop is used in spite of the other world. The copy is made now because the next Write
    // replaces the file, and if copying fails, the player can still go on.
    if (saved["world"].AsText() != world)
      CatchAndLog("a copy of the saved shop", [&] {
        if (fs::hard_link_count(path) > 1) return;  // there is a copy already: KeepCopy makes a hard link
        TheConsole().Write(
            ConsoleKind::plain,
            Format("The saved shop was made with other dictionaries. A copy of it is kept as {0}.",
                   folder.KeepCopy(name)));
      });
    // The values must stand in the order of SavedShop's members. The world is the current one, not
    // the saved one.
    return {world,
            saved["as"].AsText(),
            saved["account"],
            saved["nextId"].AsWhole(),
            saved["sync"].members(),
            saved["notes"].members(),
            saved["savedAt"].AsReal(),
            saved["ahead"].AsReal()};
  } catch (const Error& error) {
    // Moves the file away before a new shop begins, so that the next Write doesn't destroy it.
    SetAside("is damaged (" + error.message() + ")");
  }
  return {.world = world};
}

bool SaveFile::Write(const SavedShop& shop) {
  if (_path.empty()) return true;
  try {
    std::string text;
    JsonWriter out(text, 1);
    auto add = [&out](std::string_view key, const Json& value) {
      out.Key(key);
      value.Write(out);
    };
    auto addAll = [&](const char* key, const Json::Object& members) {  // without copying them: they are large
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
    // FakeServerClock::GoOn takes these two values. Saved at 1000 with 60 ahead, the servers' time
    // is 1060. If the computer's clock shows 1100 on return, it has caught up and `ahead` becomes
    // 0; at 1030 it stays 60.
    add("savedAt", TheClock().utcNow());
    add("ahead", TheFakeServerClock().ahead());
    out.EndObject();
    // The text is complete before the file is touched, and the old shop stays in place until
    // Finish.
    FileReplacement file(_path);
    file.Write(text);
    file.Finish(_outlastsPower);
    _failed = false;
  } catch (const Error& error) {
    // Only the first of several failures in a row is written to the console. A successful save
    // resets this.
    if (!std::exchange(_failed, true))
      TheConsole().Write(ConsoleKind::error, "The shop can't be saved: " + error.message());
  }
  return !_failed;
}

void SaveFile::SetAside(const std::string& why) {
  if (_path.empty() || !fs::exists(_path)) return;
  std::string outcome;
  try {
    fs::path path = fs::absolute(_path);
    outcome =
        Format("It is set aside as {0}.", FileRoot(path.parent_path()).SetAside(path.filename().string()));
  } catch (const IoError& error) {
    outcome = Format("It can't be set aside ({0}), so nothing is saved.", error.message());
    // Without a path, later saves can't overwrite the file that is still there.
    _path.clear();
  }
  TheConsole().Write(ConsoleKind::warning, Format("The saved shop {0}. {1}", why, outcome));
}

}  // namespace demo
