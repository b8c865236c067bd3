#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/shop/MapPayloads.h"
#include "demo/rules/Markers.h"
#include "demo/rules/Messages.h"
#include "libs/base/Numbers.h"

// Commands of the developer menu that belong to no other feature. Most need no rule: the client changes its
// own state, and reports it.
namespace demo {
namespace {

void SetModifier(RuleContext& context, const Json& entry, bool isSet) {
  constexpr const char* Modifiers = "xclient.sync.inspect_modifiers";
  const std::string& item = entry["item"].AsText();
  const std::string key = entry["type"].AsText() + (item.empty() ? "" : ":" + item);
  Json::Object& modifiers = context.Change(Modifiers).Member("data").membersToChange();
  if (isSet)
    modifiers.Set(key, entry["value"]);
  else
    modifiers.Remove(key);
  context.Say(Modifiers, context.Kept(Modifiers));
}

void ProduceActions(RuleContext& context) {
  for (const auto& [action, entries] : context.args()["actions"].members())
    for (const Json& entry : entries.items()) {
      const bool adds = action.starts_with("add_");
      if (action.ends_with("_marker")) SetMarker(context, "default", entry["ident"].AsText(), adds);
      if (action.ends_with("_inspect_modifier")) SetModifier(context, entry, adds);
    }
}

void ToggleExternalItem(RuleContext& context) {
  auto sync = Kept<payloads::RKGameSyncExternalItemsCommand>(context);
  auto* item = sync.data.Find(context.args()["ident"].AsText());
  if (!item) return context.Refuse("There is no such object outside the shop");
  item->visible = item->visible != 1;
  Say(context, sync);
}

// Waits for the client's next report, which contains the current state of its factories.
void SendFactories(RuleContext& context) {
  context.AfterNextReport(
      [](RuleContext& context) { Say(context, Kept<payloads::RKGameSyncIndustriesCommand>(context)); });
}

void ChangeCounter(RuleContext& context) {
  auto sync = Kept<payloads::RKCountersSyncCommand>(context);
  auto& counter = sync.counters[context.args()["type"].AsText()];
  counter = AddSaturating(counter, context.args()["value"].AsWhole());
  Say(context, sync);
}

void ResetSkillTree(RuleContext& context) {
  constexpr const char* Trees = "xclient.sync.skill_trees";
  Json trees = context.Kept(Trees);
  trees.Member("data").membersToChange().Remove(context.args()["ident"].AsText());
  context.Say(Trees, trees);
}

// Refuses the command with an error that the client shows to the player. RuleContext::Refuse sends only a
// reason for the log.
void Fail(RuleContext& context, bool isFatal) {
  context.Say("xclient.transaction_rollback",
              Json::Object{{"type", isFatal ? "panic" : "throw"},
                           {"error_msg", "A developer has asked for this error"},
                           {"fatal", isFatal ? 1 : 0}});
}

}  // namespace

void RegisterDeveloperRules(Rules& rules) {
  rules.On("xserver.dev_produce_actions", ProduceActions);
  rules.On("xserver.dev_external_item_change_visible", ToggleExternalItem);
  rules.On("xserver.sync_industries", SendFactories);
  rules.On("xserver.some_shit", SendFactories);  // a request for the times of the factories' last production
  rules.On("xserver.dev_change_counter", ChangeCounter);
  rules.On("xserver.dev_reset_skill_tree", ResetSkillTree);
  rules.On("xserver.dev_going_panic", [](RuleContext& context) { Fail(context, true); });
  rules.On("xserver.dev_going_throw", [](RuleContext& context) { Fail(context, false); });
}

}  // namespace demo
