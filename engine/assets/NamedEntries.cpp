/*
 * Merges the JSON files of a folder into one table that ignores case. For each name AddAll stores
 * a reader placed before the value, and Read later runs a callback on it, so values are parsed on
 * demand. The readers and file names are views into _texts, which must live as long as the
 * entries.
 */
#include "engine/assets/NamedEntries.h"

#include <algorithm>

#include "engine/device/FileRoot.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace engine {

NamedEntries::NamedEntries(const std::string& folder, std::string_view section) {
  FileRoot assets("assets");
  if (!assets.FolderExists(folder)) return;
  std::vector<std::string> paths = assets.Files(folder);
  // The partition is stable: the other files keep their order, which decides whose value counts.
  std::ranges::stable_partition(paths,
                                [](const std::string& path) { return path.ends_with("/common.json"); });
  for (const std::string& path : paths) {
    if (!path.ends_with(".json")) continue;
    // A deque doesn't move its elements when it grows at the end, so earlier views stay valid.
    std::string_view file = _texts.emplace_back("assets/" + folder + path.substr(path.rfind('/')));
    std::string_view text = _texts.emplace_back(assets.Read(path).value_or(""));
    Read({file, JsonReader(text, JsonReader::relaxed)}, [&](JsonReader& in) {
      if (section.empty()) return AddAll(file, in);
      std::string_view key;
      for (in.BeginObject(); in.NextKey(key);)
        if (key == section)
          AddAll(file, in);
        else
          in.Skip();
    });
  }
}

void NamedEntries::AddAll(std::string_view file, JsonReader& in) {
  std::string_view key;
  for (in.BeginObject(); in.NextKey(key);) {
    // The reader is copied before ReadRaw moves it past the value. For a known name, try_emplace
    // leaves the first entry as it is.
    auto [known, isNew] = _entries.try_emplace(ToLower(key), Entry{file, in, std::string(key)});
    std::string_view value = in.ReadRaw();
    if (!isNew && value != JsonReader(known->second.text).ReadRaw())
      _clashes.push_back(Format("{0}: \"{1}\" is taken, in {2}", file, known->first, known->second.file));
  }
}

const NamedEntries::Entry* NamedEntries::Find(std::string_view name) const {
  auto known = _entries.find(ToLower(name));
  return known == _entries.end() ? nullptr : &known->second;
}

const NamedEntries::Entry* NamedEntries::FindByEnd(std::string_view path) const {
  if (const Entry* entry = Find(path)) return entry;
  size_t slash = path.find('/');
  return slash == path.npos ? nullptr : FindByEnd(path.substr(slash + 1));
}

bool NamedEntries::Read(const Entry& entry, const std::function<void(JsonReader&)>& read) {
  try {
    // Works on a copy, so that the entry can be read again from the start.
    JsonReader in = entry.text;
    read(in);
    return true;
  } catch (const Error& error) {
    TheConsole().Write(ConsoleKind::error, Format("{0}: {1}", entry.file, error.message()));
    return false;
  }
}

}  // namespace engine
