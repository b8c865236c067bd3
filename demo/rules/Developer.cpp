#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/shop/MapPayloads.h"
#include "demo/rules/Markers.h"
#include "demo/rules/Messages.h"
#include "libs/base/Numbers.h"

// Cheats that belong to no feature's rules. Most others need no rule: the client acts on the commit, and its
// next report contains the result.
namespace demo {
namespace {

void SetModifier(Turn& turn, const Json& entry, bool isSet) {
  constexpr const char* Modifiers = "xclient.sync.inspect_modifiers";
  const std::string& item = entry["item"].AsText();
  const std::string key = entry["type"].AsText() + (item.empty() ? "" : ":" + item);
  Json::Object& modifiers = turn.Change(Modifiers).Member("data").membersToChange();
  if (isSet)
    modifiers.Set(key, entry["value"]);
  else
    modifiers.Remove(key);
  turn.Say(Modifiers, turn.Kept(Modifiers));
}

void ProduceActions(Turn& turn) {
  for (const auto& [action, entries] : turn.args()["actions"].members())
    for (const Json& entry : entries.items()) {
      const bool adds = action.starts_with("add_");
      if (action.ends_with("_marker")) SetMarker(turn, "default", entry["ident"].AsText(), adds);
      if (action.ends_with("_inspect_modifier")) SetModifier(turn, entry, adds);
    }
}

void ToggleExternalItem(Turn& turn) {
  auto sync = Kept<payloads::RKGameSyncExternalItemsCommand>(turn);
  auto* item = sync.data.Find(turn.args()["ident"].AsText());
  if (!item) return turn.Refuse("There is no such object outside the shop");
  item->visible = item->visible != 1;
  Say(turn, sync);
}

// Waits for the next report, so that the factories are those of now, and not of a second ago.
void SendFactories(Turn& turn) {
  turn.AfterNextReport([](Turn& turn) { Say(turn, Kept<payloads::RKGameSyncIndustriesCommand>(turn)); });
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

// Fails on purpose. Unlike a plain refusal this has a type, and so the player is told.
void Fail(Turn& turn, bool isFatal) {
  turn.Say("xclient.transaction_rollback", Json::Object{{"type", isFatal ? "panic" : "throw"},
                                                        {"error_msg", "A developer has asked for this error"},
                                                        {"fatal", isFatal ? 1 : 0}});
}

}  // namespace

void ListDeveloperRules(Rules& rules) {
  rules.On("xserver.dev_produce_actions", ProduceActions);
  rules.On("xserver.dev_external_item_change_visible", ToggleExternalItem);
  rules.On("xserver.sync_industries", SendFactories);
  rules.On("xserver.some_shit", SendFactories);  // asks when the factories last produced
  rules.On("xserver.dev_change_counter", ChangeCounter);
  rules.On("xserver.dev_reset_skill_tree", ResetSkillTree);
  rules.On("xserver.dev_going_panic", [](Turn& turn) { Fail(turn, true); });
  rules.On("xserver.dev_going_throw", [](Turn& turn) { Fail(turn, false); });
}

}  // namespace demo
