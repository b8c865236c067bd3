/*
 * Moves each achievement's record from Active to Ready when its goal is reached, and to Finished
 * when it is claimed. The rules take a copy with KeptRecord, change it, mostly through Advance,
 * and store it with Keep or KeepAndTell; without that last step the change is lost. CountAll works
 * out progress afresh from the saved shop, Add raises it by single deeds, and TakeProgress takes
 * over a value that the client sends.
 */
#include <algorithm>

#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/quests/AchievementPayloads.h"
#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "demo/rules/Messages.h"

// The fake servers count the progress of the player's achievements. They learn of sales and quests from
// commands, and of most other progress from reports.
namespace demo {
namespace {

using namespace payloads;

constexpr const char* Achievements = "xclient.sync.achievements";

// Returns false if another version of the game has saved the record in a different format. Such records
// aren't changed.
bool CanRead(RuleContext& context, const std::string& ident) {
  return CanReadAs<RKAchievement>(context.Kept(Achievements)["data"][ident]);
}

// Without a saved record, this makes a new one with the goal from the dictionary. It isn't saved
// until a caller keeps it.
RKAchievement KeptRecord(RuleContext& context, const std::string& ident) {
  const Json kept = context.Kept(Achievements)["data"][ident];
  if (!kept.isNull()) return FromJson<RKAchievement>(kept);
  return {.goal = int32_t(context.Dictionary("achievements")[ident]["objective"]["goal"].AsWhole())};
}

void Keep(RuleContext& context, const std::string& ident, const RKAchievement& record) {
  context.Change(Achievements).Member("data").Member(ident) = ToJsonValue(record);
}

void KeepAndTell(RuleContext& context, const std::string& ident, const RKAchievement& record) {
  Keep(context, ident, record);
  context.Say(
      "xclient.achievements_update",
      Json::Object{{"ident", ident}, {"progress", record.progress}, {"status", NameOf(record.status)}});
}

// Returns false if nothing has changed.
bool Advance(RKAchievement& record, int64_t progress) {
  // Ready and Finished records no longer move. While a record is Active, its progress may also
  // fall.
  if (record.status != AchievementStatus::Active || progress == record.progress) return false;
  // With a goal of 10, a progress of 12 is stored as 10 and the record becomes Ready. The clamp
  // comes before the cast, so a large value can't wrap around.
  record.progress = int32_t(std::clamp<int64_t>(progress, 0, record.goal));
  if (record.progress == record.goal) record.status = AchievementStatus::Ready;
  return true;
}

// The player's progress, or nullopt if the saved shop doesn't contain it.
std::optional<int64_t> CountOf(RuleContext& context, const Json& objective) {
  // Only these four types can be worked out from the saved shop. For the others CountAll falls
  // back on the record's own progress, which changes nothing.
  const std::string& type = objective["type"].AsText();
  if (type == "reach_level") return context.levelOfPlayer();
  if (type == "counter") {
    auto kept = FromJson<RKCountersSyncCommand>(context.Kept("xclient.sync.counters"));
    return int64_t(kept.counters[objective["args"]["name"].AsText()]);
  }
  if (type != "craft_item" && type != "open_blueprint") return std::nullopt;

  int64_t crafts = 0, opened = 0;
  for (const Json kept = context.Kept("xclient.sync.blueprints");
       const auto& [ident, blueprint] : kept["data"].members()) {
    crafts += blueprint["crafts_count"].AsWhole();
    // Counts purchased blueprints from the wanted tier upwards: for tier 3, one of tier 4 counts
    // and one of tier 2 doesn't.
    opened += blueprint["status"].AsText() == "purchased" &&
              context.Dictionary("inv_items")[ident]["tier"].AsWhole() >= objective["args"]["tier"].AsWhole();
  }
  return type == "craft_item" ? crafts : opened;
}

void CountAll(RuleContext& context, bool isStart) {
  if (context.Kept(Achievements).isNull()) return;
  for (const auto& [ident, achievement] : context.Dictionary("achievements").members()) {
    if (!CanRead(context, ident)) continue;
    RKAchievement record = KeptRecord(context, ident);
    bool hasMoved = record.status == AchievementStatus::Active &&
                    Advance(record, CountOf(context, achievement["objective"]).value_or(record.progress));
    // At the start every readable record is stored, moved or not, so that the saved message has an
    // entry for each. No updates are sent then.
    if (isStart)
      Keep(context, ident, record);
    else if (hasMoved)
      KeepAndTell(context, ident, record);
  }
}

// Use this only for types that CountOf doesn't know. For the others, the next CountAll would
// replace the sum with its own count.
void Add(RuleContext& context, std::string_view type, int64_t count) {
  for (const auto& [ident, achievement] : context.Dictionary("achievements").members()) {
    if (achievement["objective"]["type"].AsText() != type || !CanRead(context, ident)) continue;
    RKAchievement record = KeptRecord(context, ident);
    if (Advance(record, record.progress + count)) KeepAndTell(context, ident, record);
  }
}

void CountSale(RuleContext& context) {
  auto deed = FromJson<RKCustomerActionCommand>(context.args());
  // Selling a stack of 3 counts as 3. Other deeds with customers don't count.
  if (deed.action == CustomerActionType::sell_item && deed.item) Add(context, "sell_item", deed.item->count);
}

void CountQuest(RuleContext& context) {
  const Json& story = context.Data("stories")[context.args()["quest_id"].AsText()];
  if (story["type"].AsText() != "tutorial") Add(context, "complete_quest", 1);
}

// The value is the new total, not an increase: at a progress of 4, a value of 3 leads to 3.
void TakeProgress(RuleContext& context) {
  const std::string ident = context.args()["ident"].AsText();
  RKAchievement record = KeptRecord(context, ident);
  // With a goal of 0, Advance would make an active record Ready at once, whatever the value.
  if (record.goal > 0 && Advance(record, context.args()["value"].AsWhole()))
    KeepAndTell(context, ident, record);
}

void Claim(RuleContext& context) {
  const std::string ident = context.args()["ident"].AsText();
  RKAchievement record = KeptRecord(context, ident);
  // exchange() changes only the copy and returns the status before. Unless that was Ready, the
  // copy is dropped, so an early or second claim has no effect.
  if (std::exchange(record.status, AchievementStatus::Finished) == AchievementStatus::Ready)
    KeepAndTell(context, ident, record);
}

void AdvanceForDeveloper(RuleContext& context) {
  const std::string ident = context.args()["ident"].AsText();
  RKAchievement record = KeptRecord(context, ident);
  // Here the value is added: at a progress of 4, a value of 3 leads to 7. A negative one lowers
  // the progress, but not below 0.
  if (record.goal > 0 && Advance(record, record.progress + context.args()["value"].AsWhole()))
    KeepAndTell(context, ident, record);
}

}  // namespace

void RegisterAchievementRules(Rules& rules) {
  rules.OnStart([](RuleContext& context) { CountAll(context, true); });
  rules.OnReport([](RuleContext& context) { CountAll(context, false); });
  rules.On("xserver.achievement_check", [](RuleContext& context) { CountAll(context, false); });
  rules.On("xserver.customer_action", CountSale);
  rules.On("xserver.quest_complete", CountQuest);
  rules.On("xserver.achievement_update", TakeProgress);
  rules.On("xserver.dev_achievement_change_progess", AdvanceForDeveloper);
  rules.On("xserver.achievement_claim", Claim);
}

}  // namespace demo
