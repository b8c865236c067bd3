#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "core/commands/payloads/quests/DailyBonusPayloads.h"
#include "libs/base/Event.h"

namespace commands {
class Timer;
}

namespace rewards {

struct DailyBonusInfo {
  int32_t day = 0;
  std::optional<DailyBonus> dailyBonus;  // empty until the page with this day has come

  bool isClaimed() const { return dailyBonus && dailyBonus->is_claimed == 1; }
};
using DailyBonusPtr = std::shared_ptr<const DailyBonusInfo>;

// The calendar with a reward for each day. Days count from 1, pages from 0; each page ends with an elite day.
// A DailyBonusPtr shows all changes until a sync brings another calendar.
class IDailyBonusManager {
 public:
  using Days = std::vector<DailyBonusPtr>;
  virtual ~IDailyBonusManager() = default;

  Event<const std::vector<uint32_t>&> onUpdateBonusStorage;  // the data of these days has come
  Event<int32_t, bool> onBonusClaimed;                       // the day, and whether it is special
  Event<> onDayTimeOut;  // the day is over; the next one begins with a sync

  // Whether the last sync had a calendar and the feature was open. Unused.
  virtual bool isDailyBonusActive() const = 0;
  virtual int32_t currentDay() const = 0;
  virtual int32_t totalDays() const = 0;
  virtual bool currentDayClaimed() const = 0;
  bool finalBonusClaimed() const { return currentDay() == totalDays() && currentDayClaimed(); }
  virtual std::shared_ptr<Timer> dailyTimer() const = 0;  // null before the first calendar

  // The elite days have records of their own, which are always there. Each sync replaces them.
  virtual Days eliteDaysBonuses() const = 0;
  // Null if the calendar has no such day.
  virtual DailyBonusPtr GetBonusInfo(int32_t day) const = 0;
  // The page that ends with this day; empty unless it is an elite day.
  virtual Days GetDailyBonusesPage(int32_t day) const = 0;
  // 0 for a day outside the calendar.
  virtual int32_t FindCurrentPage(int32_t day) const = 0;
  // Asks the server for the page's days, unless it was asked before. Returns whether it was asked now.
  virtual bool DownloadPageIfNeed(int32_t page) = 0;

  // Shows and gives the day's rewards, once. The caller checks that the day has come.
  virtual void ClaimDailyBonus(int32_t day) = 0;
  // Gives the first reward of every unclaimed day up to today, if the day's data has come. Raises no event.
  virtual void AutoclaimAvailableBonuses() = 0;
};

}  // namespace rewards
