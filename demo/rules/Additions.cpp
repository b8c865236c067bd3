#include <algorithm>

#include "demo/rules/Rules.h"
#include "libs/base/Text.h"

// Adds maps, buildings and the like to a shop if they are newer than it. Don't add anything that a player can
// lose by playing: he would get it back.
namespace demo {
namespace {

void AddEntries(RuleContext& context, const std::string& message, const char* list) {
  const Json written = context.Written(message)[list], kept = context.Kept(message)[list];
  for (const auto& [ident, record] : written.members())
    if (kept[ident].isNull()) context.Change(message).Member(list).Member(ident) = record;
}

// Adds the maps that the saved shop lacks, with their furniture.
void AddMaps(RuleContext& context) {
  constexpr const char* Maps = "xclient.sync.maps";
  const Json written = context.Written(Maps), kept = context.Kept(Maps);
  for (const auto& [map, record] : written["maps"].members()) {
    if (!kept["maps"][map].isNull()) continue;
    context.Change(Maps).Member("maps").Member(map) = record;
    for (const auto& [id, item] : written["map_items"].members())
      if (item["placement"]["map_id"].AsText() == map)
        context.Change(Maps).Member("map_items").Member(id) = item;
  }
}

// Unlocks blueprints and dungeons that became rewards for levels after the player had reached these levels.
void Open(RuleContext& context, const std::string& message, const char* dictionary, const char* reward,
          const char* status) {
  const Json kept = context.Kept(message)["data"];
  for (const auto& [ident, his] : kept.members())
    for (const auto& [number, level] : context.Dictionary(dictionary)[ident]["levels"].members())
      for (const Json& opened : level["rewards"].items()) {
        const std::string& item = opened["item"].AsText();
        const std::string& now = kept[item]["status"].AsText();
        if (opened["type"].AsText() != reward || (!now.empty() && now != "closed") ||
            his["level"].AsWhole() < ParseNumber<int64_t>(number).value_or(0))
          continue;
        Json& record = context.Change(message).Member("data").Member(item);
        if (record.isNull()) record = Json::Object{{"ident", item}, {"level", 1}, {"exp", 0}};
        record.Member("status") = status;
      }
}

// Completes the tutorial's quest for hiring a hero, if the player has hired one in an older version without
// this quest.
void PassHiring(RuleContext& context) {
  constexpr const char *Completed = "xclient.sync.completed_quests", *Hiring = "tutorial_hire";
  const Json completed = context.Kept(Completed)["completed_quests"];
  auto isOver = [&](const char* quest) { return std::ranges::count(completed.items(), Json(quest)) > 0; };
  if (isOver("tutorial_heroes") && !isOver(Hiring) &&
      !context.Kept("xclient.sync.counters")["counters"]["hired_heroes"].isNull() &&
      context.Kept("xclient.sync.quests")["quests"][Hiring].isNull())
    context.Change(Completed).Member("completed_quests").Append(Hiring);
}

// Replaces the saved buffs of buildings, workers and talents, because a new version of the game may have
// changed them. The client doesn't do this for levels that come with the first sync.
void RenewBuffs(RuleContext& context) {
  constexpr const char* Buffs = "xclient.sync.buffs";
  Json::Object buffs = context.Kept(Buffs)["data"].members();
  buffs.RemoveIf([&](const auto& buff) {
    const std::string& source = buff.value["source"].AsText();
    return source.starts_with("town_building") || source.starts_with("workers") ||
           source.starts_with("skill_tree") || context.Dictionary("buffs")[buff.key].isNull();
  });
  auto add = [&](const char* source, const std::string& ident, const Json& levels, const Json& his) {
    for (const auto& [number, level] : levels.members())
      if (ParseNumber<int64_t>(number).value_or(0) <= his["level"].AsWhole())
        for (const Json& buff : level["actions"]["spawn_buff"].items())
          buffs.Set(buff["ident"].AsText(),
                    Json::Object{{"source", source}, {"parent", ident}, {"value", buff["value"]}});
  };
  const Json town = context.Kept("xclient.sync.town"), workers = context.Kept("xclient.sync.workers"),
             trees = context.Kept("xclient.sync.skill_trees");
  for (const auto& [ident, his] : town["data"].members())
    add("town_building", ident, context.Dictionary("town_buildings")[ident]["levels"], his);
  for (const auto& [ident, his] : workers["data"].members())
    add("workers", ident, context.Dictionary("workers")[ident]["levels"], his);
  for (const auto& [tree, his] : trees["data"].members())
    for (const auto& [node, talent] : his["nodes"].members())
      add("skill_tree", tree, context.Dictionary("bp_talents")[tree]["nodes"][node]["levels"], talent);
  context.Change(Buffs).Member("data") = buffs;
}

void Add(RuleContext& context) {
  AddEntries(context, "xclient.sync.town", "data");
  AddEntries(context, "xclient.sync.workers", "data");
  AddEntries(context, "xclient.sync.industries", "industries");
  AddEntries(context, "xclient.sync.champions", "data");
  AddEntries(context, "xclient.sync.dungeons", "data");
  AddEntries(context, "xclient.sync.customisation", "data");
  AddEntries(context, "xclient.sync.outposts", "outposts");
  AddEntries(context, "xclient.sync.runner.meta", "progress");
  AddMaps(context);
  AddEntries(context, "xclient.sync.blueprints", "data");
  Open(context, "xclient.sync.blueprints", "blueprints", "unlock_blueprint", "unlocked");
  Open(context, "xclient.sync.dungeons", "dungeons", "unlock_dungeon", "open");
  PassHiring(context);
  RenewBuffs(context);
}

}  // namespace

void RegisterAdditionRules(Rules& rules) { rules.OnStart(Add); }

}  // namespace demo
