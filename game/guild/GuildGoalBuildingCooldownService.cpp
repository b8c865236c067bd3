/*
 * Keeps a single timer for the wait and raises an event when the wait starts and when it ends,
 * whether the time runs out or Reset() is called.
 */
#include "game/guild/GuildGoalBuildingCooldownService.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace guild {

void GuildGoalBuildingCooldownService::UpdateTimer(double cooldown) {
  if (cooldown == 0) return;
  _inCoolDown = true;
  double now = _serverTime.GetTime();
  _scheduler.ForceKillTimer(CoolDownTimerIdent);
  _timer = _scheduler.Register(CoolDownTimerIdent, cooldown, now,
                               {this, &GuildGoalBuildingCooldownService::OnTimerCompleted});
  onCoolDownStarted.Raise();
  CustomLog::Log(Format("guild choose goal building cooldown in {0} sc", cooldown - now));
}

void GuildGoalBuildingCooldownService::Reset() {
  // The flag is cleared before the event is raised, so listeners already see the wait as over.
  if (!std::exchange(_inCoolDown, false)) return;
  _scheduler.ForceKillTimer(CoolDownTimerIdent);
  onCoolDownEnded.Raise();
}

}  // namespace guild
