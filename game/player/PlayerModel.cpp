/*
 * Stores the player's figures and announces their changes. The setters write the new value before
 * they raise an event, so a listener already reads the new state. The heroes' highest level is a
 * source value with buffs on top: ModFunctionUpdated marks it dirty, the callback from the
 * constructor requests its buffs, and ModifyBuff sets the result.
 */
#include "game/player/PlayerModel.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/buffs/RequestBuffs.h"
#include "game/data/player/IPlayerLevelsDict.h"
#include "game/economy/rewards/RewardCommands.h"
#include "game/economy/values/LogicCalculator.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace player {
namespace {

constexpr ModFunction HeroesMaxLevel = ModFunction::buff_player_heroes_max_level;

void LogUnknownBuff(ModFunction function) {
  CustomLog::Log("Buff not found for mod func " + NameOf(function));
}

}  // namespace

PlayerModel::PlayerModel(IPlayerLevelsDict& levelsDict, IRKCommandDispatcher& dispatcher)
    : _levelsDict(levelsDict),
      _dispatcher(dispatcher),
      _maxCharacterLevel([this] { buffs::RequestBuffs(*this, HeroesMaxLevel); }, 0) {}

const LevelList& PlayerModel::levels() const {
  const auto& source = _levelsDict.levels();
  // The exchange remembers the new address and returns the old one, so the list is rebuilt only
  // when the dictionary hands out a different object.
  if (std::exchange(_levelsSource, &source) != &source) _levels = LevelList::FromDictData(source);
  return _levels;
}

int32_t PlayerModel::nextLvlExp() const {
  const MilestoneData* next = levels().TryGetLevelAfter(_level);
  return next ? next->goal : INT32_MAX;
}

// The sum is made in double because two int32_t values could overflow: 2,000,000,000 + 500,000,000
// is still exact here when ToInt32 gets it.
void PlayerModel::AddExp(int32_t amount) { SetExp(ToInt32(double(_experience) + amount)); }

void PlayerModel::SetExp(int32_t exp) {
  int32_t delta = ToInt32(double(exp) - _experience);
  _experience = exp;
  onChangeExp.Raise(delta);
}

void PlayerModel::SetLevel(int32_t level, bool force) {
  _level = level;
  onLevelUp.Raise();
  // `force` holds back only the reward window's command; the event above is raised either way.
  if (!force) _dispatcher.DispatchCommand(economy::ShowLevelUpPlayerRewardCommand{.toLevel = level});
}

void PlayerModel::UpdatePrestige(int32_t delta) {
  if (delta == 0) return;
  _prestige = ToInt32(double(_prestige) + delta);
  _dispatcher.DispatchCommand(QuestPrestigeChangeTrigger{.value = delta});
  onChangePrestige.Raise(_prestige, delta);
}

void PlayerModel::ModifySelf(ModFunction function, int32_t, const Args&) {
  throw NotImplementedError(Format("The player's level can't change {0}", function));
}

void PlayerModel::ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) {
  if (function != HeroesMaxLevel) return LogUnknownBuff(function);
  _maxCharacterLevel.SetValue(
      economy::LogicCalculator::CalculateValue(_maxCharacterLevel.sourceValue(), sum));
}

void PlayerModel::ModFunctionUpdated(ModFunction function) {
  // The clan capacity is accepted without a log entry, since no value in this class is calculated
  // from it.
  if (function == HeroesMaxLevel)
    _maxCharacterLevel.SetDirty();
  else if (function != ModFunction::buff_clan_capacity)
    LogUnknownBuff(function);
}

}  // namespace player
