// Uses random bytes as the file of one dictionary, and as the texts of another, whose keys are "0", "1", ….
// No look-up may raise an error or hang.
#include <unistd.h>

#include <cstdlib>
#include <filesystem>

#include "core/localisation/Localized.h"
#include "core/localisation/StringInjectExtension.h"
#include "core/localisation/TextValueFormatter.h"
#include "libs/base/Console.h"
#include "libs/base/Json.h"
#include "libs/base/ProgramFolder.h"
#include "libs/base/ResettableSingleton.h"
#include "tests/core/localisation/Dictionaries.h"

using namespace localisation;

namespace {

struct Game {
  Game() {
    EnterProgramFolder();
    setenv("XDG_DATA_HOME", folder.c_str(), true);
    TheConsole().printing = false;
    dictionaries.emplace();
  }
  ~Game() { remove_all(folder); }

  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() / Format("fuzz-texts-{0}", getpid());
  std::optional<Dictionaries> dictionaries;
};

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static Game game;
  const std::string bytes(data, data + size);
  // "@" stands for "{loc:", which begins a reference. Random bytes would never contain that.
  std::vector<std::string> lines = Split(ReplaceAll(bytes, "@", "{loc:"), '\n');
  Json::Object dictionary;
  for (const std::string& line : lines) dictionary.Set(std::to_string(dictionary.size()), line);
  game.dictionaries->Write("en_US", Json(dictionary).ToText());
  game.dictionaries->Write("de_DE", bytes);
  ILocalization& texts = game.dictionaries->texts();
  texts.SetLocale("de_DE");

  for (const auto& [key, line] : dictionary) {
    std::string text = Localized(key, 1234567, "x"), part;
    texts.LocalizedOrKeyNested(key);
    texts.ExtractLocalizedStringFromMsg(text, part);
    TextValueFormatter::FormatNumerical(text, {bool(size & 1), bool(size & 2), bool(size & 4)});
    try {
      StringInjectExtension::InjectSingleValue(text, "x", 0.5, 1);
    } catch (const FormatError&) {  // an instruction such as "*1.5" has no valid number
    }
  }
  return 0;
}
