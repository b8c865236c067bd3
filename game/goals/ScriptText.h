#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace core {
class IStorage;
}

// Functions for reading the scripts of scenarios and dialogs.
namespace goals {

struct ScriptFile {
  std::string path, text;
};

// Reads the file `name`.txt from the first folder that has it. If the file can't be read, the text
// `unreadable` is logged, with the path in place of {0}. Returns nullopt if there is no such file, or if
// `name` leads out of the folder.
std::optional<ScriptFile> FindScript(const IStorage& storage, std::array<std::string_view, 2> folders,
                                     const std::string& name, std::string_view unreadable);

std::string WithoutWhiteSpace(std::string_view text);

// Reads the exact name of an enumeration value. Unlike ParseEnum, it accepts no numbers and no other
// capitalisation.
template <NamedEnum E>
std::optional<E> ParseExactName(std::string_view text) {
  for (const EnumTable::Entry& entry : EnumTableFor<E>().entries())
    if (entry.name == text) return E(entry.value);
  return {};
}

}  // namespace goals
