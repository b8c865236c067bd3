/*
 * Declares the one object that holds the outposts' states and has three kinds of callers. The game
 * uses it through IOutpostsManager, the game loop calls TickTack, and the server's messages reach
 * the private handlers. All of them work on the same list of states. Ticks use the device's clock
 * and ads the server's time, so the two must not be mixed.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/loop/ITickTackManager.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/UnlockedOutpostRewardService.h"

namespace commands {
class IRKCommandServer;
class IServerTimeModel;
}  // namespace commands
namespace data {
class IMapItemLibrary;
class IOutpostLibrary;
}  // namespace data
namespace economy {
class IRewardService;
class IRewardTaskService;
}  // namespace economy
namespace payloads {
struct RKOutpostChangeWorking;
struct RKOutpostClose;
struct RKOutpostResRecalc;
struct RKOutpostsSync;
}  // namespace payloads

namespace outposts {

// After a reconnect, the outposts keep their states until the server's sync updates them.
class OutpostsManager final : public IOutpostsManager, public ITicktackable, public BaseRKCommandSubscriber {
 public:
  OutpostsManager(IOutpostLibrary& library, IMapItemLibrary& furniture, economy::IRewardService& rewards,
                  economy::IRewardTaskService& rewardTasks, IServerTimeModel& time, IRKCommandServer& server,
                  IRKCommandDispatcher& dispatcher, ITickTackManager& ticks);
  // A static member, so that it can name the private handlers below.
  static void BindHandlers(Handlers& on);
  void TickTack() override;

  UnlockedOutpostRewardService& unlockOutpostRewardService() override { return _unlockOutpostRewardService; }
  OutpostState* GetOutpostState(Id outpostName) const override;
  std::vector<OutpostState*> GetOutpostStates() const override;

  const std::string& currentOutpost() const override { return _currentOutpost; }
  // Returns null without logging if there is no current outpost, unlike GetOutpostState.
  OutpostState* currentOutpostState() const override { return Find(_currentOutpost); }
  void SetCurrentOutpost(Id outpostId) override;

  // Taken by value, so a caller that no longer needs its map can move it in.
  void SetOutpostMapData(Id outpostName, shop::MapData mapData) override;
  void AddFurniture(Id outpostName, const MapItem& item) override;
  void ChangePrestige(Id outpostId, int32_t prestigeCount) override;
  void SetCounterBlockedIfChanged(Id outpostId, bool newBlocked) override;
  void OnUpdateCounter(Id outpostId, int32_t newLevel) override;

  void ClaimReward(Id outpostId) override;
  bool CanShowAdByServer(Id outpostId) const override;
  void UpdateLastAdvertisement(Id outpostId) override;
  Amounts CalculateSkippedResources(Id outpostId) const override;
  void TakeAdReward(const Amounts& rewards) override;

 private:
  void Sync(const RKOutpostsSync& command);
  void OnOutpostClosed(const RKOutpostClose& command);
  void RecalcResources(const RKOutpostResRecalc& command);
  void SetWorked(const RKOutpostChangeWorking& command);

  // Returns null for an unknown outpost and logs nothing, so callers choose how to react. Require
  // is for those that can't go on without the outpost.
  OutpostState* Find(Id outpostId) const;
  OutpostState& Require(Id outpostId) const;
  OutpostState* FindOrCreate(Id outpostId);  // null if the data has no such outpost
  void UpdateLimits(OutpostState& outpost) const;
  // Adds the income of these seconds. Returns whether a number that the player sees has changed.
  bool Grow(OutpostState& outpost, double seconds);

  // These services are held by reference and must outlive the manager.
  IOutpostLibrary& _library;
  IMapItemLibrary& _furniture;
  economy::IRewardService& _rewards;
  economy::IRewardTaskService& _rewardTasks;
  IServerTimeModel& _time;
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;

  // Callers get plain pointers to these states. Each state has its own allocation, so its address
  // stays the same when the vector grows.
  std::vector<std::unique_ptr<OutpostState>> _outpostStates;
  // A name rather than a pointer; it is empty if there is no current outpost.
  std::string _currentOutpost;
  // Empty until the first tick, which therefore adds no income.
  std::optional<double> _lastTime;  // the time of the last tick, by the device's clock
  UnlockedOutpostRewardService _unlockOutpostRewardService;
};

}  // namespace outposts
