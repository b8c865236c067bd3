/*
 * Builds the profiles that shopkeepers see of each other, and handles looking up players, renaming
 * and the gift for a player who returns after a long absence. Other shopkeepers come from the data
 * files, while the player's own entry is overlaid with figures worked out from his saved shop.
 * Lookup and search both go through UserInfo, so they show the same figures. The gift depends on
 * the time of the last report or session start, which is kept in the notes.
 */
#include "demo/rules/Player.h"

#include <algorithm>
#include <cmath>

#include "core/commands/payloads/EconomyPayloads.h"
#include "demo/rules/Rewards.h"
#include "demo/rules/social/Guilds.h"
#include "libs/base/Text.h"

namespace demo {

namespace {

const Json& Players(RuleContext& context) { return context.Data("players"); }
std::string OwnId(RuleContext& context) { return context.Data("own_user_id").AsText(); }

// How many percent of the town's levels the player has built. Each building counts only up to the highest
// level that every building can reach.
int64_t TownProgress(RuleContext& context) {
  // With two buildings of 5 and 3 levels, `common` is 3 and the full town counts 3 * 2 = 6. If
  // they stand at levels 4 and 1, `built` is 3 + 1, and the result is 400 / 6 = 66, rounded down.
  const Json town = context.Kept("xclient.sync.town");
  const Json::Object& buildings = context.Dictionary("town_buildings").members();
  int64_t common = INT64_MAX, built = 0, rising = 0;
  for (const auto& [ident, building] : buildings)
    if (const int64_t levels = std::ssize(building["levels"].members()); levels > 0) {
      common = std::min(common, levels);
      ++rising;
    }
  // Without this, a town whose buildings have no levels would divide by zero.
  if (rising == 0) return 0;
  for (const auto& [ident, building] : buildings)
    built += std::min(town["data"][ident]["level"].AsWhole(), common);
  return built * 100 / (common * rising);
}

// Counts only the "soft" parts of a price; parts in other currencies add nothing.
int64_t Coins(const Json& price) {
  int64_t coins = 0;
  for (const Json& part : price.items())
    if (part["item"].AsText() == "soft") coins += part["count"].AsWhole();
  return coins;
}

// The worth of the player's coins and goods, and of the rooms, surfaces and furniture that he has bought, at
// their full price.
int64_t NetWorth(RuleContext& context) {
  const Json shop = context.Kept("xclient.sync.maps"), goods = context.Kept("xclient.sync.inventory_items"),
             kits = context.Kept("xclient.sync.surface_kits");
  auto purse = Kept<payloads::RKGameSyncResourcesCommand>(context).resources;
  int64_t worth = purse ? (*purse)[data::ResourceType::soft].value.number : 0;
  for (const Json& stack : goods["data"].items()) {
    const Json& good = context.Dictionary("inv_items")[stack["ident"].AsText()];
    worth += stack["count"].AsWhole() * good["rarity"][stack["rarity"].AsText()]["soft_price"].AsWhole();
  }
  // Counts the pieces of each kind met so far, which is also the index of the next one's price:
  // the first piece takes entry 0, the third entry 2.
  OrderedMap<std::string, size_t> pieces;
  for (const auto& [id, item] : shop["map_items"].members()) {
    const Json& kind = context.Dictionary("map_items")[item["name"].AsText()];
    worth += Coins(kind["price"][pieces[item["name"].AsText()]++]);  // each further piece costs more
    // Level 1 comes with the purchase, so a piece at level 3 adds the upgrade prices of levels 2
    // and 3.
    for (int64_t level = 2; level <= item["level"].AsWhole(); ++level)
      worth += Coins(kind["levels"][std::to_string(level)]["upgrade_price"]);
  }
  for (const auto& [name, kit] : kits["surface_kits"].members())
    worth += Coins(context.Dictionary("surface_kits")[name]["upgrade_price"]);
  // Prices go by the order of opening, not by sector: three opened sectors cost entries 0 to 2.
  for (size_t room = 0; room < shop["maps"]["default"]["opened_sectors"].items().size(); ++room)
    worth += Coins(context.Dictionary("maps")["default"]["shop_extension_settings"]["prices"][room]);
  return worth;
}

}  // namespace

// The division drops the fraction: a value of 250 with a delimiter of 100 gives 2. The delimiter
// in the settings must not be zero.
int32_t BonusOf(RuleContext& context, const std::string& buff) {
  const Json value = context.Kept("xclient.sync.buffs")["data"][buff]["value"];
  return int32_t(value[0].AsWhole() / context.Dictionary("settings")["global_delimiter"].AsWhole());
}

// The remainder is the time since the day's regular beginning, and the clamp shifts that beginning
// if it is too near. With days of 24 hours, 2 hours into the day become 6, and 23 hours become 18;
// 10 hours stay as they are.
double BeginOfDay(double now, double anyBefore, double length) {
  return now - std::clamp(std::fmod(now - anyBefore, length), length / 4, length * 3 / 4);
}

int64_t PlayerId(RuleContext& context) { return ParseNumber<int64_t>(OwnId(context)).value(); }

// The public profile of a shopkeeper. The player's own is made from the saved shop.
Json UserInfo(RuleContext& context, const std::string& id) {
  Json info = context.Fill(Players(context)[id]);
  AddGuildToUserInfo(context, ParseNumber<int64_t>(id).value(), info);
  // Everything below reads the player's own save, so it must not reach another shopkeeper's
  // profile.
  if (id != OwnId(context)) return info;
  Json player = context.Kept("xclient.sync.player");
  info.Member("level") = player["level"];
  info.Member("avatar") = player["avatar"];
  const Json blueprints = context.Kept("xclient.sync.blueprints");
  info.Member("blueprints_count") =
      std::ranges::count_if(blueprints["data"].members(),
                            [](const auto& known) { return known.value["status"].AsText() == "purchased"; });
  info.Member("networth") = Json::Object{{"s", std::to_string(NetWorth(context))}};
  info.Member("town_progress") = TownProgress(context);
  // These figures are written after the computed ones, so a figure of the same name replaces what
  // was set above.
  const Json standing = context.Kept("town.standing");
  for (const auto& [figure, value] : standing.members()) info.Member(figure) = value;
  // The name chosen in Rename is kept in the notes and takes precedence over the one in the data.
  if (Json name = context.Notes("player")["nickname"]; !name.isNull()) info.Member("nickname") = name;
  return info;
}

namespace {

// Ids that aren't among the players are left out of the answer without an error.
void TellOfUsers(RuleContext& context) {
  Json::Object found;
  for (const Json& number : context.args()["ids"].items())
    if (std::string id = std::to_string(number.AsWhole()); Players(context).members().Contains(id))
      found.Set(id, UserInfo(context, id));
  context.Say("xclient.user_info", Json::Object{{"user_info", found}});
}

// Finds the text anywhere in a nickname, ignoring case. An empty text matches everyone except the
// player, who is skipped.
void SearchUsers(RuleContext& context) {
  std::string wanted = ToLower(context.args()["name"].AsText());
  Json::Object found;
  for (const auto& [id, user] : Players(context).members())
    if (id != OwnId(context) && ToLower(user["nickname"].AsText()).find(wanted) != std::string::npos)
      found.Set(id, UserInfo(context, id));
  context.Say("xclient.user_search", Json::Object{{"data", found}});
}

// Only a whole name counts as taken, ignoring case: "baker" is refused if another shopkeeper is
// "Baker", but "Baker2" is not. The player's own entry is skipped, so he can change just the case
// of his name.
void Rename(RuleContext& context) {
  std::string name = context.args()["name"].AsText();
  for (const auto& [id, user] : Players(context).members())
    if (id != OwnId(context) && ToLower(user["nickname"].AsText()) == ToLower(name))
      return context.Refuse("The name is taken");
  context.Notes("player").Member("nickname") = name;
}

void NotePresence(RuleContext& context) { context.Notes("returning").Member("lastSeen") = context.now(); }

void WelcomeBack(RuleContext& context) {
  if (context.Kept("xclient.sync.player").isNull()) return;
  const Json& gift = context.Data("returningGift");
  // Without a noted time the absence is 0. The old time must be read before NotePresence
  // overwrites it at the end.
  double absence = context.now() - context.Notes("returning")["lastSeen"].AsReal(context.now());
  // For `afterDays` of 7, the absence must be at least 604800 seconds. The coins in the gift
  // follow the player's current level.
  if (absence >= gift["afterDays"].AsReal() * 86400)
    context.Change("xclient.sync.retargeting").Member("data") = PayByLevel(context, gift["rewards"]);
  NotePresence(context);
}

}  // namespace

void RegisterPlayerRules(Rules& rules) {
  rules.OnStart(WelcomeBack);
  rules.OnReport(NotePresence);
  rules.On("xserver.get_user_info", TellOfUsers);
  rules.On("xserver.user_search", SearchUsers);
  rules.On("xserver.update_player_nickname", Rename);
  // Empties the kept gift once the client asks to apply it, so that it doesn't stay in the save.
  rules.On("xserver.retargeting_apply_rewards", [](RuleContext& context) {
    context.Change("xclient.sync.retargeting").Member("data") = Json::Array();
  });
}

}  // namespace demo
