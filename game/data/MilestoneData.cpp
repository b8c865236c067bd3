/*
 * Decodes the buffs among a level's actions, and prepares each level after loading by storing its
 * number and checking those buffs.
 */
#include "game/data/MilestoneData.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace data {

std::vector<SpawnBuffArgs> SpawnedBuffs(const Actions& actions) {
  std::vector<SpawnBuffArgs> buffs;
  if (const std::vector<Json>* all = actions.Find(ActionType::spawn_buff))
    for (const Json& args : *all) buffs.push_back(FromJson<SpawnBuffArgs>(args));
  return buffs;
}

void MilestoneData::Prepare(int32_t level) {
  levelNum = level;
  // The result is dropped on purpose: the call makes unreadable arguments throw during loading
  // instead of when the buffs are first used.
  SpawnedBuffs(actions);
  if (const std::vector<Json>* all = actions.Find(ActionType::add_amount_modifier))
    CustomLog::Log(
        Format("Dont handle action {0} {1}", ActionType::add_amount_modifier, Json(*all).ToText()));
}

}  // namespace data
