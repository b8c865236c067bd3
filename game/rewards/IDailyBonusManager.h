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
  std::optional<DailyBonus> dailyBonus;  // empty until the server has sent the page with this day

  bool isClaimed() const { return dailyBonus && dailyBonus->is_claimed == 1; }
};
using DailyBonusPtr = std::shared_ptr<const DailyBonusInfo>;

// The daily bonus: a calendar with a reward for each day. The last day of each page is called an elite day.
// Days count from 1, pages from 0.
//
// A DailyBonusPtr stays up to date until the server sends another calendar, but those from eliteDaysBonuses
// only until the next RKDailyBonusSyncCommand.
class IDailyBonusManager {
 public:
  using Days = std::vector<DailyBonusPtr>;
  virtual ~IDailyBonusManager() = default;

  Event<const std::vector<uint32_t>&> onUpdateBonusStorage;  // the server has sent the data of these days
  Event<int32_t, bool> onBonusClaimed;  // the day, and whether the calendar highlights it
  Event<> onDayTimeOut;                 // the next day begins with an RKDailyBonusSyncCommand

  // Whether a calendar was running and the daily bonus was unlocked at the last RKDailyBonusSyncCommand.
  virtual bool isDailyBonusActive() const = 0;
  virtual int32_t currentDay() const = 0;
  virtual int32_t totalDays() const = 0;
  virtual bool currentDayClaimed() const = 0;
  bool finalBonusClaimed() const { return currentDay() == totalDays() && currentDayClaimed(); }
  // Runs until the current day ends. Null before the first calendar.
  virtual std::shared_ptr<Timer> dailyTimer() const = 0;

  // The last day of each page. Its rewards are known even before the server has sent the page.
  virtual Days eliteDaysBonuses() const = 0;
  // Null if the calendar has no such day.
  virtual DailyBonusPtr GetBonusInfo(int32_t day) const = 0;
  // All days of the page that ends with `day`, or empty if none does.
  virtual Days GetDailyBonusesPage(int32_t day) const = 0;
  virtual int32_t FindCurrentPage(int32_t day) const = 0;  // 0 if the calendar has no such day
  // Requests the page's days from the server, unless this was done before. Returns whether it sent a request.
  virtual bool DownloadPageIfNeed(int32_t page) = 0;

  // Gives and shows the day's rewards if they are loaded and unclaimed. The caller must check the date.
  virtual void ClaimDailyBonus(int32_t day) = 0;
  // Claims all loaded days up to today, with only the first reward of each. Doesn't raise onBonusClaimed.
  virtual void AutoclaimAvailableBonuses() = 0;
};

}  // namespace rewards
