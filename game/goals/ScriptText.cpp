/*
 * Finds script files by folder priority and strips white space from text.
 */
#include "game/goals/ScriptText.h"

#include <cctype>

#include "core/storage/IStorage.h"
#include "engine/device/SafeName.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {

std::optional<ScriptFile> FindScript(const IStorage& storage, std::array<std::string_view, 2> folders,
                                     const std::string& name, std::string_view unreadable) {
  std::optional<std::string> file = SafeName(name + ".txt");
  if (!file) return {};
  for (std::string_view folder : folders) {
    std::string path = Format("{0}/{1}", folder, *file);
    if (!storage.fileExists(path)) continue;
    if (std::optional<std::string> text = storage.readText(path)) return ScriptFile{path, std::move(*text)};
    // The loop goes on, so a readable file in the second folder still replaces an unreadable one
    // in the first.
    CustomLog::LogError(Format(unreadable, path));
  }
  return {};
}

std::string WithoutWhiteSpace(std::string_view text) {
  std::string rest(text);
  // The parameter is unsigned because std::isspace is undefined for negative values, which bytes
  // outside ASCII can have as char.
  std::erase_if(rest, [](unsigned char letter) { return std::isspace(letter); });
  return rest;
}

}  // namespace goals
