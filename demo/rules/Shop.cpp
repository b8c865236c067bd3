#include "demo/rules/Shop.h"

#include "demo/rules/Rules.h"
#include "engine/device/Digests.h"

// Moves, upgrades and expansions need no rule: the client works them out, and reports what has become of the
// shop.
namespace demo {
namespace {

// Makes a piece of furniture, which only the server can do. Without a placement it goes to the storage.
void MakeFurniture(Turn& turn, const std::string& name, const std::string& salt, const Json& placement) {
  turn.Say(
      "xclient.map_items_new",
      Json::Object{{"map_items",
                    Json::Object{{"id", name + "|" + Md5(salt)}, {"name", name}, {"placement", placement}}}});
}

// Sells a piece of furniture. Its id is the one that the client has worked out from the same salt.
void SellFurniture(Turn& turn) {
  const Json& args = turn.args();
  std::string name(args["item_name"].AsText());
  const Json& kind = turn.Dictionary("map_items")[name];
  if (kind.isNull()) return turn.Refuse("There is no furniture " + name);

  Json::Object placement{{"map_id", args["map_id"]},
                         {"anchor_id", args["anchor_id"]},
                         {"rotation", args["rotation"]},
                         {"layer", kind["layer"]}};
  MakeFurniture(turn, name, args["salt"].AsText(), placement);
}

// Removes sold goods from the shelves: one that another version's data lacked still lists them.
void ClearShelves(Turn& turn) {
  constexpr const char* Shelves = "xclient.sync.inventory_slots";
  Json::Array goods = turn.Kept("xclient.sync.inventory_items")["data"].items();
  auto isSold = [&](const Json& shown) {
    for (Json& his : goods)
      if (his["ident"] == shown["ident"] && his["rarity"] == shown["rarity"] && his["count"].AsWhole() > 0) {
        his.Member("count") = his["count"].AsWhole() - 1;
        return false;
      }
    return true;
  };
  const Json shelves = turn.Kept(Shelves)["data"];
  for (const auto& [shelf, shown] : shelves.members()) {
    Json::Array left = shown.items();
    if (std::erase_if(left, isSold) > 0) turn.Change(Shelves).Member("data").Member(shelf) = left;
  }
}

}  // namespace

void GiveFurniture(Turn& turn, const Json& rewards) {
  for (const Json& reward : rewards.items())
    if (reward["type"].AsText() == "map_item")
      for (int64_t left = reward["count"].AsWhole(); left > 0; --left)
        MakeFurniture(turn, reward["item"].AsText(), std::to_string(turn.NewId()), Json());
}

void ListShopRules(Rules& rules) {
  rules.OnStart(ClearShelves);
  rules.On("xserver.map_item_buy", SellFurniture);
}

}  // namespace demo
