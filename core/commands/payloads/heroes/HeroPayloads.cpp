/*
 * Adds the messages about characters and buffs to a CommandList, and turns one character's JSON
 * into the record for its type. The text is parsed once to find the type and again to fill the
 * record.
 */
#include "core/commands/payloads/heroes/HeroPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace payloads {

void RegisterHeroPayloads(CommandList& list) {
  list.Add<RKSyncHeroesCommand>();
  list.Add<RKSyncChampionsCommand>();
  list.Add<RKSyncSingleHeroCommand>();
  list.Add<RKSyncSingleChampionCommand>();
  list.Add<RKHeroCreatedCommand>();
  list.Add<RKCharacterAddExperienceCommand>();
  list.Add<RKUpdateCharacterRestTimeCommand>();
  list.Add<RKSyncHeroesPerkRequestsCommand>();
  list.Add<RKHeroesRolledPerksCommand>();
  list.Add<RKHeroesNewPerkCommand>();
  list.Add<RKGameSyncBuffsCommand>();

  list.AddForDevelopers<RKDevAddBuffCommand>();
}

AnyRecord RKCharacterConverter::Read(std::string_view json) {
  Json character = Json::Parse(json);
  // A JSON null gives an empty record without a log entry, while an array or a number throws.
  if (character.isNull()) return {};
  if (!character.isObject()) throw FormatError("A character is a JSON object");

  const Json& member = character["type"];
  // A type that is neither text nor null, such as a number, is written out as text so that it can
  // be logged too.
  std::string name = member.isText() || member.isNull() ? member.AsText() : member.ToText();
  std::optional<CharacterType> type = ParseEnum<CharacterType>(name);
  // If the name can't be parsed, the empty optional equals neither value and control reaches the
  // log.
  if (type == CharacterType::hero) return FromJson<RKHero>(json);
  if (type == CharacterType::champion) return FromJson<RKChampion>(json);
  CustomLog::LogError(Format("character type {0} is invalid value or null", name));
  return {};
}

}  // namespace payloads
