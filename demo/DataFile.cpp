/*
 * Loads hand-written JSON files and later replaces the placeholders in their values. ReadDataFile
 * proofreads the text before it parses it, and logs a mistake instead of throwing. Proofread and
 * Fill share IsOne, so a misspelled placeholder is found on reading and isn't sent as plain text.
 */
#include "demo/DataFile.h"

#include <algorithm>
#include <filesystem>
#include <mutex>
#include <set>

#include "demo/FakeServerClock.h"
#include "engine/device/FileRoot.h"
#include "libs/base/Console.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

namespace fs = std::filesystem;

// Finds mistakes that a JSON parser accepts, such as repeated keys.
void Proofread(JsonReader& in) {
  switch (in.Peek()) {
    case JsonKind::object: {
      std::set<std::string> keys;
      in.BeginObject();
      // Proofread is the loop's step, so it also reads the value after `continue`.
      for (std::string_view key; in.NextKey(key); Proofread(in)) {
        bool isChoice = key == "$oneOf";
        if (key.starts_with('$') && !isChoice) in.Fail("there is no such placeholder");
        if (!keys.emplace(key).second) in.Fail("this key appears twice");
        if (!isChoice) continue;
        // Looks ahead with a copy, so that `in` still stands before the list when the loop's step
        // reads it.
        if (JsonReader ahead = in; Json::Read(ahead).items().empty())
          in.Fail("this needs a list to choose from");
      }
      return;
    }
    case JsonKind::array:
      for (in.BeginArray(); in.NextItem();) Proofread(in);
      return;
    case JsonKind::text:
      // "$tme" fails, but "$5" and a lone "$" are plain text; for the latter, text[1] is the
      // closing null character.
      if (std::string text(in.ReadText()); text.starts_with('$') && std::islower(uint8_t(text[1])))
        if (!Placeholders::IsOne(text)) in.Fail("there is no placeholder " + text);
      return;
    default:
      in.Skip();
  }
}

// Checks each correct text only once, because the servers read their files again for each session.
void ProofreadOnce(const std::string& text) {
  static std::mutex lock;
  static std::set<size_t> sound;
  std::lock_guard guard(lock);
  size_t hash = std::hash<std::string>()(text);
  if (sound.contains(hash)) return;
  JsonReader in(text, JsonReader::relaxed);
  if (in.Peek() != JsonKind::object) in.Fail("this should be an object");
  Proofread(in);
  // Reached only without mistakes, so a faulty text is checked and logged again at each reading.
  sound.insert(hash);
}

}  // namespace

DataFile ReadDataFile(const std::string& path) {
  DataFile file{path};
  try {
    fs::path whole = fs::absolute(path);
    std::string text = FileRoot(whole.parent_path()).Read(whole.filename().string()).value_or("{}");
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);  // a byte-order mark
    ProofreadOnce(text);
    file.content = Json::Parse(text, JsonReader::relaxed);
  } catch (const Error& error) {
    TheConsole().Write(ConsoleKind::error, path + ", " + error.message());
  }
  return file;
}

std::vector<DataFile> ReadDataFiles(const std::string& folder) {
  std::set<std::string> paths;
  // With an error code, a missing folder gives an empty list instead of an exception.
  std::error_code missing;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder, missing))
    if (entry.path().extension() == ".json") paths.insert(entry.path());
  std::vector<DataFile> files;
  for (const std::string& path : paths) files.push_back(ReadDataFile(path));
  return files;
}

bool Placeholders::IsOne(const std::string& text) {
  // "$time+60" leaves "+60", which is a number; "$timer" leaves "r", so it is no placeholder.
  if (text.starts_with("$time")) return text == "$time" || ParseNumber<double>(text.substr(5));
  return text == "$args" || text.starts_with("$args.") || text.ends_with("$id");
}

Json Placeholders::Fill(Json value) {
  if (value.isText()) return IsOne(value.AsText()) ? FillText(value.AsText()) : value;
  // Only the chosen entry is filled, so an "$id" in the others takes no number. Members beside
  // "$oneOf" are dropped.
  if (const Json::Array& choices = value["$oneOf"].items(); !choices.empty())
    return Fill(choices[size_t(Chance().Range(0, int32_t(choices.size())))]);
  if (value.isArray())
    for (Json& item : value.itemsToChange()) item = Fill(std::move(item));
  if (value.isObject())
    for (auto& [key, member] : value.membersToChange()) member = Fill(std::move(member));
  return value;
}

Json Placeholders::FillText(const std::string& text) {
  if (text.starts_with("$time"))
    return TheFakeServerClock().now() + ParseNumber<double>(text.substr(5)).value_or(0);
  if (text.ends_with("$id")) {
    // The number is taken at the first "$id". If it is 7, "$id" becomes the number 7 and
    // "order$id" the text "order7".
    if (_id == 0) _id = _nextId++;
    return text == "$id" ? Json(_id) : Json(ReplaceAll(text, "$id", std::to_string(_id)));
  }
  const Json* value = &_args;
  // "$args.price.0" is split into "", "price" and "0". The empty piece is skipped, so "$args"
  // alone gives all arguments.
  for (const std::string& key : Split(std::string_view(text).substr(5), '.')) {
    if (key.empty()) continue;
    std::optional<uint32_t> index = ParseNumber<uint32_t>(key);
    // A number is an index only in an array; in an object, "0" is a key.
    value = value->isArray() && index ? &(*value)[size_t(*index)] : &(*value)[key];
  }
  return *value;
}

}  // namespace demo
