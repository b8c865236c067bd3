#include "demo/rules/Markers.h"
#include "demo/rules/Rules.h"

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

}  // namespace

void ListDeveloperRules(Rules& rules) {
  rules.On("xserver.dev_produce_actions", ProduceActions);
  rules.On("xserver.dev_going_throw",
           [](Turn& turn) { turn.Refuse("A developer has asked for this error"); });
}

}  // namespace demo
