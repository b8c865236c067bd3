#include "demo/rules/Quests.h"

#include <algorithm>

#include "demo/rules/Heroes.h"
#include "demo/rules/Markers.h"
#include "demo/rules/Rewards.h"
#include "demo/rules/Rules.h"
#include "demo/rules/Shop.h"

// The client reports the player's quests with their progress, and gives him the rewards. The fake servers
// keep a list of completed quests, and send new ones.
namespace demo {
namespace {

constexpr const char *Quests = "xclient.sync.quests", *Completed = "xclient.sync.completed_quests",
                     *Rests = "xclient.sync.quests_on_cooldown";

// The quests that the client has or is about to receive.
Json::Object& Given(RuleContext& context) {
  return context.Notes("quests").Member("given").membersToChange();
}
// The quests that the player has abandoned for good.
Json& Dropped(RuleContext& context) { return context.Notes("quests").Member("dropped"); }

bool IsCompleted(RuleContext& context, const std::string& ident) {
  const Json completed = context.Kept(Completed);
  return std::ranges::count(completed["completed_quests"].items(), Json(ident)) > 0;
}

// The quest from the data files; null if it isn't there, such as a task of the battle pass.
const Json& Written(RuleContext& context, const std::string& ident) {
  const Json& story = context.Data("stories")[ident];
  return story.isNull() ? context.Data("quests")[ident] : story;
}

// The quests that can be given now. During the tutorial these are only those in "stories".
Json::Object OnOffer(RuleContext& context) {
  Json::Object quests;
  if (context.Data("storiesAreTold").AsBool()) quests = context.Data("stories").members();
  if (!IsInTutorial(context))
    for (const auto& [ident, quest] : context.Data("quests").members()) quests.Set(ident, quest);
  return quests;
}

bool IsGroupFree(RuleContext& context, const std::string& group) {
  return context.Kept(Rests)["quests_on_cooldown"][group].AsReal() <= context.now() &&
         std::ranges::none_of(Given(context), [&](const auto& given) {
           return context.Data("quests")[given.key]["when"]["group"].AsText() == group;
         });
}

Json RecordOf(RuleContext& context, const std::string& ident) {
  const Json& written = Written(context, ident);
  // Quests of a group are repeated at any level, so their rewards grow with the player's level.
  Json record =
      written["when"]["group"].isNull() ? KeepWorth(context, written) : PayByLevel(context, written);
  record.membersToChange().Remove("when");
  record.Member("ident") = ident;
  record.Member("activate_time") = context.now();
  return record;
}

// Returns the quests that are due, and notes them as given.
Json::Object TakeDue(RuleContext& context) {
  int32_t level = context.levelOfPlayer();
  std::vector<std::string> due;
  OrderedMap<std::string, std::vector<std::string>> groups;
  for (const auto& [ident, quest] : OnOffer(context)) {
    const std::string &after = quest["when"]["after"].AsText(), &group = quest["when"]["group"].AsText();
    if (Given(context).Contains(ident) || level < quest["when"]["level"].AsWhole()) continue;
    if (!after.empty() && !IsCompleted(context, after)) continue;
    if (!group.empty())
      groups[group].push_back(ident);
    else if (!IsCompleted(context, ident) && Dropped(context)[ident].isNull())
      due.push_back(ident);
  }
  // A group gives one quest at a time, in a fixed order.
  for (const auto& [group, idents] : groups) {
    if (!IsGroupFree(context, group)) continue;
    due.push_back(idents[context.Notes("quests")["turns"][group].AsWhole() % idents.size()]);
  }

  Json::Object records;
  for (const std::string& ident : due) {
    Given(context).Set(ident, true);
    records.Set(ident, RecordOf(context, ident));
  }
  return records;
}

void GiveDue(RuleContext& context) {
  if (context.Notes("quests").isNull()) return;
  if (Json::Object due = TakeDue(context); !due.empty())
    context.Say("xclient.activate_quest", Json::Object{{"quests", due}});
}

std::vector<std::string> TutorialsLeft(RuleContext& context) {
  std::vector<std::string> left;
  for (const auto& [ident, story] : context.Data("stories").members())
    if (story["type"].AsText() == "tutorial" && !IsCompleted(context, ident)) left.push_back(ident);
  return left;
}

// Notes that the tutorial should be skipped when the next session begins. No message to the client ends a
// running script.
void AskToSkipTutorial(RuleContext& context) {
  if (TutorialsLeft(context).empty()) return context.Refuse("The tutorial is over");
  context.NoteAtOnce("skippedTutorial", context.args());
}

void SkipTutorialIfAsked(RuleContext& context) {
  const Json asked = std::exchange(context.Notes("skippedTutorial"), Json());
  if (asked.isNull()) return;
  for (const std::string& ident : TutorialsLeft(context)) {
    context.Change(Quests).Member("quests").membersToChange().Remove(ident);
    context.Change(Completed).Member("completed_quests").Append(ident);
  }
  context.Change("xclient.sync.markers").Member("data").Member("tutorial").Member("markers") =
      Json::Array{"tutorial_ended"};
  FillHeroSlots(context, asked["heroes"]);
}

// Completes the objectives of quests whose member `key` has this value. No message can do that, so the quest
// is removed and given again.
void MeetObjectives(RuleContext& context, const char* key, const Json& value) {
  const Json kept = context.Kept(Quests);
  for (auto [ident, quest] : kept["quests"].members()) {
    if (quest[key] != value || quest["is_claimed"].AsBool()) continue;
    for (Json& objective : quest.Member("objectives").itemsToChange()) objective.Member("completed") = true;
    context.Say("xclient.quests_remove", Json::Object{{"data", Json::Object{{"quest_id", ident}}}});
    context.Say("xclient.activate_quest", Json::Object{{"quests", Json::Object{{ident, quest}}}});
  }
}

// Calls MeetObjectives after the next report, which also contains a quest that was given a moment ago.
void CompleteForDeveloper(RuleContext& context, const char* key, const Json& value) {
  context.AfterNextReport([key, value](RuleContext& context) { MeetObjectives(context, key, value); });
}

// ---- beginning and ending quests

// Prepares the first sync. Quests that the client hadn't received when the last session ended are given
// again. A new shop gets its first quests with the sync.
void Start(RuleContext& context) {
  const Json kept = context.Kept(Quests);
  if (kept.isNull()) return;
  bool isNew = context.Notes("quests").isNull();
  context.Notes("quests").Member("given") = Json::Object();
  for (const auto& [ident, quest] : kept["quests"].members()) {
    Given(context).Set(ident, true);
    // Takes texts and pictures from the current data.
    if (const Json& look = Written(context, ident)["client"]; !look.isNull())
      context.Change(Quests).Member("quests").Member(ident).Member("client") = look;
  }
  if (isNew)
    for (const auto& [ident, record] : TakeDue(context))
      context.Change(Quests).Member("quests").Member(ident) = record;
}

// Gives the player the furniture among a quest's rewards. The client gives all other rewards itself, and
// reports them.
void GiveItsFurniture(RuleContext& context) {
  const std::string ident = context.args()["quest_id"].AsText();
  const Json quest = context.Kept(Quests)["quests"][ident];
  GiveFurniture(context, (quest.isNull() ? Written(context, ident) : quest)["rewards"]);
}

void End(RuleContext& context, bool isCompleted) {
  const std::string ident = context.args()["quest_id"].AsText();
  const Json& quest = Written(context, ident);
  Given(context).Remove(ident);
  // Without this, the quest would count as unreadable if the client's first report lacks it (see Unread).
  if (!context.Kept(Quests)["quests"][ident].isNull())
    context.Change(Quests).Member("quests").membersToChange().Remove(ident);
  if (isCompleted) context.Say("xclient.complete_quest", Json::Object{{"id", ident}});
  if (quest.isNull()) return;  // not in the data, such as a task of the battle pass

  if (const std::string& group = quest["when"]["group"].AsText(); !group.empty()) {
    Json& turns = context.Notes("quests").Member("turns").Member(group);
    turns = turns.AsWhole() + 1;
    double until = context.now() + context.Data("questRests")[group].AsReal();
    context.Change(Rests).Member("quests_on_cooldown").Member(group) = until;
    context.Say("xclient.quests_on_cooldown",
                Json::Object{{"quests_on_cooldown", Json::Object{{group, until}}}});
  } else if (isCompleted) {
    context.Change(Completed).Member("completed_quests").Append(ident);
    if (ident == context.Data("tutorialEndsWith").AsText())
      SetMarker(context, "tutorial", "tutorial_ended", true);
  } else {
    Dropped(context).Member(ident) = true;
  }
  GiveDue(context);
}

// Removes the finished pauses between quests. Otherwise the client would ask about them in each session.
void CheckRests(RuleContext& context) {
  context.Change(Rests).Member("quests_on_cooldown").membersToChange().RemoveIf([&](const auto& rest) {
    return rest.value.AsReal() <= context.now();
  });
  GiveDue(context);
}

}  // namespace

bool IsInTutorial(RuleContext& context) {
  return context.Data("storiesAreTold").AsBool() &&
         !IsCompleted(context, context.Data("tutorialEndsWith").AsText());
}

void RegisterQuestRules(Rules& rules) {
  rules.OnStart(SkipTutorialIfAsked);
  rules.OnStart(Start);
  rules.OnReport(GiveDue);
  rules.On("xserver.quest_complete", [](RuleContext& context) { End(context, true); });
  rules.On("xserver.quest_cancel", [](RuleContext& context) { End(context, false); });
  rules.On("xserver.quest_check_cooldown", CheckRests);
  rules.On("xserver.dev_skip_tutorial", AskToSkipTutorial);
  rules.On("xserver.dev_quest_set_objs_completed",
           [](RuleContext& context) { CompleteForDeveloper(context, "ident", context.args()["quest_id"]); });
  rules.On("xserver.dev_bb_quests_complete",
           [](RuleContext& context) { CompleteForDeveloper(context, "type", "bounty_board"); });
  rules.On("xserver.quest_claim_reward", GiveItsFurniture);
  // Nothing to do: the next report contains the result.
  rules.On("xserver.quest_check_objectives", [](RuleContext&) {});
}

}  // namespace demo
