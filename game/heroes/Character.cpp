/*
 * Computes a character's stats and keeps his gear, perks, skills and state. RefreshStats adds up
 * the source value of each stat from the level, lasting gains and worn items. The callback given
 * to each stat value leads through AskForStatsUpdate and CheckForModifiation to ModifyBuff, which
 * applies the buffs to the source. GetStat finally multiplies the result by the factors that skill
 * effects have put into _statMultipliers. Code that changes the level or the gear must therefore
 * end with RefreshStats.
 */
#include "game/heroes/Character.h"

#include <algorithm>

#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/utils/SourceIdents.h"
#include "core/utils/StringExtensions.h"
#include "game/data/dungeons/HazardTemplate.h"
#include "game/data/heroes/PerkTemplate.h"
#include "game/economy/values/LogicCalculator.h"
#include "game/inventory/goods/InventoryFilter.h"
#include "game/inventory/goods/InventoryItem.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/scene/CharacterLooks.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace heroes {

namespace {

using economy::LogicCalculator;

// This buff changes no stat but _expBonus, so it is handled apart from the table below.
constexpr ModFunction ExpGain = ModFunction::buff_class_exp_gain;

// Every stat, and the buff that changes it.
struct StatBuff {
  Stats stat;
  ModFunction function = ModFunction::none;
};
// The constructor creates one value for each entry, so a stat missing here reads as 0 in GetStat
// and is refused by ModifySelf. The last four have no buff. Stats::primary is left out on purpose
// of lookup: it stands for the character's main stat and has no value of its own.
constexpr StatBuff AllStats[] = {{Stats::melee, ModFunction::buff_class_stat_melee},
                                 {Stats::ranged, ModFunction::buff_class_stat_ranged},
                                 {Stats::search, ModFunction::buff_class_stat_search},
                                 {Stats::stealth, ModFunction::buff_class_stat_stealth},
                                 {Stats::survival, ModFunction::buff_class_stat_surv},
                                 {Stats::tech, ModFunction::buff_class_stat_tech},
                                 {Stats::combat, ModFunction::buff_class_stat_combat},
                                 {Stats::perception, ModFunction::buff_class_stat_perception},
                                 {Stats::wits, ModFunction::buff_class_stat_wits},
                                 {Stats::luck, ModFunction::buff_class_stat_luck},
                                 {Stats::stamina, ModFunction::buff_class_stat_stamina},
                                 {Stats::breakChance},
                                 {Stats::attack},
                                 {Stats::crit},
                                 {Stats::hp}};

// Returns a copy, because for a missing argument there is no string to refer to.
std::string ArgOf(const buffs::IModifyAgent::Args& args, std::string_view name) {
  const std::string* value = args.Find(name);
  return value ? *value : "";
}

}  // namespace

Character::Character(const CharacterTemplate& template_, uint32_t uid, int32_t level, int32_t exp,
                     Customisations customisations, double statToPowerKoef, Gear gear)
    : _template(template_),
      _levels(LevelList::FromDictData(template_.levels)),
      _uid(uid),
      _statToPowerKoef(statToPowerKoef),
      _level(level),
      _exp(exp),
      _customisations(std::move(customisations)),
      _inventory(std::move(gear)),
      _expBonus([this] { CheckForModifiation(ExpGain); }, 1),
      _skills(*this, {uid, SkillScope::Character}) {
  // The callbacks capture this, so they would still point to the old object if a character were
  // copied or moved.
  for (const StatBuff& each : AllStats)
    _stats.try_emplace(each.stat, [this, stat = each.stat] { AskForStatsUpdate(stat); }, 0);
  // Must come after the loop, because it only fills values that already exist. In a constructor,
  // virtual calls don't reach the overrides of derived classes yet.
  RefreshStats();
}

// ---- looks

bool Character::isFemale() const {
  // One matching item is enough, and a character without customisations counts as not female.
  return std::ranges::any_of(
      _customisations, [](const auto& item) { return item->ident().find("female") != std::string::npos; });
}

