/*
 * Logs an error for each ability that has data but a type unknown to AbilityType, and drops that
 * data; the ability itself stays.
 */
#include "game/data/games/RunGameSettingsTemplate.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace data {

void RunGameSettingsTemplate::AfterRead() {
  for (auto& [name, ability] : abilities) {
    if (!ability.data || EnumTableFor<AbilityType>().Find(int64_t(ability.type))) continue;
    CustomLog::LogError(Format("Unexpected ability.type:: {0}", ability.type));
    ability.data.reset();
  }
}

}  // namespace data
