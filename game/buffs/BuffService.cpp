/*
 * Keeps the active buffs and passes each one to the strategy for its kind of target. Add stores a
 * buff under its key, starts a timer if the buff ends, and informs the strategy; Remove takes it
 * out of the store and the strategy again. The key joins source and template name, and also names
 * the timer, which is how a timeout finds its buff.
 */
#include "game/buffs/BuffService.h"

#include "core/commands/Handlers.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/utils/SourceIdents.h"
#include "game/buffs/strategies/BuffTargets.h"
#include "game/data/heroes/IBuffLibrary.h"

namespace buffs {

namespace {
constexpr std::string_view TimerPrefix = "buff_timer.";
}

void BuffService::BindHandlers(Handlers& on) { on(&BuffService::SyncBuffs); }

void BuffService::OnReConnect() {
  // The store and the strategies must be cleared together, or strategies would keep buffs that the
  // service no longer lists.
  _buffs.Clear();
  for (const Ref<IAnyBuffStrategy>& strategy : AllStrategies()) strategy->Clear();
}

void BuffService::SyncBuffs(const RKGameSyncBuffsCommand& command) {
  for (auto [name, message] : command.data) {
    // `message` is a copy, so the command stays unchanged. CreateBuffByMessage uses the uid as the
    // template's name.
    message.uid = name;
    AddBuff(message);
  }
}

// ---- adding and removing

std::optional<Buff> BuffService::CreateBuffByMessage(const RKBuff& message) const {
  return CreateBuffByTemplate(SourceIdents::CombineName(message.source, message.parent), message.uid,
                              message.value, message.start_time);
}

std::optional<Buff> BuffService::CreateBuffByTemplate(std::string_view sourceIdent,
                                                      std::string_view templateName, const Values& values,
                                                      double startTime) const {
  const BuffTemplate* template_ = _library[templateName];
  // Add and Remove ignore nullopt, so a name that the library doesn't know has no effect.
  if (!template_) return std::nullopt;
  // Without custom values, the template's own are used. A duration below 1 means that the buff
  // never ends; otherwise a start at 1000 and a duration of 600 give an end at 1600.
  return Buff{.sourceIdent = std::string(sourceIdent),
              .template_ = template_,
              .value = values.value_or(template_->value),
              .startTime = _time.GetTime(),
              .expireTime = template_->duration < 1 ? 0 : startTime + template_->duration};
}

void BuffService::AddBuff(std::string_view sourceIdent, std::string_view buffName,
                          const Values& customValues) {
  Add(CreateBuffByTemplate(sourceIdent, buffName, customValues, _time.GetTime()));
}

void BuffService::RemoveBuff(std::string_view sourceIdent, std::string_view buffName) {
  // This buff only describes what to remove: the stored one is found by its key, so the times
  // needn't match.
  Remove(CreateBuffByTemplate(sourceIdent, buffName, std::nullopt, _time.GetTime()));
}

void BuffService::Add(const std::optional<Buff>& buff) {
  Ref<IAnyBuffStrategy> strategy = buff ? GetStrategyByTarget(buff->template_->target) : nullptr;
  // A buff whose target has no strategy isn't stored either.
  if (!strategy) return;
  _buffs.Set(buff->key(), *buff);
  if (buff->expireTime > 0) {
    std::string timer = std::string(TimerPrefix) + buff->key();
    // When a buff is added again, the timer of the older one must go, or it would end the renewed
    // buff too early.
    _scheduler.ForceKillTimer(timer);
    _scheduler.Register(timer, buff->expireTime, buff->startTime, {this, &BuffService::OnBuffTimeout});
  }
  strategy->AddBuff(*buff);
}

void BuffService::Remove(const std::optional<Buff>& buff) {
  Ref<IAnyBuffStrategy> strategy = buff ? GetStrategyByTarget(buff->template_->target) : nullptr;
  if (!strategy) return;
  _buffs.Remove(buff->key());
  strategy->RemoveBuff(*buff);
}

void BuffService::OnBuffTimeout(const std::string& timerName) {
  // The buff may be gone by now, since Remove doesn't stop the timer; then nothing happens. The
  // std::optional parameter of Remove holds a copy of the buff, which stays valid after the entry
  // in `_buffs` is erased.
  if (const Buff* buff = _buffs.Find(std::string_view(timerName).substr(TimerPrefix.size()))) Remove(*buff);
}

void BuffService::ClearBuffsForSource(std::string_view sourceIdent) {
  const int32_t code = Buff::CreateSourceIdentCode(sourceIdent);
  // Compares the same code that the strategies get below, so that both sides drop the buffs of the
  // same source.
  _buffs.RemoveIf([&](const auto& entry) { return entry.value.CreateSourceIdentCode() == code; });
  for (const Ref<IAnyBuffStrategy>& strategy : AllStrategies()) strategy->ClearForSource(code);
}

std::vector<Buff> BuffService::GetBuffs() const {
  std::vector<Buff> buffs;
  for (const auto& [key, buff] : _buffs) buffs.push_back(buff);
  return buffs;
}

// ---- strategies

Ref<IAnyBuffStrategy> BuffService::GetStrategyByTarget(ModTargetType target) {
  // A null result is cached as well, so a target without a strategy is looked up only once.
  if (auto known = _strategyCache.find(target); known != _strategyCache.end()) return known->second;
  return _strategyCache[target] = FindStrategy(target);
}

Ref<IAnyBuffStrategy> BuffService::FindStrategy(ModTargetType target) const {
  switch (target) {
    case ModTargetType::inv_item:
      return _ioc.GetClass<IBuffStrategy<inventory::InventoryItem>>();
    case ModTargetType::blueprint:
      return _ioc.GetClass<IBuffStrategy<craft::BlueprintItem>>();
    case ModTargetType::map_item:
      return _ioc.GetClass<IBuffStrategy<shop::MapItemWrapper>>();
    // Both targets are served by the strategy for heroes.
    case ModTargetType::hero:
    case ModTargetType::character_exp:
      return _ioc.GetClass<IBuffStrategy<heroes::Hero>>();
    case ModTargetType::factory:
      return _ioc.GetClass<IBuffStrategy<player::IResourceFactory>>();
    case ModTargetType::worker:
      return _ioc.GetClass<IBuffStrategy<player::Worker>>();
    case ModTargetType::dungeon_room:
      return _ioc.GetClass<IBuffStrategy<dungeons::DungeonRoom>>();
    case ModTargetType::player:
      return _ioc.GetClass<IBuffStrategy<player::PlayerModel>>();
    case ModTargetType::reagent_modifier:
      return _ioc.GetClass<IBuffStrategy<dungeons::DropModifier>>();
    // Buffs on these targets have no strategy, so Add and Remove ignore them.
    case ModTargetType::dungeon:
    case ModTargetType::champion:
      break;
  }
  return nullptr;
}

// Walks the numeric values from 0 to character_exp, so an enumerator added after that one would be
// left out. A strategy that serves two targets can be in the result twice, so callers must only do
// what may be repeated, such as clearing.
std::vector<Ref<IAnyBuffStrategy>> BuffService::AllStrategies() {
  std::vector<Ref<IAnyBuffStrategy>> all;
  for (int32_t target = 0; target <= int32_t(ModTargetType::character_exp); ++target)
    if (Ref<IAnyBuffStrategy> strategy = GetStrategyByTarget(ModTargetType(target))) all.push_back(strategy);
  return all;
}

}  // namespace buffs
