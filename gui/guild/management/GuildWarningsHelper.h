/*
 * Turns each guild warning into a ShowWarningTrigger with its own code and dispatches it, so that
 * windows and presenters can warn the player without holding a dispatcher.
 */
#pragma once

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "gui/core/GUITriggers.h"

namespace guild_gui {

class GuildWarningsHelper {
 public:
  static void EmptyName() { Warn(WarningCode::guild_name_empty); }
  static void ShortName() { Warn(WarningCode::guild_name_short); }
  static void NameExist() { Warn(WarningCode::guild_name_exist); }
  static void OfficerLimit() { Warn(WarningCode::officer_max_limit); }
  static void SendInvite() { Warn(WarningCode::guild_send_invite); }
  static void AutoRejectOn() { Warn(WarningCode::auto_reject_on); }
  static void AutoRejectOff() { Warn(WarningCode::auto_reject_off); }

 private:
  static void Warn(WarningCode code) {
    // The methods are static and keep no state, so the dispatcher is fetched anew for each
    // warning.
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(ShowWarningTrigger::Of(code));
  }
};

}  // namespace guild_gui
