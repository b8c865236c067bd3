#include "demo/rules/Player.h"

#include "demo/rules/social/Guilds.h"
#include "libs/base/Text.h"

namespace demo {

namespace {

const Json& Players(Turn& turn) { return turn.Data("players"); }
std::string OwnId(Turn& turn) { return turn.Data("own_user_id").AsText(); }

// The share of all levels of all buildings, in whole percents.
int64_t TownProgress(Turn& turn) {
  const Json town = turn.Kept("xclient.sync.town");
  int64_t built = 0, all = 0;
  for (const auto& [ident, building] : turn.Dictionary("town_buildings").members()) {
    built += town["data"][ident]["level"].AsWhole();
    all += std::ssize(building["levels"].members());
  }
  return all == 0 ? 0 : built * 100 / all;
}

}  // namespace

int32_t BonusOf(Turn& turn, const std::string& buff) {
  const Json value = turn.Kept("xclient.sync.buffs")["data"][buff]["value"];
  return int32_t(value[0].AsWhole() / turn.Dictionary("settings")["global_delimiter"].AsWhole());
}

int64_t PlayerId(Turn& turn) { return ParseNumber<int64_t>(OwnId(turn)).value(); }

// The player himself is as the town keeps him.
Json UserInfo(Turn& turn, const std::string& id) {
  Json info = turn.Fill(Players(turn)[id]);
  AddGuildToUserInfo(turn, ParseNumber<int64_t>(id).value(), info);
  if (id != OwnId(turn)) return info;
  Json player = turn.Kept("xclient.sync.player");
  info.Member("level") = player["level"];
  info.Member("avatar") = player["avatar"];
  const Json blueprints = turn.Kept("xclient.sync.blueprints"),
             resources = turn.Kept("xclient.sync.resources");
  info.Member("blueprints_count") =
      std::ranges::count_if(blueprints["data"].members(),
                            [](const auto& known) { return known.value["crafts_count"].AsWhole() > 0; });
  info.Member("networth") = resources["resources"]["soft"]["value"];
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
    turn.Change("xclient.sync.retargeting").Member("data") = gift["rewards"];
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