scene::CharacterLooks Character::looks() const {
  scene::CharacterLooks looks{.uid = _uid,
                              .characterType = characterType(),
                              .name = _name,
                              .customisations = _customisations,
                              .portraitColors = _template.client.portrait_colors};
  for (const auto& [slot, item] : _inventory) looks.inventory.push_back({&item->template_(), item->rarity()});
  return looks;
}

// ---- stats

int32_t Character::GetStat(Stats stat) const {
  // The stat is translated first, so that the multipliers below are matched against the real main
  // stat. A value of 50 with factors 1.5 and 2 gives 150.
  auto found = _stats.find(stat == Stats::primary ? mainStat() : stat);
  return found == _stats.end() ? 0 : ToInt32(found->second.value() * GetMultiplierFor(found->first));
}

double Character::GetMultiplierFor(Stats stat) const {
  double product = 1;
  // A mask can hold several stats, and one common bit is enough. Without a match the product stays
  // 1 and changes nothing.
  for (const Multiplier& multiplier : _statMultipliers)
    if ((multiplier.mask & stat) != Stats::none) product *= multiplier.factor;
  return product;
}

int32_t Character::GetRawStat(Stats stat, int32_t level) const {
  const CharacterLevel* data = GetByLevel(level);
  // A level without data gives INT32_MAX, while a stat that the level doesn't mention gives 0.
  // Code that adds the result to something must check the level first, as RefreshStats does.
  if (!data) return INT32_MAX;
  const int32_t* value = data->stats.Find(stat);
  return value ? *value : 0;
}

int32_t Character::PowerOf(double stats) const { return ToInt32(_statToPowerKoef * stats); }

void Character::PrintStats() const {
  for (const StatBuff& each : AllStats)
    CustomLog::LogWarning(Format("[{0}] [{1}] : {2}", _uid, each.stat, GetStat(each.stat)));
}

void Character::RefreshStats() {
  for (auto& [stat, value] : _stats) {
    // The sum is a double and is converted once at the end, so adding can't overflow an int32_t.
    // For a main stat with 10 from the level, 3 gained, and an item that gives 4 to it and 2 to
    // the primary stat, it is 19.
    double sum = GetByLevel(_level) ? GetRawStat(stat, _level) : 0;
    // These gains come from ModifySelf. They are kept apart because the source value is rebuilt
    // from nothing here and would lose them.
    if (auto gained = _selfUpdatesStats.find(stat); gained != _selfUpdatesStats.end()) sum += gained->second;
    for (const auto& [slot, item] : _inventory) {
      sum += item->GetStatValue(stat);
      if (stat == mainStat()) sum += item->GetStatValue(Stats::primary);
    }
    value.SetSourceValue(ToInt32(sum));
  }
  // A has_gear condition depends on the worn items, so the skills are checked again after each
  // change.
  _skills.CheckSkillEffects();
}

void Character::AskForStatsUpdate(Stats stat) {
  // The result of the search is used unchecked, which holds because the callbacks are made from
  // the entries of AllStats. Any other caller must pass one of those stats too.
  const ModFunction function = std::ranges::find(AllStats, stat, &StatBuff::stat)->function;
  if (function != ModFunction::none) return CheckForModifiation(function);
  StatValue& value = _stats.at(stat);
  // No buff will set this value, so it takes its source unchanged.
  value.SetValue(value.sourceValue());
}

// ---- levels

std::string Character::sourceIdent() const {
  return SourceIdents::CombineName(SourceIdents::CHARACTER, id());
}

int32_t Character::expToNextLevel() const {
  // After the last level there is no goal, and INT32_MAX takes its place.
  const MilestoneData* next = _levels.TryGetLevelAfter(_level);
  return next ? next->goal : INT32_MAX;
}

bool Character::isCappedLevel() const {
  // Capped means that the player's limit, not the template, stops the character. With levels up to
  // 60 and a limit of 40, he is capped at 40, but at 60 he is at the maximum and not capped.
  return !isMaxLevel() &&
         TheGame::ioc().Require<player::IPlayerManager>().GetPlayer().GetMaxCharacterLevel() <= _level;
}

