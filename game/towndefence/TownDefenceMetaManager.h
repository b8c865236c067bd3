/*
 * Answers questions about a town's siege from one optional record, `_siege`. While that record is
 * empty, the status reads as `safely` and the metadata as null, so callers need no other sign of
 * peace. Private methods take the commands for sync, battle start and the removal of a result
 * node, while the overridden public ones serve the rest of the game through
 * ITownDefenceMetaManager. Both sides share the record and the phase timer, so a change to either
 * shows in the next query.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/towndefence/TownDefenceMetaDataWrapper.h"

namespace buffs {
class IActionService;
class IBuffService;
}  // namespace buffs
namespace commands {
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace core {
class ILocalUserSettings;
class ISceneController;
}  // namespace core
namespace data {
class ITownDefenceLibrary;
class ITownDefencePresetsLibrary;
}  // namespace data
namespace economy {
class ICounterService;
class IPriceService;
class PendingPurchases;
class IRewardService;
}  // namespace economy
namespace player {
class IResourceLimitService;
class IResourceService;
}  // namespace player

namespace towndefence {

class TownDefenceMetaManager final : public ITownDefenceMetaManager, public BaseRKCommandSubscriber {
 public:
  TownDefenceMetaManager(IRKCommandDispatcher& dispatcher, ISchedulerService& scheduler,
                         IServerTimeModel& time, IRKCommandServer& server, ITownDefenceLibrary& library,
                         economy::IPriceService& prices, player::IResourceService& resources,
                         economy::IRewardService& rewards, ITownDefencePresetsLibrary& presets,
                         ISceneController& scenes, buffs::IActionService& actions,
                         buffs::IBuffService& buffService, player::IResourceLimitService& limits,
                         economy::ICounterService& counters, ILocalUserSettings& settings);
  static void BindHandlers(Handlers& on);
  // 0 means that no result is awaited. Without this reset, a wait begun on the old connection
  // would carry on into the new one.
  void OnReConnect() override { _pendingFinishUid = 0; }

  DefenceStatus defenceStatus() const override { return _siege ? _siege->status : DefenceStatus::safely; }
  // The pointer leads into `_siege` itself and dangles once that optional is emptied, so fetch it
  // again after a change instead of storing it.
  const TownDefenceMetaDataWrapper* metaData() const override { return _siege ? &*_siege : nullptr; }
  // Shares ownership, so a caller can keep the timer alive after the manager has dropped it. Null
  // as long as no timer is set.
  std::shared_ptr<Timer> GetPhaseProgress() override { return _phaseTimer; }
  const TownDefencePresetData* GetCurrentPreset() const override;
  void RequestSync() override;

  bool readyToShowBattleUpdate() const override;
  bool HasUnShownBattlePrepare() const override;
  void SaveBattleAsShown() override;
  bool CanStartTownBattle() const override;
  bool StartTownBattle() override;
  bool StartAutoBattle() override;
  void FinishTownBattle(const FinishBattleState& finishBattleState) override;

  std::optional<Reward> AddBlueprintSupplies(int32_t supply_value, int32_t amount) override;
  void AddInvestSupplies(int32_t count) override;

  std::optional<BuildingEffect> HasBuildingDefenceEffect(const std::string& buildingIdent) const override;
  std::optional<double> GetPriceAmountEffect() const override;
  bool IsTransacktionBuffed(CustomerType customerType) const override;
  double GetBuffValue(ActionType actionType, const std::string& buildingIdent) const override;
  std::optional<PriceContainer> GetDebuffPrice(const std::string& buildingIdent,
                                               DealType dealType) const override;
  bool CancelDebuff(const std::string& buildingIdent, DealType dealType) override;

 private:
  void SyncTowerDefence(const RKSyncTownDefenceCommand& command);
  void RemoveResultNodeFromServer(const RKTownDefenceRemoveResultNode& command);
  void StopPhaseTimer();
  // Passes on the status at the moment of expiry, not the one that held when the timer began. If
  // the siege is gone by then, listeners get `safely`.
  void PhaseTimerExpired(const std::string&) { onPhaseExpired.Shoot(defenceStatus()); }

  void CheckBattleStateAndAutoResolve();
  void LeaveField(const std::string&);
  void SetStatus(DefenceStatus status);
  void OnBattleAgreed(const RKStartTownBattle&);
  void PaySupplies();
  int64_t supplies() const;

  void OnOwnBattleFinished();
  void HandleDefenceResult();
  void RemoveResultNodeBuff(std::string buildingIdent);
  // A view without ownership, so don't keep it past a change to the nodes it covers.
  std::span<const DefenceResultNode> nodes() const;
  const DefenceResultNode* FindNode(std::string_view key) const;
  double TimeLeft(const DefenceResultNode& node) const;
  std::string sourceIdent() const;

  // The manager holds these services by reference and does not own them, so they must outlive it.
  // `_purchases` is the one that the constructor does not take.
  IRKCommandDispatcher& _dispatcher;
  ISchedulerService& _scheduler;
  IServerTimeModel& _time;
  IRKCommandServer& _server;
  ITownDefenceLibrary& _library;
  economy::IPriceService& _prices;
  LazyInjection<economy::PendingPurchases> _purchases;
  player::IResourceService& _resources;
  economy::IRewardService& _rewards;
  ITownDefencePresetsLibrary& _presets;
  ISceneController& _scenes;
  buffs::IActionService& _actions;
  buffs::IBuffService& _buffService;
  player::IResourceLimitService& _limits;
  economy::ICounterService& _counters;
  ILocalUserSettings& _settings;

  std::optional<TownDefenceMetaDataWrapper> _siege;
  std::shared_ptr<Timer> _phaseTimer;
  int64_t _pendingFinishUid = 0;  // the siege whose result this client waits for, or 0
  std::vector<std::string> _buffedCustomerTypes;
};

}  // namespace towndefence
