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

// What the scripts of scenarios and of dialogs have in common.
namespace goals {

struct ScriptFile {
  std::string path, text;
};

// Reads NAME.txt from the first folder that has it. A file that can't be read is logged as `unreadable`, with
// its path for {0}. Names come from the server: one that leads out of the folder finds nothing.
std::optional<ScriptFile> FindScript(const IStorage& storage, std::array<std::string_view, 2> folders,
                                     const std::string& name, std::string_view unreadable);

std::string WithoutWhiteSpace(std::string_view text);

// Reads the name of a value. Capitals count, and a number is no name.
template <NamedEnum E>
std::optional<E> ParseExactName(std::string_view text) {
  for (const EnumTable::Entry& entry : EnumTableFor<E>().entries())
    if (entry.name == text) return E(entry.value);
  return {};
}

}  // namespace goals
