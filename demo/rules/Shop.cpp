#include "demo/rules/Shop.h"

#include "demo/rules/Rules.h"
#include "engine/device/Digests.h"

// Moves, upgrades and expansions need no rules: the client works them out, and reports the new state of the
// shop.
namespace demo {
namespace {

// Gives the player furniture, which the client can't make itself. Without a placement it goes to the storage.
void MakeFurniture(RuleContext& context, const std::string& name, const std::string& salt,
                   const Json& placement) {
  context.Say(
      "xclient.map_items_new",
      Json::Object{{"map_items",
                    Json::Object{{"id", name + "|" + Md5(salt)}, {"name", name}, {"placement", placement}}}});
}

// Sells furniture to the player. The client and MakeFurniture both make the furniture's id from `salt`.
void SellFurniture(RuleContext& context) {
  const Json& args = context.args();
  std::string name(args["item_name"].AsText());
  const Json& kind = context.Dictionary("map_items")[name];
  if (kind.isNull()) return context.Refuse("There is no furniture " + name);

  Json::Object placement{{"map_id", args["map_id"]},
                         {"anchor_id", args["anchor_id"]},
                         {"rotation", args["rotation"]},
                         {"layer", kind["layer"]}};
  MakeFurniture(context, name, args["salt"].AsText(), placement);
}

// Removes sold goods from the shelves. A shelf may list sold goods if the player sold them in a version of
// the game that didn't have this shelf.
void ClearShelves(RuleContext& context) {
  constexpr const char* Shelves = "xclient.sync.inventory_slots";
  Json::Array goods = context.Kept("xclient.sync.inventory_items")["data"].items();
  auto isSold = [&](const Json& shown) {
    for (Json& his : goods)
      if (his["ident"] == shown["ident"] && his["rarity"] == shown["rarity"] && his["count"].AsWhole() > 0) {
        his.Member("count") = his["count"].AsWhole() - 1;
        return false;
      }
    return true;
  };
  const Json shelves = context.Kept(Shelves)["data"];
  for (const auto& [shelf, shown] : shelves.members()) {
    Json::Array left = shown.items();
    if (std::erase_if(left, isSold) > 0) context.Change(Shelves).Member("data").Member(shelf) = left;
  }
}

}  // namespace

void GiveFurniture(RuleContext& context, const Json& rewards) {
  for (const Json& reward : rewards.items())
    if (reward["type"].AsText() == "map_item")
      for (int64_t left = reward["count"].AsWhole(); left > 0; --left)
        MakeFurniture(context, reward["item"].AsText(), std::to_string(context.NewId()), Json());
}

void RegisterShopRules(Rules& rules) {
  rules.OnStart(ClearShelves);
  rules.On("xserver.map_item_buy", SellFurniture);
}

}  // namespace demo