// The level isn't checked here. One without data leaves only gains and gear in the stats.
void Character::SetLevel(int32_t level, bool) {
  _level = level;
  RefreshStats();
}

// ---- gear and perks

ItemPtr Character::GetItemInSlot(uint32_t slot) const {
  const ItemPtr* item = _inventory.Find(slot);
  return item ? *item : nullptr;
}

ItemPtr Character::Wear(uint32_t slot, ItemPtr item) {
  // Must be read before the slot changes. The caller gets the item that was taken off, or null if
  // the slot was empty. Passing a null item just empties the slot.
  ItemPtr old = GetItemInSlot(slot);
  if (item)
    _inventory.Set(slot, std::move(item));
  else
    _inventory.Remove(slot);
  RefreshStats();
  return old;
}

const PerkSlot* Character::FindPerkSlot(int32_t slot) const {
  auto found = std::ranges::find(_perks, slot, &PerkSlot::slot);
  // Points into _perks, so it is valid only until SetPerks replaces the list.
  return found == _perks.end() ? nullptr : &*found;
}

void Character::SetPerks(std::vector<PerkSlot> perks) {
  _perks = std::move(perks);
  // The sort is stable, so entries with the same slot number keep their order, and searches find
  // the one that came first.
  std::ranges::stable_sort(_perks, {}, &PerkSlot::slot);
}

const PerkTemplate* Character::SyncPerkSlot(const PerkSlot& perkSlot) {
  auto own = std::ranges::find(_perks, perkSlot.slot, &PerkSlot::slot);
  if (own == _perks.end()) {
    CustomLog::LogError(Format("Perk slot {0} not found for hero {1}", perkSlot.slot, _uid));
    return nullptr;
  }
  // Only the re-roll count and the perk are taken over. The result is the previous perk, and null
  // can mean either an unknown slot or one that was empty.
  own->hardReRolls = perkSlot.hardReRolls;
  return std::exchange(own->perk, perkSlot.perk);
}

bool Character::CanAffectHazard(const HazardTemplate& hazard) const {
  // A slot may hold no perk, so the pointer is checked before its name is read.
  return std::ranges::any_of(
      _perks, [&](const PerkSlot& slot) { return slot.perk && hazard.IsClosedBy(slot.perk->name); });
}

// ---- the character's state

CharacterStatus& Character::status() const {
  // Reading the status is what ends a rest that has run out, so code that uses _status directly
  // may still see the old state.
  UpdateCharacterState(false);
  return _status;
}

void Character::UpdateCharacterState(bool forceUpdateCall) const {
  const bool isResting = _status.state == CharacterState::Resting;
  // The comparison is strict: a rest that ends at 100 still lasts at 100 and is over just after
  // it. The update call below is made only when forced, so status() doesn't cause one for a state
  // that merely continues.
  if (isResting && TheGame::ioc().Require<IServerTimeModel>().GetTime() > _status.stateEndTime)
    _status.SetReadyState();
  else if (forceUpdateCall && (isResting || _status.state == CharacterState::InDungeon))
    _status.CallStateUpdate();
}

// Doesn't set the state InDungeon: CharacterManager::OnCharacterRunStarted does that.
void Character::SyncCharacterState(const RKCharacter& data) {
  // A rest that started at 1000 and lasts 600 ends at 1600, the time that UpdateCharacterState
  // compares with. A status not named here leaves the state as it is.
  if (data.status == "rest")
    status().SetRestStatus(data.rest_started_at, data.rest_started_at + data.rest_duration);
  else if (data.status == "closed")
    status().state = CharacterState::Lock;
  // If the run id is 0, the character was just sent into a dungeon: "available" is outdated.
  else if (data.status == "available" && !(_status.state == CharacterState::InDungeon && _status.runId == 0))
    status().SetReadyState();
  else if (data.status == "on_runner")
    status().SetInRunnerGameState();
}

void Character::SyncMarkers(const RKCharacter& data) {
  // A missing marker means the same as 0, so an injury ends when the server stops sending it.
  const int32_t* injury = data.markers.Find("injury");
  _markers.injured = injury && *injury != 0;
}

