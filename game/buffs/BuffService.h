/*
 * Declares the service that holds the active buffs in one ordered map, next to a cache of the
 * strategies by target type. A server message is first converted to an optional Buff, which goes
 * straight to Add or Remove, so both have to accept an empty value. The library, the clock, the
 * scheduler and the container are held by reference, so they must outlive the service.
 */
#pragma once

#include <map>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/buffs/IBuffService.h"
#include "game/buffs/IBuffStrategy.h"
#include "game/data/heroes/HeroEnums.h"
#include "libs/base/OrderedMap.h"

namespace commands {
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace data {
class IBuffLibrary;
}  // namespace data
namespace payloads {
struct RKGameSyncBuffsCommand;
}  // namespace payloads

namespace buffs {

class BuffService final : public IBuffService, public BaseRKCommandSubscriber {
 public:
  BuffService(IBuffLibrary& library, IServerTimeModel& time, ISchedulerService& scheduler, IIoC& ioc)
      : _library(library), _time(time), _scheduler(scheduler), _ioc(ioc) {}
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  void AddBuff(std::string_view sourceIdent, std::string_view buffName, const Values& customValues) override;
  // The conversion result is passed on unchecked; Add receives nullopt if the message gives no
  // buff.
  void AddBuff(const RKBuff& message) override { Add(CreateBuffByMessage(message)); }
  void RemoveBuff(const RKBuff& message) override { Remove(CreateBuffByMessage(message)); }
  void RemoveBuff(std::string_view sourceIdent, std::string_view buffName) override;
  void ClearBuffsForSource(std::string_view sourceIdent) override;
  // Returns a copy, so changes to the vector don't reach the service.
  std::vector<Buff> GetBuffs() const override;

 private:
  void SyncBuffs(const RKGameSyncBuffsCommand& command);
  std::optional<Buff> CreateBuffByMessage(const RKBuff& message) const;
  std::optional<Buff> CreateBuffByTemplate(std::string_view sourceIdent, std::string_view templateName,
                                           const Values& values, double startTime) const;
  void Add(const std::optional<Buff>& buff);
  void Remove(const std::optional<Buff>& buff);
  void OnBuffTimeout(const std::string& timerName);

  // Returns an empty reference if buffs can't apply to this kind of target.
  Ref<IAnyBuffStrategy> GetStrategyByTarget(ModTargetType target);
  Ref<IAnyBuffStrategy> FindStrategy(ModTargetType target) const;
  std::vector<Ref<IAnyBuffStrategy>> AllStrategies();

  IBuffLibrary& _library;
  IServerTimeModel& _time;
  ISchedulerService& _scheduler;
  IIoC& _ioc;
  OrderedMap<std::string, Buff> _buffs;  // by Buff::key()
  // Each target type has at most one entry, so buffs for the same type can share one strategy
  // reference.
  std::map<ModTargetType, Ref<IAnyBuffStrategy>> _strategyCache;
};

}  // namespace buffs
