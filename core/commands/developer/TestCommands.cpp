/*
 * Registers the test commands, all through AddForDevelopers rather than Add. A new test command
 * needs its line here too, and with the same function, or it would be treated like an ordinary
 * command.
 */
#include "core/commands/developer/TestCommands.h"

#include "core/commands/CommandList.h"

namespace commands {

void RegisterTestCommands(CommandList& list) {
  list.AddForDevelopers<RK_Dev_Raw_Command>();
  list.AddForDevelopers<RKDevGoingPanicCommand>();
  list.AddForDevelopers<RKDevGoingThrowCommand>();
  list.AddForDevelopers<RKTestCustomTestCommand>();
  list.AddForDevelopers<RK_Dev_BlueprintUnlockAction>();
  list.AddForDevelopers<RK_Dev_AddMiscItems>();
  list.AddForDevelopers<RKTestDisconnectCommand>();
  list.AddForDevelopers<RKTestForceBackReadyCommand>();
  list.AddForDevelopers<RKTestGachaCommand>();
  list.AddForDevelopers<RKTestIndustriesWorkCommand>();
}

}  // namespace commands
