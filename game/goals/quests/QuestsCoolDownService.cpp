/*
 * Keeps one scheduler timer per quest group and asks the server to check the cooldowns when a
 * timer runs out. A sync message with content replaces all timers, while the other message updates
 * the groups it names; both end in UpdateTimers.
 */
#include "game/goals/quests/QuestsCoolDownService.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/quests/QuestPayloads.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/IServerTimeModel.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {
namespace {

constexpr double ShortestPause = 60;  // seconds between two requests if a cooldown is already over

}  // namespace

void QuestsCoolDownService::BindHandlers(Handlers& on) {
  on(&QuestsCoolDownService::SyncQuestsOnCoolDown);
  on(&QuestsCoolDownService::OnReceiveQuestsOnCoolDown);
}

void QuestsCoolDownService::SyncQuestsOnCoolDown(const RKGameSyncQuestsOnCooldown& command) {
  if (command.quests_on_cooldown.empty()) return;
  for (const std::string& name : std::exchange(_registeredTimers, {})) _scheduler.ForceKillTimer(name);
  UpdateTimers(command.quests_on_cooldown);
}

void QuestsCoolDownService::OnReceiveQuestsOnCoolDown(const RKGameQuestOnCooldown& command) {
  UpdateTimers(command.quests_on_cooldown);
}

void QuestsCoolDownService::UpdateTimers(const OrderedMap<std::string, double>& ends) {
  const double now = _serverTimeModel.GetTime();
  // If the server sends a cooldown that is already over, requests are at least `ShortestPause` seconds apart.
  const double soonest = now + std::max(_askedAt + ShortestPause - TheClock().realTime(), 0.0);
  for (const auto& [group, end] : ends) {
    std::string name = "Quests_cooldown_timer_" + group;
    // A failed insert means that the group already has a timer, which must go before the new one
    // takes its name.
    if (!_registeredTimers.insert(name).second) _scheduler.ForceKillTimer(name);
    _scheduler.Register(name, end > now ? end : soonest, now,
                        {this, &QuestsCoolDownService::OnTimerCompleted});
    CustomLog::LogDebug(Format("quests group: {0} cooldown in {1} sc", name, end - now));
  }
}

void QuestsCoolDownService::OnTimerCompleted(const std::string& timerName) {
  // The timer has run out, so its name is dropped and a later message won't try to kill it.
  _registeredTimers.erase(timerName);
  _askedAt = TheClock().realTime();
  _server.SendCommandToServer(RKGameQuestCheckCooldownCommand());
}

}  // namespace goals
