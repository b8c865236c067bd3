/*
 * Decides whether a board task is still shown, and reads its objective and guild coins with a
 * fallback where the data has none.
 */
#include "game/guild/bounty/GuildBountyTask.h"

#include <algorithm>

#include "game/data/ResourceType.h"

namespace guild {

bool GuildBountyTask::IsAlive(double serverTime, int64_t playerId) const {
  if (_isCanceled) return false;
  // The player's own task is accepted before the end time is looked at, so it outlasts its time.
  if (userId() == playerId) return true;
  return _data.objective && (endTime() == 0 || serverTime < endTime());
}

const QuestObjective& GuildBountyTask::bountyQuestObjective() const {
  // Static, because the method returns a reference that must stay valid after the call.
  static const QuestObjective none;
  return _data.objective ? *_data.objective : none;
}

int32_t GuildBountyTask::guildCoins() const {
  // Takes the first matching reward and doesn't add up several.
  auto coins = std::ranges::find(_data.rewards, NameOf(ResourceType::guildcoin), &Reward::item);
  return coins == _data.rewards.end() ? 0 : coins->count;
}

}  // namespace guild
