#include "demo/rules/Rules.h"
#include "engine/device/Digests.h"

// Moves, upgrades and expansions need no rule: the client works them out, and reports what has become of the
// shop.
namespace demo {
namespace {

// Only the server makes furniture. It gets the id that the client has worked out from the same salt.
void MakeFurniture(Turn& turn) {
  const Json& args = turn.args();
  std::string name(args["item_name"].AsText());
  const Json& kind = turn.Dictionary("map_items")[name];
  if (kind.isNull()) return turn.Refuse("There is no furniture " + name);

  Json::Object placement{{"map_id", args["map_id"]},
                         {"anchor_id", args["anchor_id"]},
                         {"rotation", args["rotation"]},
                         {"layer", kind["layer"]}};
  Json::Object item{
      {"id", name + "|" + Md5(args["salt"].AsText())}, {"name", name}, {"placement", placement}};
  turn.Say("xclient.map_items_new", Json::Object{{"map_items", item}});
}

}  // namespace

void ListShopRules(Rules& rules) { rules.On("xserver.map_item_buy", MakeFurniture); }

}  // namespace demo
