#include <algorithm>

#include "demo/rules/Rules.h"
#include "libs/base/Text.h"

// Gives players with an older shop what a newer version has added to the world. Only things that nobody can
// lose by playing belong here.
namespace demo {
namespace {

void AddEntries(Turn& turn, const std::string& message, const char* list) {
  const Json written = turn.Written(message)[list], kept = turn.Kept(message)[list];
  for (const auto& [ident, record] : written.members())
    if (kept[ident].isNull()) turn.Change(message).Member(list).Member(ident) = record;
}

// Adds maps that are new, with the furniture that stands in them.
void AddMaps(Turn& turn) {
  constexpr const char* Maps = "xclient.sync.maps";
  const Json written = turn.Written(Maps), kept = turn.Kept(Maps);
  for (const auto& [map, record] : written["maps"].members()) {
    if (!kept["maps"][map].isNull()) continue;
    turn.Change(Maps).Member("maps").Member(map) = record;
    for (const auto& [id, item] : written["map_items"].members())
      if (item["placement"]["map_id"].AsText() == map)
        turn.Change(Maps).Member("map_items").Member(id) = item;
  }
}

// Opens what belongs to levels that the player has reached long ago.
void Open(Turn& turn, const std::string& message, const char* dictionary, const char* reward,
          const char* status) {
  const Json kept = turn.Kept(message)["data"];
  for (const auto& [ident, his] : kept.members())
    for (const auto& [number, level] : turn.Dictionary(dictionary)[ident]["levels"].members())
      for (const Json& opened : level["rewards"].items()) {
        const std::string& item = opened["item"].AsText();
        const std::string& now = kept[item]["status"].AsText();
        if (opened["type"].AsText() != reward || (!now.empty() && now != "closed") ||
            his["level"].AsWhole() < ParseNumber<int64_t>(number).value_or(0))
          continue;
        Json& record = turn.Change(message).Member("data").Member(item);
        if (record.isNull()) record = Json::Object{{"ident", item}, {"level", 1}, {"exp", 0}};
        record.Member("status") = status;
      }
}

// A player who had hired a hero before the tutorial asked for that isn't asked any more.
void PassHiring(Turn& turn) {
  constexpr const char *Completed = "xclient.sync.completed_quests", *Hiring = "tutorial_hire";
  const Json completed = turn.Kept(Completed)["completed_quests"];
  auto isOver = [&](const char* quest) { return std::ranges::count(completed.items(), Json(quest)) > 0; };
  if (isOver("tutorial_heroes") && !isOver(Hiring) &&
      !turn.Kept("xclient.sync.counters")["counters"]["hired_heroes"].isNull() &&
      turn.Kept("xclient.sync.quests")["quests"][Hiring].isNull())
    turn.Change(Completed).Member("completed_quests").Append(Hiring);
}

// Renews the buffs of the player's levels from today's data: a level that comes with the sync brings no buff
// by itself.
void RenewBuffs(Turn& turn) {
  constexpr const char* Buffs = "xclient.sync.buffs";
  Json::Object buffs = turn.Kept(Buffs)["data"].members();
  buffs.RemoveIf([&](const auto& buff) {
    const std::string& source = buff.value["source"].AsText();
    return source.starts_with("town_building") || source.starts_with("workers") ||
           source.starts_with("skill_tree") || turn.Dictionary("buffs")[buff.key].isNull();
  });
  auto add = [&](const char* source, const std::string& ident, const Json& levels, const Json& his) {
    for (const auto& [number, level] : levels.members())
      if (ParseNumber<int64_t>(number).value_or(0) <= his["level"].AsWhole())
        for (const Json& buff : level["actions"]["spawn_buff"].items())
          buffs.Set(buff["ident"].AsText(),
                    Json::Object{{"source", source}, {"parent", ident}, {"value", buff["value"]}});
  };
  const Json town = turn.Kept("xclient.sync.town"), workers = turn.Kept("xclient.sync.workers"),
             trees = turn.Kept("xclient.sync.skill_trees");
  for (const auto& [ident, his] : town["data"].members())
    add("town_building", ident, turn.Dictionary("town_buildings")[ident]["levels"], his);
  for (const auto& [ident, his] : workers["data"].members())
    add("workers", ident, turn.Dictionary("workers")[ident]["levels"], his);
  for (const auto& [tree, his] : trees["data"].members())
    for (const auto& [node, talent] : his["nodes"].members())
      add("skill_tree", tree, turn.Dictionary("bp_talents")[tree]["nodes"][node]["levels"], talent);
  turn.Change(Buffs).Member("data") = buffs;
}

void Add(Turn& turn) {
  AddEntries(turn, "xclient.sync.town", "data");
  AddEntries(turn, "xclient.sync.workers", "data");
  AddEntries(turn, "xclient.sync.industries", "industries");
  AddEntries(turn, "xclient.sync.champions", "data");
  AddEntries(turn, "xclient.sync.dungeons", "data");
  AddEntries(turn, "xclient.sync.customisation", "data");
  AddEntries(turn, "xclient.sync.outposts", "outposts");
  AddEntries(turn, "xclient.sync.runner.meta", "progress");
  AddMaps(turn);
  AddEntries(turn, "xclient.sync.blueprints", "data");
  Open(turn, "xclient.sync.blueprints", "blueprints", "unlock_blueprint", "unlocked");
  Open(turn, "xclient.sync.dungeons", "dungeons", "unlock_dungeon", "open");
  PassHiring(turn);
  RenewBuffs(turn);
}

}  // namespace

void ListAdditionRules(Rules& rules) { rules.OnStart(Add); }

}  // namespace demo
