/*
 * Logs which feature is missing and shows the player the same text as a warning; without a
 * dispatcher, only the log gets it.
 */
#include "core/commands/NotOpenYet.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "gui/core/GUITriggers.h"
#include "libs/logging/CustomLog.h"

namespace commands {

void NotOpenYet(std::string_view name) {
  std::string text = "Not open yet: " + std::string(name);
  CustomLog::Log(text);
  if (LazyInjection<IRKCommandDispatcher> dispatcher; dispatcher)
    dispatcher->DispatchCommand(gui::ShowWarningTrigger{.code = text});
}

}  // namespace commands
