#include "demo/rules/Player.h"

#include <algorithm>
#include <cmath>

#include "core/commands/payloads/EconomyPayloads.h"
#include "demo/rules/Rewards.h"
#include "demo/rules/social/Guilds.h"
#include "libs/base/Text.h"

namespace demo {

namespace {

const Json& Players(Turn& turn) { return turn.Data("players"); }
std::string OwnId(Turn& turn) { return turn.Data("own_user_id").AsText(); }

// How many of all levels of all buildings the player has, in whole percents. Levels that only some buildings
// have needn't ever be reached.
int64_t TownProgress(Turn& turn) {
  const Json town = turn.Kept("xclient.sync.town");
  const Json::Object& buildings = turn.Dictionary("town_buildings").members();
  int64_t common = INT64_MAX, built = 0, rising = 0;
  for (const auto& [ident, building] : buildings)
    if (const int64_t levels = std::ssize(building["levels"].members()); levels > 0) {
      common = std::min(common, levels);
      ++rising;
    }
  if (rising == 0) return 0;
  for (const auto& [ident, building] : buildings)
    built += std::min(town["data"][ident]["level"].AsWhole(), common);
  return built * 100 / (common * rising);
}

int64_t Coins(const Json& price) {
  int64_t coins = 0;
  for (const Json& part : price.items())
    if (part["item"].AsText() == "soft") coins += part["count"].AsWhole();
  return coins;
}

// The player's coins and goods, and what rooms, looks and furniture have cost: buying furniture makes nobody
// poorer.
int64_t NetWorth(Turn& turn) {
  const Json shop = turn.Kept("xclient.sync.maps"), goods = turn.Kept("xclient.sync.inventory_items"),
             kits = turn.Kept("xclient.sync.surface_kits");
  auto purse = Kept<payloads::RKGameSyncResourcesCommand>(turn).resources;
  int64_t worth = purse ? (*purse)[data::ResourceType::soft].value.number : 0;
  for (const Json& stack : goods["data"].items()) {
    const Json& good = turn.Dictionary("inv_items")[stack["ident"].AsText()];
    worth += stack["count"].AsWhole() * good["rarity"][stack["rarity"].AsText()]["soft_price"].AsWhole();
  }
  OrderedMap<std::string, size_t> pieces;
  for (const auto& [id, item] : shop["map_items"].members()) {
    const Json& kind = turn.Dictionary("map_items")[item["name"].AsText()];
    worth += Coins(kind["price"][pieces[item["name"].AsText()]++]);  // each further piece costs more
    for (int64_t level = 2; level <= item["level"].AsWhole(); ++level)
      worth += Coins(kind["levels"][std::to_string(level)]["upgrade_price"]);
  }
  for (const auto& [name, kit] : kits["surface_kits"].members())
    worth += Coins(turn.Dictionary("surface_kits")[name]["upgrade_price"]);
  for (size_t room = 0; room < shop["maps"]["default"]["opened_sectors"].items().size(); ++room)
    worth += Coins(turn.Dictionary("maps")["default"]["shop_extension_settings"]["prices"][room]);
  return worth;
}

}  // namespace

int32_t BonusOf(Turn& turn, const std::string& buff) {
  const Json value = turn.Kept("xclient.sync.buffs")["data"][buff]["value"];
  return int32_t(value[0].AsWhole() / turn.Dictionary("settings")["global_delimiter"].AsWhole());
}

double BeginOfDay(double now, double anyBefore, double length) {
  return now - std::clamp(std::fmod(now - anyBefore, length), length / 4, length * 3 / 4);
}

int64_t PlayerId(Turn& turn) { return ParseNumber<int64_t>(OwnId(turn)).value(); }

// The public profile of a shopkeeper. The player's own is made from the shop that the town keeps.
Json UserInfo(Turn& turn, const std::string& id) {
  Json info = turn.Fill(Players(turn)[id]);
  AddGuildToUserInfo(turn, ParseNumber<int64_t>(id).value(), info);
  if (id != OwnId(turn)) return info;
  Json player = turn.Kept("xclient.sync.player");
  info.Member("level") = player["level"];
  info.Member("avatar") = player["avatar"];
  const Json blueprints = turn.Kept("xclient.sync.blueprints");
  info.Member("blueprints_count") =
      std::ranges::count_if(blueprints["data"].members(),
                            [](const auto& known) { return known.value["status"].AsText() == "purchased"; });
  info.Member("networth") = Json::Object{{"s", std::to_string(NetWorth(turn))}};
  info.Member("town_progress") = TownProgress(turn);
  const Json standing = turn.Kept("town.standing");
  for (const auto& [figure, value] : standing.members()) info.Member(figure) = value;
  if (Json name = turn.Notes("player")["nickname"]; !name.isNull()) info.Member("nickname") = name;
  return info;
}

namespace {

void TellOfUsers(Turn& turn) {
  Json::Object found;
  for (const Json& number : turn.args()["ids"].items())
    if (std::string id = std::to_string(number.AsWhole()); Players(turn).members().Contains(id))
      found.Set(id, UserInfo(turn, id));
  turn.Say("xclient.user_info", Json::Object{{"user_info", found}});
}

void SearchUsers(Turn& turn) {
  std::string wanted = ToLower(turn.args()["name"].AsText());
  Json::Object found;
  for (const auto& [id, user] : Players(turn).members())
    if (id != OwnId(turn) && ToLower(user["nickname"].AsText()).find(wanted) != std::string::npos)
      found.Set(id, UserInfo(turn, id));
  turn.Say("xclient.user_search", Json::Object{{"data", found}});
}

void Rename(Turn& turn) {
  std::string name = turn.args()["name"].AsText();
  for (const auto& [id, user] : Players(turn).members())
    if (id != OwnId(turn) && ToLower(user["nickname"].AsText()) == ToLower(name))
      return turn.Refuse("The name is taken");
  turn.Notes("player").Member("nickname") = name;
}

void NotePresence(Turn& turn) { turn.Notes("returning").Member("lastSeen") = turn.now(); }

void WelcomeBack(Turn& turn) {
  if (turn.Kept("xclient.sync.player").isNull()) return;
  const Json& gift = turn.Data("returningGift");
  double absence = turn.now() - turn.Notes("returning")["lastSeen"].AsReal(turn.now());
  if (absence >= gift["afterDays"].AsReal() * 86400)
    turn.Change("xclient.sync.retargeting").Member("data") = PayByLevel(turn, gift["rewards"]);
  NotePresence(turn);
}

}  // namespace

void ListPlayerRules(Rules& rules) {
  rules.OnStart(WelcomeBack);
  rules.OnReport(NotePresence);
  rules.On("xserver.get_user_info", TellOfUsers);
  rules.On("xserver.user_search", SearchUsers);
  rules.On("xserver.update_player_nickname", Rename);
  rules.On("xserver.retargeting_apply_rewards",
           [](Turn& turn) { turn.Change("xclient.sync.retargeting").Member("data") = Json::Array(); });
}

}  // namespace demo
