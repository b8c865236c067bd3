/*
 * Merges the JSON files of a folder into one dictionary, where the first file with a key wins, and
 * then adds level texts worked out from the game's data.
 */
#include "demo/Texts.h"

#include "demo/DataFile.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace demo {

namespace {

// Adds texts such as "level/inn", the player's level at which a feature or a building opens.
void AddLevels(Json::Object& texts) {
  for (const char* dictionary : {"feature_unlock", "town_buildings"})
    for (const DataFile file = ReadDataFile(Format("demo/files/dict/{0}.json", dictionary));
         const auto& [ident, record] : file.content.members()) {
      // The first requirement may lie one list deeper. For the ident inn, both [{"type":
      // "player_level", "goal": 5}] and that list inside another give "level/inn" the text 5.
      const Json& first = record["reqs"][0];
      const Json& need = first.isArray() ? first[0] : first;
      if (need["type"].AsText() == "player_level") texts.Set("level/" + ident, need["goal"].ToText());
    }
}

}  // namespace

Json::Object JoinTexts(const std::string& folder) {
  Json::Object texts;
  for (const DataFile& file : ReadDataFiles(folder))
    for (const auto& [key, text] : file.content.members()) {
      // Entries that aren't texts are logged and left out; equal duplicates pass silently.
      if (!text.isText())
        TheConsole().Write(ConsoleKind::error, Format("{0}, at {1}: this should be a text", file.name, key));
      else if (!texts.TryAdd(key, text) && texts.At(key) != text)
        TheConsole().Write(ConsoleKind::warning,
                           Format("{0}: {1} has another text in another file", file.name, key));
    }
  AddLevels(texts);
  return texts;
}

}  // namespace demo
