/*
 * Passes the server's key on to the error log and then tells the listeners of UpdateSrvs.
 */
#pragma once

#include "core/commands/Handlers.h"
#include "core/commands/session/ISrvService.h"
#include "core/commands/session/SessionCommands.h"
#include "libs/logging/CustomLog.h"

namespace commands {

class SrvService final : public ISrvService, public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on) { on(&SrvService::SyncSrv); }

 private:
  void SyncSrv(const RKSrvSyncCommand& command) {
    // Set before the event is raised, so that listeners already find the new key in place.
    CustomLog::SetJournalKey(command.journal_hkey);
    UpdateSrvs.Raise();
  }
};

}  // namespace commands
