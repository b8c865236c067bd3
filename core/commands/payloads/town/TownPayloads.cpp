/*
 * Registers the town commands and turns building data into readable text, where the text of the
 * sync command is put together from those of its buildings.
 */
#include "core/commands/payloads/town/TownPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"

namespace payloads {

void RegisterTownPayloads(CommandList& list) {
  list.Add<RKGameSyncTownCommand>();
  list.Add<RKInvestTownCommand>();
  list.Add<RKUnlockBuildingCommand>();
  list.Add<RKLevelUpBuildingCommand>();
  list.Add<RKTownOuterInvestmentsUpdatedCommand>();
}

std::string RKTownBuildingData::ToString() const {
  return Format("{0} type:{1} investments:{2} investments_value:{3} level:{4}", ident, type, investments,
                investments_value.number, level);
}

std::string RKGameSyncTownCommand::ToString() const {
  std::string text;
  // Each entry begins with a line break, so the text does too; without buildings it is empty.
  for (const auto& [key, building] : data) text += Format("\n[{0}, {1}]", key, building.ToString());
  return text;
}

}  // namespace payloads
