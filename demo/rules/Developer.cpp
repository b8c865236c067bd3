#include "core/commands/payloads/EconomyPayloads.h"
#include "demo/rules/Markers.h"
#include "demo/rules/Messages.h"
#include "libs/base/Numbers.h"

// Cheats that belong to no feature's rules. Most others need none: the client acts on the commit, and its
// next report has what came of it.
namespace demo {
namespace {

void ProduceActions(Turn& turn) {
  for (const auto& [action, entries] : turn.args()["actions"].members())
    for (const Json& entry : entries.items())
      if (action == "add_marker" || action == "remove_marker")
        SetMarker(turn, "default", entry["ident"].AsText(), action == "add_marker");
}

void ChangeCounter(Turn& turn) {
  auto sync = Kept<payloads::RKCountersSyncCommand>(turn);
  auto& counter = sync.counters[turn.args()["type"].AsText()];
  counter = AddSaturating(counter, turn.args()["value"].AsWhole());
  Say(turn, sync);
}

void ResetSkillTree(Turn& turn) {
  constexpr const char* Trees = "xclient.sync.skill_trees";
  Json trees = turn.Kept(Trees);
  trees.Member("data").membersToChange().Remove(turn.args()["ident"].AsText());
  turn.Say(Trees, trees);
}

void Panic(Turn& turn) {
  turn.Say("xclient.transaction_rollback",
           Json::Object{{"error_msg", "A developer has asked for this panic"}, {"fatal", 1}});
}

}  // namespace

void ListDeveloperRules(Rules& rules) {
  rules.On("xserver.dev_produce_actions", ProduceActions);
  rules.On("xserver.dev_change_counter", ChangeCounter);
  rules.On("xserver.dev_reset_skill_tree", ResetSkillTree);
  rules.On("xserver.dev_going_panic", Panic);
  rules.On("xserver.dev_going_throw",
           [](Turn& turn) { turn.Refuse("A developer has asked for this error"); });
}

}  // namespace demo
