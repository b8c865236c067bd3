#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Json.h"

namespace engine {

// One table made from all the files in a folder of assets/, so that each feature adds its entries in a file
// of its own. Each file is a JSON object of named values; a value is parsed only when it is needed.
class NamedEntries {
 public:
  struct Entry {
    std::string_view file;  // "assets/kit/common.json"
    JsonReader text;        // positioned before the value
    std::string name;       // as in the file; the keys of all() are in small letters
  };

  // If `section` is given, each file has its entries in the member of that name. If a file contains a
  // mistake, logs it, and uses the entries before the mistake.
  explicit NamedEntries(const std::string& folder, std::string_view section = {});
  NamedEntries(const NamedEntries&) = delete;

  // Ignores case. Null when there is no such entry.
  const Entry* Find(std::string_view name) const;
  // Tries the whole path, then shorter and shorter ends of it: "Icons/Stats/attack", "Stats/attack",
  // "attack".
  const Entry* FindByEnd(std::string_view path) const;
  // If `read` raises an error, logs it together with the entry's file, and returns false.
  static bool Read(const Entry& entry, const std::function<void(JsonReader&)>& read);

  // All entries by their names in small letters.
  const std::map<std::string, Entry>& all() const { return _entries; }
  // A message for each name with different values in the files. The value that was read first counts;
  // common.json is read first.
  const std::vector<std::string>& clashes() const { return _clashes; }

 private:
  void AddAll(std::string_view file, JsonReader& in);

  std::deque<std::string> _texts;  // the files' names and contents; the entries point into them
  std::map<std::string, Entry> _entries;
  std::vector<std::string> _clashes;
};

}  // namespace engine
