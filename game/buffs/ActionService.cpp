/*
 * Carries out the actions and value changes that the game data lists. HandleActions unpacks the
 * list and HandleAction chooses the work by type; only spawn_buff has an effect here, through the
 * buff service. Errors in the data are logged, and the remaining entries are still handled.
 */
#include "game/buffs/ActionService.h"

#include "game/buffs/IBuffService.h"
#include "game/buffs/IModifyAgent.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace buffs {

void ActionService::HandleActions(std::string_view sourceIdent, const Actions& actions) {
  for (const auto& [actionType, arguments] : actions) {
    // An empty list is only reported; the loop below then does nothing.
    if (arguments.empty()) CustomLog::LogError(Format("No arguments provided for action {0}", actionType));
    for (const Json& args : arguments) HandleAction(sourceIdent, actionType, args);
  }
}

void ActionService::HandleAction(std::string_view sourceIdent, ActionType actionType, const Json& args) {
  switch (actionType) {
    case ActionType::spawn_buff:
      return SpawnBuff(sourceIdent, args);
    // These types are known but do nothing here, so they are logged as plain messages. A type that
    // isn't listed ends in the error below.
    case ActionType::add_amount_modifier:
    case ActionType::add_marker:
    case ActionType::remove_marker:
    case ActionType::remove_marker_group:
    case ActionType::add_inspect_modifier:
    case ActionType::remove_inspect_modifier:
      return CustomLog::Log(Format("Dont handle action {0} {1}", actionType, sourceIdent));
  }
  CustomLog::LogError(Format("Nothing done for actionType {0}", actionType));
}

void ActionService::SpawnBuff(std::string_view sourceIdent, const Json& args) {
  // The arguments must be a parsed JSON object; a string that contains JSON is refused too.
  if (!args.isObject())
    return CustomLog::LogError(
        Format("Buff from source {0} for arctionType {1} is not preparsed or has no argsß", sourceIdent,
               ActionType::spawn_buff));
  // An exception from faulty data is only logged: the caller must still finish, for example, a level-up.
  CatchAndLog("adding a buff from the data", [&] {
    auto buff = FromJson<SpawnBuffArgs>(args.ToText());
    _buffService.AddBuff(sourceIdent, buff.ident, buff.value);
  });
}

void ActionService::HandleSelfUpdates(IModifyAgent& agent, const SelfUpdates& updates) {
  for (const auto& [function, list] : updates)
    for (const UpdateSelfTemplate& update : list)
      CatchAndLog("changing a value at a new level",
                  [&] { agent.ModifySelf(function, update.value, update.args); });
}

}  // namespace buffs
