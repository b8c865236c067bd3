#include "demo/rules/Quests.h"

#include <algorithm>

#include "demo/rules/Heroes.h"
#include "demo/rules/Markers.h"
#include "demo/rules/Rewards.h"
#include "demo/rules/Rules.h"
#include "demo/rules/Shop.h"

// The client reports the quests that it has, with their progress, and takes their rewards. The town keeps the
// completed ones, and gives the next.
namespace demo {
namespace {

constexpr const char *Quests = "xclient.sync.quests", *Completed = "xclient.sync.completed_quests",
                     *Rests = "xclient.sync.quests_on_cooldown";

// The quests that the client has or is about to get, and those that it has given up for good.
Json::Object& Given(Turn& turn) { return turn.Notes("quests").Member("given").membersToChange(); }
Json& Dropped(Turn& turn) { return turn.Notes("quests").Member("dropped"); }

bool IsCompleted(Turn& turn, const std::string& ident) {
  const Json completed = turn.Kept(Completed);
  return std::ranges::count(completed["completed_quests"].items(), Json(ident)) > 0;
}

// Null for a quest that isn't the town's.
const Json& Written(Turn& turn, const std::string& ident) {
  const Json& story = turn.Data("stories")[ident];
  return story.isNull() ? turn.Data("quests")[ident] : story;
}

// The quests that can be given now. All but the stories wait until the tutorial is over.
Json::Object OnOffer(Turn& turn) {
  Json::Object quests;
  if (turn.Data("storiesAreTold").AsBool()) quests = turn.Data("stories").members();
  if (!IsInTutorial(turn))
    for (const auto& [ident, quest] : turn.Data("quests").members()) quests.Set(ident, quest);
  return quests;
}

bool IsGroupFree(Turn& turn, const std::string& group) {
  return turn.Kept(Rests)["quests_on_cooldown"][group].AsReal() <= turn.now() &&
         std::ranges::none_of(Given(turn), [&](const auto& given) {
           return turn.Data("quests")[given.key]["when"]["group"].AsText() == group;
         });
}

Json RecordOf(Turn& turn, const std::string& ident) {
  const Json& written = Written(turn, ident);
  // Quests that are repeated are done at any level, so their rewards grow with it.
  Json record = written["when"]["group"].isNull() ? KeepWorth(turn, written) : PayByLevel(turn, written);
  record.membersToChange().Remove("when");
  record.Member("ident") = ident;
  record.Member("activate_time") = turn.now();
  return record;
}

// The quests that are due. From here on they count as given.
Json::Object TakeDue(Turn& turn) {
  int32_t level = turn.levelOfPlayer();
  std::vector<std::string> due;
  OrderedMap<std::string, std::vector<std::string>> groups;
  for (const auto& [ident, quest] : OnOffer(turn)) {
    const std::string &after = quest["when"]["after"].AsText(), &group = quest["when"]["group"].AsText();
    if (Given(turn).Contains(ident) || level < quest["when"]["level"].AsWhole()) continue;
    if (!after.empty() && !IsCompleted(turn, after)) continue;
    if (!group.empty())
      groups[group].push_back(ident);
    else if (!IsCompleted(turn, ident) && Dropped(turn)[ident].isNull())
      due.push_back(ident);
  }
  // A group gives one quest at a time, in turn.
  for (const auto& [group, idents] : groups) {
    if (!IsGroupFree(turn, group)) continue;
    due.push_back(idents[turn.Notes("quests")["turns"][group].AsWhole() % idents.size()]);
  }

  Json::Object records;
  for (const std::string& ident : due) {
    Given(turn).Set(ident, true);
    records.Set(ident, RecordOf(turn, ident));
  }
  return records;
}

void GiveDue(Turn& turn) {
  if (turn.Notes("quests").isNull()) return;
  if (Json::Object due = TakeDue(turn); !due.empty())
    turn.Say("xclient.activate_quest", Json::Object{{"quests", due}});
}

// ---- for developers

std::vector<std::string> TutorialsLeft(Turn& turn) {
  std::vector<std::string> left;
  for (const auto& [ident, story] : turn.Data("stories").members())
    if (story["type"].AsText() == "tutorial" && !IsCompleted(turn, ident)) left.push_back(ident);
  return left;
}

// No message ends a script that is playing, so this takes effect when the next session begins.
void AskToSkipTutorial(Turn& turn) {
  if (TutorialsLeft(turn).empty()) return turn.Refuse("The tutorial is over");
  turn.NoteAtOnce("skippedTutorial", turn.args());
}

void SkipTutorialIfAsked(Turn& turn) {
  const Json asked = std::exchange(turn.Notes("skippedTutorial"), Json());
  if (asked.isNull()) return;
  for (const std::string& ident : TutorialsLeft(turn)) {
    turn.Change(Quests).Member("quests").membersToChange().Remove(ident);
    turn.Change(Completed).Member("completed_quests").Append(ident);
  }
  turn.Change("xclient.sync.markers").Member("data").Member("tutorial").Member("markers") =
      Json::Array{"tutorial_ended"};
  FillHeroSlots(turn, asked["heroes"]);
}

// No message moves a quest on, so it is taken back and given again with its objectives met.
void MeetObjectives(Turn& turn, const char* key, const Json& value) {
  const Json kept = turn.Kept(Quests);
  for (auto [ident, quest] : kept["quests"].members()) {
    if (quest[key] != value || quest["is_claimed"].AsBool()) continue;
    for (Json& objective : quest.Member("objectives").itemsToChange()) objective.Member("completed") = true;
    turn.Say("xclient.quests_remove", Json::Object{{"data", Json::Object{{"quest_id", ident}}}});
    turn.Say("xclient.activate_quest", Json::Object{{"quests", Json::Object{{ident, quest}}}});
  }
}

// Completes the quests that have this value under `key`, also one that the player has got a moment ago.
void CompleteForDeveloper(Turn& turn, const char* key, const Json& value) {
  turn.AfterNextReport([key, value](Turn& turn) { MeetObjectives(turn, key, value); });
}

// ---- a quest's life

// Quests that were on their way when the last session ended are due again. Only a new shop gets its quests
// with the sync.
void Start(Turn& turn) {
  const Json kept = turn.Kept(Quests);
  if (kept.isNull()) return;
  bool isNew = turn.Notes("quests").isNull();
  turn.Notes("quests").Member("given") = Json::Object();
  for (const auto& [ident, quest] : kept["quests"].members()) {
    Given(turn).Set(ident, true);
    // A quest is shown as this version describes it.
    if (const Json& look = Written(turn, ident)["client"]; !look.isNull())
      turn.Change(Quests).Member("quests").Member(ident).Member("client") = look;
  }
  if (isNew)
    for (const auto& [ident, record] : TakeDue(turn))
      turn.Change(Quests).Member("quests").Member(ident) = record;
}

// The client takes all other rewards by itself, and the next report has them.
void GiveItsFurniture(Turn& turn) {
  const std::string ident = turn.args()["quest_id"].AsText();
  const Json quest = turn.Kept(Quests)["quests"][ident];
  GiveFurniture(turn, (quest.isNull() ? Written(turn, ident) : quest)["rewards"]);
}

void End(Turn& turn, bool isCompleted) {
  const std::string ident = turn.args()["quest_id"].AsText();
  const Json& quest = Written(turn, ident);
  Given(turn).Remove(ident);
  // Otherwise a quest that ends before the first report would pass for one that the client can't read.
  if (!turn.Kept(Quests)["quests"][ident].isNull())
    turn.Change(Quests).Member("quests").membersToChange().Remove(ident);
  if (isCompleted) turn.Say("xclient.complete_quest", Json::Object{{"id", ident}});
  if (quest.isNull()) return;  // it is a task of the battle pass

  if (const std::string& group = quest["when"]["group"].AsText(); !group.empty()) {
    Json& turns = turn.Notes("quests").Member("turns").Member(group);
    turns = turns.AsWhole() + 1;
    double until = turn.now() + turn.Data("questRests")[group].AsReal();
    turn.Change(Rests).Member("quests_on_cooldown").Member(group) = until;
    turn.Say("xclient.quests_on_cooldown",
             Json::Object{{"quests_on_cooldown", Json::Object{{group, until}}}});
  } else if (isCompleted) {
    turn.Change(Completed).Member("completed_quests").Append(ident);
    if (ident == turn.Data("tutorialEndsWith").AsText()) SetMarker(turn, "tutorial", "tutorial_ended", true);
  } else {
    Dropped(turn).Member(ident) = true;
  }
  GiveDue(turn);
}

// Removes rests that are over, as otherwise each session would ask about them again.
void CheckRests(Turn& turn) {
  turn.Change(Rests).Member("quests_on_cooldown").membersToChange().RemoveIf([&](const auto& rest) {
    return rest.value.AsReal() <= turn.now();
  });
  GiveDue(turn);
}

}  // namespace

bool IsInTutorial(Turn& turn) {
  return turn.Data("storiesAreTold").AsBool() && !IsCompleted(turn, turn.Data("tutorialEndsWith").AsText());
}

void ListQuestRules(Rules& rules) {
  rules.OnStart(SkipTutorialIfAsked);
  rules.OnStart(Start);
  rules.OnReport(GiveDue);
  rules.On("xserver.quest_complete", [](Turn& turn) { End(turn, true); });
  rules.On("xserver.quest_cancel", [](Turn& turn) { End(turn, false); });
  rules.On("xserver.quest_check_cooldown", CheckRests);
  rules.On("xserver.dev_skip_tutorial", AskToSkipTutorial);
  rules.On("xserver.dev_quest_set_objs_completed",
           [](Turn& turn) { CompleteForDeveloper(turn, "ident", turn.args()["quest_id"]); });
  rules.On("xserver.dev_bb_quests_complete",
           [](Turn& turn) { CompleteForDeveloper(turn, "type", "bounty_board"); });
  rules.On("xserver.quest_claim_reward", GiveItsFurniture);
  // Nothing to do: the next report contains the result.
  rules.On("xserver.quest_check_objectives", [](Turn&) {});
}

}  // namespace demo