// ---- buffs

Character::StatValue* Character::StatOf(ModFunction function) {
  const StatBuff* found = std::ranges::find(AllStats, function, &StatBuff::function);
  // ModFunction::none must be excluded, because the search would find the first stat without a
  // buff, breakChance.
  return function == ModFunction::none || found == std::end(AllStats) ? nullptr : &_stats.at(found->stat);
}

// Always starts from the source value and not from the current one, so repeated calls don't pile
// up the same buffs. Functions that concern neither exp nor a stat are ignored.
void Character::ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) {
  if (function == ExpGain)
    _expBonus.SetValue(LogicCalculator::CalculateValue(_expBonus.sourceValue(), sum));
  else if (StatValue* stat = StatOf(function))
    stat->SetValue(LogicCalculator::CalculateValue(stat->sourceValue(), sum));
}

// Only marks the value as outdated. The new number is set by ModifyBuff.
void Character::ModFunctionUpdated(ModFunction function) {
  if (function == ExpGain)
    _expBonus.SetDirty();
  else if (StatValue* stat = StatOf(function))
    stat->SetDirty();
}

void Character::ModifySelf(ModFunction function, int32_t value, const Args& args) {
  // A level that is missing or isn't a number becomes 0.
  if (function == ModFunction::action_add_skill)
    return _skills.AddSkill(ArgOf(args, "name"), ParseNumber<int32_t>(ArgOf(args, "level")).value_or(0));
  if (function != ModFunction::change_stats && function != ModFunction::action_change_stats)
    return CustomLog::LogError(Format("ModifySelf Modfuction {0} not implemented for hero type", function));

  Stats stat = Stats::none;
  // The second check refuses names that are valid in the enum but have no value here, such as
  // primary.
  if (!tryParseEnum(ArgOf(args, "type"), &stat) || !_stats.contains(stat))
    return CustomLog::LogError(Format("A character has no stat \"{0}\"", ArgOf(args, "type")));
  // The change is recorded twice: in the gains for later calls of RefreshStats, and in the source
  // value for now. With a gain of 3, a source of 20 and a change of 2, they become 5 and 22, and a
  // later refresh also arrives at 22.
  _selfUpdatesStats[stat] = ToInt32(double(_selfUpdatesStats[stat]) + value);
  StatValue& changed = _stats.at(stat);
  changed.SetSourceValue(ToInt32(double(changed.sourceValue()) + value));
}

// ---- skills

bool Character::CheckSkillCondition(const SkillCondition& condition) const {
  // Other conditions count as met here.
  if (condition.fn != SkillConditionFunc::has_gear) return true;
  const inventory::InventoryFilter filter(condition.args.filter);
  // A single worn item has to pass the whole filter. Several items can't satisfy it together.
  return std::ranges::any_of(_inventory,
                             [&](const auto& worn) { return filter.FitsAllFilters(*worn.value); });
}

void Character::ExecuteSkillEffect(const SkillEffect& skillEffect) {
  const std::vector<Stats>& stats = skillEffect.args.stat;
  if (skillEffect.func != SkillFunc::modify_stat || stats.empty()) return;
  const double factor = skillEffect.args.value / LogicCalculator::Delimeter();
  // If the first stat is primary, the main stat replaces the whole list and further entries are
  // ignored.
  const Stats mask = stats.front() == Stats::primary ? mainStat() : SkillExtensions::CombineInMask(stats);
  // The list stays sorted by factor, with a new one after its equals. The same set of factors is
  // thus multiplied in the same order however the effects arrived, and rounding can't make the
  // results differ.
  _statMultipliers.insert(std::ranges::upper_bound(_statMultipliers, factor, {}, &Multiplier::factor),
                          {factor, mask, &skillEffect});
}

void Character::RemoveSkillEffect(const SkillEffect& skillEffect) {
  // Effects are recognised by address, so the caller must pass the same object that was given to
  // ExecuteSkillEffect, not an equal copy.
  std::erase_if(_statMultipliers,
                [&](const Multiplier& multiplier) { return multiplier.effect == &skillEffect; });
}

}  // namespace heroes
