#pragma once

#include <optional>

#include "game/goals/dialogs/CharacterDialogData.h"

namespace core {
class IStorage;
}

namespace goals {

// Reads the scripts of dialogs. An invalid step is left out, with an error in the log.
//
//   SetModel(Left, Story/aunt, story); SetTitle(story/aunt)
//   SetAnimKey(wave); SetText(story/welcome/1)
class CharacterDialogParser {
 public:
  explicit CharacterDialogParser(const IStorage& storage) : _storage(storage) {}

  // Returns nullopt if the script is missing or empty.
  std::optional<CharacterDialogData> LoadDialog(const std::string& name) const;
  static std::optional<CharacterDialogData> Parse(std::string_view source);
  static QuestType TryParseQuestType(std::string_view text);

 private:
  const IStorage& _storage;
};

}  // namespace goals
