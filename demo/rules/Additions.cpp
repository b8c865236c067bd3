#include "demo/rules/Rules.h"

// What a newer version adds to the world is there for whoever has played before, too. Only what nobody can
// lose by playing stands here.
namespace demo {
namespace {

void AddEntries(Turn& turn, const std::string& message, const char* list) {
  const Json written = turn.Written(message)[list], kept = turn.Kept(message)[list];
  for (const auto& [ident, record] : written.members())
    if (kept[ident].isNull()) turn.Change(message).Member(list).Member(ident) = record;
}

// With the furniture that stands in it.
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
}

}  // namespace

void ListAdditionRules(Rules& rules) { rules.OnStart(Add); }

}  // namespace demo
