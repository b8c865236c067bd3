#include <algorithm>

#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/quests/AchievementPayloads.h"
#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "demo/rules/Messages.h"

// The town keeps the achievements. It counts sales and quests when they are reported, and most other things
// from the client's reports.
namespace demo {
namespace {

using namespace payloads;

constexpr const char* Achievements = "xclient.sync.achievements";

// An achievement that another version has kept in its own form stays as it is, and stops no other.
bool CanRead(Turn& turn, const std::string& ident) {
  return CanReadAs<RKAchievement>(turn.Kept(Achievements)["data"][ident]);
}

RKAchievement KeptRecord(Turn& turn, const std::string& ident) {
  const Json kept = turn.Kept(Achievements)["data"][ident];
  if (!kept.isNull()) return FromJson<RKAchievement>(kept);
  return {.goal = int32_t(turn.Dictionary("achievements")[ident]["objective"]["goal"].AsWhole())};
}

void Keep(Turn& turn, const std::string& ident, const RKAchievement& record) {
  turn.Change(Achievements).Member("data").Member(ident) = ToJsonValue(record);
}

void KeepAndTell(Turn& turn, const std::string& ident, const RKAchievement& record) {
  Keep(turn, ident, record);
  turn.Say("xclient.achievements_update",
           Json::Object{{"ident", ident}, {"progress", record.progress}, {"status", NameOf(record.status)}});
}

// False when nothing has changed.
bool Advance(RKAchievement& record, int64_t progress) {
  if (record.status != AchievementStatus::Active || progress == record.progress) return false;
  record.progress = int32_t(std::clamp<int64_t>(progress, 0, record.goal));
  if (record.progress == record.goal) record.status = AchievementStatus::Ready;
  return true;
}

// Returns none if the player's state doesn't contain the number.
std::optional<int64_t> CountOf(Turn& turn, const Json& objective) {
  const std::string& type = objective["type"].AsText();
  if (type == "reach_level") return turn.levelOfPlayer();
  if (type == "counter") {
    auto kept = FromJson<RKCountersSyncCommand>(turn.Kept("xclient.sync.counters"));
    return int64_t(kept.counters[objective["args"]["name"].AsText()]);
  }
  if (type != "craft_item" && type != "open_blueprint") return std::nullopt;

  int64_t crafts = 0, opened = 0;
  for (const Json kept = turn.Kept("xclient.sync.blueprints");
       const auto& [ident, blueprint] : kept["data"].members()) {
    crafts += blueprint["crafts_count"].AsWhole();
    opened += blueprint["status"].AsText() == "purchased" &&
              turn.Dictionary("inv_items")[ident]["tier"].AsWhole() >= objective["args"]["tier"].AsWhole();
  }
  return type == "craft_item" ? crafts : opened;
}

void CountAll(Turn& turn, bool isStart) {
  if (turn.Kept(Achievements).isNull()) return;
  for (const auto& [ident, achievement] : turn.Dictionary("achievements").members()) {
    if (!CanRead(turn, ident)) continue;
    RKAchievement record = KeptRecord(turn, ident);
    bool hasMoved = record.status == AchievementStatus::Active &&
                    Advance(record, CountOf(turn, achievement["objective"]).value_or(record.progress));
    if (isStart)
      Keep(turn, ident, record);
    else if (hasMoved)
      KeepAndTell(turn, ident, record);
  }
}

void Add(Turn& turn, std::string_view type, int64_t count) {
  for (const auto& [ident, achievement] : turn.Dictionary("achievements").members()) {
    if (achievement["objective"]["type"].AsText() != type || !CanRead(turn, ident)) continue;
    RKAchievement record = KeptRecord(turn, ident);
    if (Advance(record, record.progress + count)) KeepAndTell(turn, ident, record);
  }
}

void CountSale(Turn& turn) {
  auto deed = FromJson<RKCustomerActionCommand>(turn.args());
  if (deed.action == CustomerActionType::sell_item && deed.item) Add(turn, "sell_item", deed.item->count);
}

void CountQuest(Turn& turn) {
  const Json& story = turn.Data("stories")[turn.args()["quest_id"].AsText()];
  if (story["type"].AsText() != "tutorial") Add(turn, "complete_quest", 1);
}

void TakeProgress(Turn& turn) {
  const std::string ident = turn.args()["ident"].AsText();
  RKAchievement record = KeptRecord(turn, ident);
  if (record.goal > 0 && Advance(record, turn.args()["value"].AsWhole())) KeepAndTell(turn, ident, record);
}

void Claim(Turn& turn) {
  const std::string ident = turn.args()["ident"].AsText();
  RKAchievement record = KeptRecord(turn, ident);
  if (std::exchange(record.status, AchievementStatus::Finished) == AchievementStatus::Ready)
    KeepAndTell(turn, ident, record);
}

void AdvanceForDeveloper(Turn& turn) {
  const std::string ident = turn.args()["ident"].AsText();
  RKAchievement record = KeptRecord(turn, ident);
  if (record.goal > 0 && Advance(record, record.progress + turn.args()["value"].AsWhole()))
    KeepAndTell(turn, ident, record);
}

}  // namespace

void ListAchievementRules(Rules& rules) {
  rules.OnStart([](Turn& turn) { CountAll(turn, true); });
  rules.OnReport([](Turn& turn) { CountAll(turn, false); });
  rules.On("xserver.achievement_check", [](Turn& turn) { CountAll(turn, false); });
  rules.On("xserver.customer_action", CountSale);
  rules.On("xserver.quest_complete", CountQuest);
  rules.On("xserver.achievement_update", TakeProgress);
  rules.On("xserver.dev_achievement_change_progess", AdvanceForDeveloper);
  rules.On("xserver.achievement_claim", Claim);
}

}  // namespace demo
