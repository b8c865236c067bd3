/*
 * Holds the state of the daily bonus calendar: its days, the elite days that end its pages, and
 * the pages requested and days claimed so far. The inline lookups rely on how the lists are built,
 * with day n at index n - 1 and each page beginning right after the previous elite day. Callers
 * get days as shared pointers to const data, so they see updates but can't make them.
 */
#pragma once

#include <set>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/rewards/IDailyBonusManager.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
class ISchedulerService;
}  // namespace commands
namespace economy {
class IRewardTaskService;
}
namespace player {
class IFeatureManager;
}

namespace rewards {

class DailyBonusManager final : public IDailyBonusManager, public BaseRKCommandSubscriber {
 public:
  DailyBonusManager(ISchedulerService& scheduler, economy::IRewardTaskService& rewardTasks,
                    player::IFeatureManager& features, IRKCommandServer& server,
                    IRKCommandDispatcher& dispatcher)
      : _scheduler(scheduler),
        _rewardTasks(rewardTasks),
        _features(features),
        _server(server),
        _dispatcher(dispatcher) {}
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  bool isDailyBonusActive() const override { return _isActive; }
  int32_t currentDay() const override { return _currentDay; }
  // Also counts days whose rewards haven't been loaded.
  int32_t totalDays() const override { return int32_t(_dailyBonuses.size()); }
  bool currentDayClaimed() const override;
  // Each sync with a calendar stores another timer, so a caller should fetch it again afterwards.
  std::shared_ptr<Timer> dailyTimer() const override { return _dayTimer; }

  Days eliteDaysBonuses() const override { return {_eliteBonusInfos.begin(), _eliteBonusInfos.end()}; }
  DailyBonusPtr GetBonusInfo(int32_t day) const override { return Find(day); }
  Days GetDailyBonusesPage(int32_t day) const override;
  int32_t FindCurrentPage(int32_t day) const override;
  bool DownloadPageIfNeed(int32_t page) override;

  void ClaimDailyBonus(int32_t day) override;
  void AutoclaimAvailableBonuses() override;

 private:
  using Info = std::shared_ptr<DailyBonusInfo>;
  using Records = OrderedMap<uint32_t, DailyBonus>;

  void Sync(const RKDailyBonusSyncCommand& command);
  void TakeCalendar(const DailyBonusData& data);
  void RecieveChunkDays(const RKRecieveChunkDaysCommand& command);
  std::vector<uint32_t> Store(const Records& days);
  void OnDayTimeOut(const std::string& timerName);
  bool MarkClaimed(int32_t day);
  void MarkEliteDays();
  void HandOver(const std::vector<Reward>& rewards);
  // The 64-bit parameter holds each uint32_t day of the server unchanged, so a huge number can't
  // turn negative before the range check.
  Info Find(int64_t day) const { return day >= 1 && day <= totalDays() ? _dailyBonuses[day - 1] : nullptr; }
  // With elite days 7 and 14, page 0 begins at day 1 and page 1 at day 8. The caller must make
  // sure that the page exists.
  int32_t FirstDayOf(int32_t page) const { return page > 0 ? _eliteBonusInfos[page - 1]->day + 1 : 1; }

  ISchedulerService& _scheduler;
  economy::IRewardTaskService& _rewardTasks;
  player::IFeatureManager& _features;
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;

  bool _isActive = false;
  // 0 until the first calendar; Find returns null for it.
  int32_t _currentDay = 0;
  std::shared_ptr<Timer> _dayTimer;
  // An elite day has a separate object in each list, so a claim must be marked in both.
  std::vector<Info> _eliteBonusInfos, _dailyBonuses;  // both sorted by day
  std::set<int32_t> _cachedPages;
  // The days claimed since the last connect. The server may not know of them yet.
  std::set<int32_t> _claimed;
};

}  // namespace rewards
