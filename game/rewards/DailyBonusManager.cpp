/*
 * Runs the daily bonus calendar on this device. A sync sets the current day and the elite days,
 * which divide the calendar into pages, and further days arrive when their page is requested. Sync
 * and RecieveChunkDays both pass their records through Store into one list of days, from which the
 * getters and claims read. A claim is first marked here, then reported to the server, then paid
 * out. _claimed preserves these marks when later data doesn't contain them yet.
 */
#include "game/rewards/DailyBonusManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/views/ShowCommands.h"
#include "core/commands/time/ISchedulerService.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/player/IFeatureManager.h"

namespace rewards {
namespace {

constexpr const char* DayTimerName = "daily_bonus_day_timer";
// TakeCalendar creates an entry for each day up to the last elite day, so one huge day number
// would be enough to exhaust memory. Day 100,000 is accepted, day 100,001 is dropped.
constexpr uint32_t MaxCalendarDays = 100'000;  // limits the memory that a faulty calendar can take

}  // namespace

bool DailyBonusManager::currentDayClaimed() const {
  Info today = Find(_currentDay);
  return today && today->isClaimed();
}

// ---- messages from the server

void DailyBonusManager::BindHandlers(Handlers& on) {
  on(&DailyBonusManager::Sync);
  on(&DailyBonusManager::RecieveChunkDays);
}

// Requests and claims may have been lost with the old connection. So pages are requested again, and the next
// sync tells which days are claimed.
void DailyBonusManager::OnReConnect() {
  // The loaded days stay, with their claim marks, until new data replaces them.
  _cachedPages.clear();
  _claimed.clear();
}

void DailyBonusManager::Sync(const RKDailyBonusSyncCommand& command) {
  const DailyBonusData& data = command.data;
  // Without a calendar, only _isActive changes; the old days, the current day and the timer stay.
  const bool hasCalendar = data.days && data.current_day != 0;
  _isActive = hasCalendar && _features.IsFeatureUnlockedForceImmediateCheck(FeatureType::daily_bonus);
  if (!hasCalendar) return;

  // This must precede Store, which only fills entries that exist. It also runs while the feature
  // is locked, so the getters have data anyway.
  TakeCalendar(data);
  _scheduler.ForceKillTimer(DayTimerName);
  _dayTimer = _scheduler.Register(DayTimerName, data.finished_day, data.started_day,
                                  {this, &DailyBonusManager::OnDayTimeOut});
  if (data.days->empty()) return;

  std::vector<uint32_t> stored = Store(*data.days);
  if (_isActive) DownloadPageIfNeed(FindCurrentPage(_currentDay));
  // Store has already restored local claims, so a bonus that was just claimed doesn't open the
  // window again.
  if (Info today = Find(_currentDay); _isActive && today && today->dailyBonus && !today->isClaimed())
    _dispatcher.DispatchCommand(RKShowDailyBonusWindowCommand());
  onUpdateBonusStorage.Raise(stored);
}

// Drops the loaded days if `data` is a new calendar: one with other pages, or with an earlier current day.
void DailyBonusManager::TakeCalendar(const DailyBonusData& data) {
  std::vector<Info> elite;
  for (const auto& [day, bonus] : data.elite_days)
    if (day >= 1 && day <= MaxCalendarDays)
      elite.push_back(std::make_shared<DailyBonusInfo>(DailyBonusInfo{int32_t(day), bonus}));
  // FindCurrentPage needs this order for its binary search, and the loop below takes the last
  // entry as the calendar's end.
  std::ranges::sort(elite, {}, &DailyBonusInfo::day);

  // Only day numbers are compared, not rewards. With elite days 7 and 14, going from day 8 to day
  // 9 keeps the loaded days, but going from day 14 to day 1 starts a new calendar.
  bool isSame = int32_t(data.current_day) >= _currentDay &&
                std::ranges::equal(elite, _eliteBonusInfos, {}, &DailyBonusInfo::day, &DailyBonusInfo::day);
  _eliteBonusInfos = std::move(elite);
  _currentDay = int32_t(data.current_day);
  // The elite entries have just been replaced, so the local claims must be marked in them again.
  if (isSame) return MarkEliteDays();

  _cachedPages.clear();
  _claimed.clear();
  _dailyBonuses.clear();
  // Day n gets index n - 1, on which Find relies. Elite days 7 and 14 give 14 entries, still
  // without rewards.
  for (int32_t day = 1; !_eliteBonusInfos.empty() && day <= _eliteBonusInfos.back()->day; ++day)
    _dailyBonuses.push_back(std::make_shared<DailyBonusInfo>(DailyBonusInfo{day}));
}

void DailyBonusManager::RecieveChunkDays(const RKRecieveChunkDaysCommand& command) {
  if (std::vector<uint32_t> stored = Store(command.daily_bonus_chunk_days.days); !stored.empty())
    onUpdateBonusStorage.Raise(stored);
}

std::vector<uint32_t> DailyBonusManager::Store(const Records& days) {
  std::vector<uint32_t> stored;
  for (const auto& [day, bonus] : days) {
    Info info = Find(day);
    if (!info) continue;
    // The entry is changed in place, so pointers that callers already hold show the new data.
    info->dailyBonus = bonus;
    if (_claimed.contains(info->day)) info->dailyBonus->is_claimed = 1;
    stored.push_back(day);
  }
  return stored;
}

void DailyBonusManager::OnDayTimeOut(const std::string&) { onDayTimeOut.Raise(); }

// ---- the calendar's pages

int32_t DailyBonusManager::FindCurrentPage(int32_t day) const {
  // With elite days 7 and 14, day 7 is on page 0 and day 8 on page 1. Day 15 falls back to page 0.
  auto end = std::ranges::lower_bound(_eliteBonusInfos, day, {}, &DailyBonusInfo::day);
  return end == _eliteBonusInfos.end() ? 0 : int32_t(end - _eliteBonusInfos.begin());
}

IDailyBonusManager::Days DailyBonusManager::GetDailyBonusesPage(int32_t day) const {
  int32_t page = FindCurrentPage(day);
  // The first test protects the index, since page 0 is also the answer for an empty calendar. The
  // second rejects days that don't end a page.
  if (_eliteBonusInfos.empty() || _eliteBonusInfos[page]->day != day) return {};
  return {_dailyBonuses.begin() + FirstDayOf(page) - 1, _dailyBonuses.begin() + day};
}

bool DailyBonusManager::DownloadPageIfNeed(int32_t page) {
  // The page is marked when it is requested, not when it arrives, so repeated calls send nothing
  // while the answer is pending.
  if (page < 0 || page >= std::ssize(_eliteBonusInfos) || !_cachedPages.insert(page).second) return false;
  int32_t first = FirstDayOf(page);
  // With elite days 7 and 14, page 1 gives day 8 and length 14 - 8 + 1 = 7.
  _server.SendCommandToServer(RKRequestChunkDailyBonusCommand{
      .day = uint32_t(first), .chunk_length = uint32_t(_eliteBonusInfos[page]->day - first + 1)});
  return true;
}

// ---- claims

bool DailyBonusManager::MarkClaimed(int32_t day) {
  Info info = Find(day);
  if (!info || !info->dailyBonus || info->isClaimed()) return false;
  info->dailyBonus->is_claimed = 1;
  // MarkEliteDays reads this set, so the day must be inserted first.
  _claimed.insert(day);
  MarkEliteDays();
  _server.SendCommandToServer(RKDailyBonusClaimedCommand{.day = uint32_t(day)});
  return true;
}

void DailyBonusManager::HandOver(const std::vector<Reward>& rewards) {
  _rewardTasks.HandleReward(rewards, {.type = economy::RewardTaskType::DailyBonus,
                                      .handleContext = economy::RewardHandleContext::ForceShow});
}

void DailyBonusManager::ClaimDailyBonus(int32_t day) {
  if (!MarkClaimed(day)) return;
  // MarkClaimed has ensured that the day is loaded. The copy stays valid even if the entry changes
  // during HandOver.
  const DailyBonus bonus = *Find(day)->dailyBonus;
  HandOver(bonus.rewards);
  onBonusClaimed.Raise(day, bonus.is_special == 1);
}

// `_eliteBonusInfos` contains copies of some days. This function marks the claimed days there, too.
void DailyBonusManager::MarkEliteDays() {
  for (const Info& elite : _eliteBonusInfos)
    if (_claimed.contains(elite->day)) elite->dailyBonus->is_claimed = 1;
}

void DailyBonusManager::AutoclaimAvailableBonuses() {
  std::vector<Reward> rewards;
  for (int32_t day = 1; day <= std::min(totalDays(), _currentDay); ++day)
    if (MarkClaimed(day) && !Find(day)->dailyBonus->rewards.empty())
      rewards.push_back(Find(day)->dailyBonus->rewards.front());
  HandOver(rewards);
}

}  // namespace rewards
