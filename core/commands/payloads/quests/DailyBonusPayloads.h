#pragma once

#include <optional>
#include <vector>

#include "core/commands/Command.h"
#include "game/data/Reward.h"

// A calendar with a reward for each day. Days are numbered from 1. The last day of each page is an elite day.
namespace payloads {

void RegisterDailyBonusPayloads(CommandList& list);

struct DailyBonus {
  uint32_t is_special = 0, is_claimed = 0;
  std::vector<Reward> rewards;
  FIELDS(is_special, is_claimed, rewards)
};
struct DailyBonusData {
  uint32_t current_day = 0;                  // 0: there is no calendar now
  double finished_day = 0, started_day = 0;  // the end and the start of the current day
  // Some of the days; RKRequestChunkDailyBonusCommand requests others. None: there is no calendar now.
  std::optional<OrderedMap<uint32_t, DailyBonus>> days;
  OrderedMap<uint32_t, DailyBonus> elite_days;  // the last day of each page of the calendar
  FIELDS(current_day, finished_day, started_day, days, elite_days)
};
struct RKDailyBonusSyncCommand : SyncCommand<"xclient.sync.daily_bonus", SyncOrder::DailyBonus> {
  DailyBonusData data;
  FIELDS(data)
};

// Asks the server for one page of the calendar: `chunk_length` days, beginning with `day`.
struct RKRequestChunkDailyBonusCommand : Command<"xserver.get_chunk_daily_bonus"> {
  uint32_t day = 0, chunk_length = 0;
  FIELDS(day, chunk_length)
};
struct DailyBonusChunk {
  uint32_t start_day = 0;
  OrderedMap<uint32_t, DailyBonus> days;
  FIELDS(start_day, days)
};
// The answer to RKRequestChunkDailyBonusCommand.
struct RKRecieveChunkDaysCommand : Command<"xclient.daily_bonus.chunk_days"> {
  DailyBonusChunk daily_bonus_chunk_days;
  FIELDS(daily_bonus_chunk_days)
};

struct RKDailyBonusClaimedCommand : Command<"xserver.daily_bonus_claim_day"> {
  uint32_t day = 0;
  FIELDS(day)
};
struct RK_DEV_ChangeDayDurationCommand : Command<"xserver.dev_daily_bonus_day_duration"> {
  uint32_t time = 0;
  FIELDS(time)
};

}  // namespace payloads
