#pragma once

#include "core/commands/Command.h"

namespace commands {

// An event in the game that may count towards goals: of quests, of achievements, and of everything that gains
// experience to reach a level. Triggers are never sent to a server. When the dispatch returns, the goals are
// up to date.
//
//   _dispatcher.DispatchCommand(PlayerAddExpTrigger{.exp = 20});
struct IGoalTrigger {};

template <TextLiteral name>
struct BaseGoalTriggerCommand : Command<name>, IGoalTrigger {};

}  // namespace commands
