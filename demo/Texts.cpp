#include "demo/Texts.h"

#include "demo/DataFile.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace demo {

Json::Object JoinTexts(const std::string& folder) {
  std::vector<DataFile> files = ReadDataFiles(folder);
  files.push_back(ReadDataFile("assets/resources/PackedLocale/packed_localization_en_US.json"));
  Json::Object texts;
  for (const DataFile& file : files)
    for (const auto& [key, text] : file.content.members()) {
      if (!text.isText())
        TheConsole().Write(ConsoleKind::error, Format("{0}, at {1}: this should be a text", file.name, key));
      else if (!texts.TryAdd(key, text) && texts.At(key) != text)
        TheConsole().Write(ConsoleKind::warning,
                           Format("{0}: {1} has another text in another file", file.name, key));
    }
  return texts;
}

}  // namespace demo
