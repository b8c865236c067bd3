/*
 * Keeps a map of battle passes and one current pass, for which it serves the queries, claims and
 * purchases of IBattlePassManager. Sync and NewDayReceived take the server's messages, and
 * TellChange announces a change to the listeners. For the final reward and the premium pass, a
 * WhyNo function gives the reason for a refusal, and the matching Can function only tests it for
 * null. A reconnect ends both a running request for a new day and a pending purchase.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/payments/IPaymentManager.h"
#include "game/rewards/IBattlePassManager.h"
#include "libs/base/Routine.h"

namespace commands {
// Forward declarations are enough for these types, because the class below holds them only as
// references or through shared_ptr. Code that calls their members needs the full headers.
class IRKCommandDispatcher;
class IRKCommandServer;
class ISchedulerService;
}  // namespace commands
namespace core {
class DefaultCancellable;
class IHomeThreadHelper;
}  // namespace core
namespace economy {
class ICounterService;
class IRewardTaskService;
class PendingPurchases;
}  // namespace economy
namespace goals {
class IQuestService;
class Quest;
}  // namespace goals
namespace gui {
class INotificationManager;
}

namespace rewards {

class BattlePassManager final : public IBattlePassManager, public BaseRKCommandSubscriber {
 public:
  BattlePassManager(ISchedulerService& scheduler, IRKCommandServer& server, IRKCommandDispatcher& dispatcher,
                    goals::IQuestService& quests, gui::INotificationManager& notifications,
                    IHomeThreadHelper& homeThread, economy::IRewardTaskService& rewardTasks,
                    economy::ICounterService& counters, economy::PendingPurchases& purchases);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override {
    // A routine that was started with request 4 finds 5 here and ends, so it doesn't outlive the
    // connection on which it asked.
    ++_newDayRequest;
    EndPendingAction();
  }

  // The caller shares ownership, so his pass stays alive even after _currentPass has been
  // replaced.
  BattlePassPtr current() const override { return _currentPass; }
  const BattlePassDay* currentDay() const override { return Today(); }
  std::shared_ptr<Timer> dayTimer() const override;
  std::shared_ptr<Timer> remainTimer() override;
  int32_t daysCompleted() const override;

  void AddBattlePassCoins(int32_t delta) override;
  void AddPaidDay(std::string_view day, std::string_view passId) override;
  void SetPremium(std::string_view battlePassId) override;

  void ClaimDayReward(std::string_view day, bool isPremium) override;
  // Gives the reward without telling the server, and without raising battlePassChanged.
  void ClaimDayRewardSilently(std::string_view day, bool isPremium) {
    // The pass goes in by value, so the claim keeps working on the same pass even if _currentPass
    // changes meanwhile.
    ClaimDay(_currentPass, std::string(day), isPremium, false);
  }
  bool CanClaimMainReward(bool isPremReward) const override { return !WhyNoMainReward(isPremReward); }
  void ClaimMainReward(bool isPrem) override;
  bool DayRewardsClaimed() const override;
  void TryFireCurrentDayRewardsNotifications() override;

  // `errorMessage` may be null, which is the default in the interface. Calls through this class
  // must pass it, because an override doesn't inherit default arguments.
  bool CanBuyDay(std::string_view day, std::string* errorMessage) const override;
  void BuyDay(std::string_view day) override;
  bool CanBuyPremiumPass() const override { return !WhyNoPremiumPass(); }
  void BuyPremiumPass() override;
  std::shared_ptr<payments::ProductWrapper> GetPremPassProduct() const override;
  std::shared_ptr<payments::ProductWrapper> GetDayProduct() const override;

 private:
  using Pass = std::shared_ptr<RKBattlePass>;
  using Product = std::shared_ptr<payments::ProductWrapper>;
  using Action = std::shared_ptr<DefaultCancellable>;

  void Sync(const RKSyncBattlePassCommand& command);
  void NewDayReceived(const RKBattlePassNewDay& command);
  void SelectCurrentPass(bool force);
  void OnDayEnded(const std::string& timerName);
  // Both parameters are values, so the routine doesn't depend on variables of a caller that may
  // have returned while it still waits.
  static Routine AskForNewDay(Ref<BattlePassManager> manager, uint32_t request);
  void TellChange() { battlePassChanged.Shoot(current()); }

  // Const, yet the day can be changed: the manager's constness doesn't extend through the shared
  // pointer to the pass.
  BattlePassDay* Today() const;
  Pass FindBought(std::string_view passId) const;
  std::shared_ptr<goals::Quest> MainQuest() const;

  void ClaimDay(Pass pass, const std::string& tag, bool isPremium, bool tellServer);
  void ClaimPremiumTrack(Pass pass);
  void HandOver(const Pass& pass, std::vector<Reward> rewards);
  void HandOverMainReward(Pass pass, bool isPrem);
  void RebuildBadges();
  void RaiseFreeBadge();
  void RaisePremiumBadge(const std::string& tag, const BattlePassDay& day);
  void RaiseBadge(const std::string& key, std::string_view kind);

  // Why the action isn't possible now, or null if it is.
  const char* WhyNoMainReward(bool isPremReward) const;
  // The text must outlive the call, as a string literal does, because the caller gets a bare
  // pointer and doesn't free it.
  const char* WhyNoPurchase() const;
  const char* WhyNoPremiumPass() const;
  Product FindLinkedOffer(RewardType type) const;
  void EndPendingAction();

  ISchedulerService& _scheduler;
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
  goals::IQuestService& _quests;
  gui::INotificationManager& _notifications;
  IHomeThreadHelper& _homeThread;
  economy::IRewardTaskService& _rewardTasks;
  economy::ICounterService& _counters;
  economy::PendingPurchases& _purchases;
  LazyInjection<payments::IPaymentManager> _payments;

  // A pass that is removed from this map lives on as long as _currentPass or a caller still holds
  // it.
  OrderedMap<std::string, Pass> _battlePasses;
  Pass _currentPass;
  Action _pendingAction;        // the purchase of a day, or null if none is going on
  uint32_t _newDayRequest = 0;  // AskForNewDay ends when this number changes
};

}  // namespace rewards
