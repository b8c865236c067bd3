#include <algorithm>

#include "demo/rules/Player.h"
#include "demo/rules/Rewards.h"
#include "demo/rules/Rules.h"

// The fake servers keep the calendar of daily rewards, and send it with all days up to today. The next day
// begins when today is over and the player is in the game, so he can't miss a day.
namespace demo {
namespace {

constexpr const char* Calendar = "xclient.sync.daily_bonus";

Json::Array Days(RuleContext& context) {
  return PayByLevel(context, context.Data("dailyBonus")["days"]).items();
}

// Returns false if the next day can't begin yet.
bool TurnToNextDay(RuleContext& context) {
  const Json kept = context.Kept(Calendar)["data"];
  if (kept.isNull() || context.now() < kept["finished_day"].AsReal()) return false;
  const Json& plan = context.Data("dailyBonus");
  if (!context.Data("dailyBonusComes").AsBool() || context.levelOfPlayer() < plan["fromLevel"].AsWhole())
    return false;

  const Json::Array days = Days(context);
  size_t today = size_t(kept["current_day"].AsWhole()) % days.size() + 1;
  // A new calendar drops the rewards of the old one, so it waits until the player has claimed them all.
  if (today == 1 && std::ranges::any_of(kept["days"].members(), [](const auto& day) {
        return day.value["is_claimed"].AsWhole() == 0;
      }))
    return false;
  Json& data = context.Change(Calendar).Member("data");
  if (today == 1) {
    data = Json::Object();
    for (size_t day = 1; day <= days.size(); ++day)
      if (days[day - 1]["is_special"].AsWhole())
        data.Member("elite_days").Member(std::to_string(day)) = days[day - 1];
  }
  data.Member("days").Member(std::to_string(today)) = days[today - 1];
  if (days[today - 1]["is_special"].AsWhole())
    data.Member("elite_days").Member(std::to_string(today)) = days[today - 1];
  data.Member("current_day") = today;
  data.Member("started_day") = context.now();
  const double day = context.Notes("dailyBonus")["daySeconds"].AsReal(plan["daySeconds"].AsReal());
  data.Member("finished_day") = BeginOfDay(context.now(), kept["finished_day"].AsReal(), day) + day;
  return true;
}

void SendPage(RuleContext& context) {
  const Json kept = context.Kept(Calendar)["data"]["days"];
  int64_t first = context.args()["day"].AsWhole(), end = first + context.args()["chunk_length"].AsWhole();
  const Json::Array days = Days(context);
  Json::Object page;
  for (int64_t day = std::max<int64_t>(first, 1); day < end && day <= std::ssize(days); ++day) {
    std::string number = std::to_string(day);
    page.Set(number, kept[number].isNull() ? days[day - 1] : kept[number]);
  }
  context.Say("xclient.daily_bonus.chunk_days",
              Json::Object{{"daily_bonus_chunk_days", Json::Object{{"start_day", first}, {"days", page}}}});
}

void Claim(RuleContext& context) {
  std::string day = std::to_string(context.args()["day"].AsWhole());
  Json& data = context.Change(Calendar).Member("data");
  for (const char* list : {"days", "elite_days"})
    if (!data[list][day].isNull()) data.Member(list).Member(day).Member("is_claimed") = 1;
}

// Changes the length of the calendar's days, including the current day.
void ChangeDayForDeveloper(RuleContext& context) {
  context.Notes("dailyBonus").Member("daySeconds") = context.args()["time"];
  const Json started = context.Kept(Calendar)["data"]["started_day"];
  if (started.AsReal() <= 0) return;
  context.Change(Calendar).Member("data").Member("finished_day") =
      started.AsReal() + context.args()["time"].AsReal();
  context.Say(Calendar, context.Kept(Calendar));
}

}  // namespace

void RegisterDailyBonusRules(Rules& rules) {
  rules.OnStart(TurnToNextDay);
  rules.OnReport([](RuleContext& context) {
    if (TurnToNextDay(context)) context.Say(Calendar, context.Kept(Calendar));
  });
  rules.On("xserver.get_chunk_daily_bonus", SendPage);
  rules.On("xserver.dev_daily_bonus_day_duration", ChangeDayForDeveloper);
  rules.On("xserver.daily_bonus_claim_day", Claim);
}

}  // namespace demo
