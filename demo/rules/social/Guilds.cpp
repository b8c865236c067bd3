#include "demo/rules/social/Guilds.h"

#include <algorithm>

#include "core/commands/payloads/social/GuildPayloads.h"
#include "core/commands/payloads/town/TownPayloads.h"
#include "demo/rules/Player.h"
#include "libs/base/Text.h"

// The town keeps all guilds in its notes; at first they are as in the files.
namespace demo {
namespace {

constexpr size_t PageSize = 20;

struct GuildNotes {
  static constexpr char Feature[] = "guilds";
  std::vector<GuildData> guilds;
  OrderedMap<std::string, float> invites;
  bool wasInvited = false, autoReject = false;
  double nextApplicant = 0;
  FIELDS(guilds, invites, wasInvited, autoReject, nextApplicant)

  GuildData* Find(int64_t id) {
    auto found = std::ranges::find(guilds, id, &GuildData::id);
    return found == guilds.end() ? nullptr : &*found;
  }
  GuildData* Of(int64_t userId) {
    auto found = std::ranges::find_if(guilds, [&](auto& guild) { return guild.members->Contains(userId); });
    return found == guilds.end() ? nullptr : &*found;
  }
  bool IsTaken(const std::string& name) const {
    return std::ranges::any_of(guilds, [&](auto& guild) { return EqualsIgnoreCase(guild.name, name); });
  }
  // Removes a member. A leader is followed by the next in rank; the guild ends with its last member.
  void Remove(int64_t userId) {
    GuildData* guild = Of(userId);
    if (!guild) return;
    bool led = guild->members->At(userId) == Rank::leader;
    guild->members->Remove(userId);
    if (guild->investors) guild->investors->Remove(userId);
    auto rankOf = [](const auto& member) { return member.value; };
    if (led && !guild->members->empty())
      std::ranges::min_element(*guild->members, {}, rankOf)->value = Rank::leader;
    std::erase_if(guilds, [](const GuildData& each) { return each.members->empty(); });
  }
};

const Json& Settings(Turn& turn) { return turn.Data("guildRules"); }
GuildNotes Read(Turn& turn) {
  return FromKept<GuildNotes>(GuildNotes::Feature, turn.Notes(GuildNotes::Feature));
}

// How many members the guild can have. The player's guild hall adds places to the guild that he leads.
int32_t Places(Turn& turn, const GuildData& guild) {
  const Rank* rank = guild.members->Find(PlayerId(turn));
  return guild.members_max_count + (rank && *rank == Rank::leader ? BonusOf(turn, "guild_capacity") : 0);
}

bool HasRoom(Turn& turn, const GuildData& guild) { return std::ssize(*guild.members) < Places(turn, guild); }

int32_t InvestedByOthers(Turn& turn, const GuildData& guild, const std::string& building) {
  int32_t count = 0;
  if (guild.investors)
    for (const auto& [id, buildings] : *guild.investors)
      if (const InvestorData* invested = buildings.Find(building); invested && id != PlayerId(turn))
        count += invested->count;
  return count;
}

// The guild with all that follows from its members and their investments.
GuildData Complete(Turn& turn, GuildData guild) {
  guild.members_count = int32_t(guild.members->size());
  guild.members_max_count = Places(turn, guild);
  guild.town.emplace();
  for (const auto& [ident, building] : turn.Dictionary("town_buildings").members()) {
    int32_t invested = InvestedByOthers(turn, guild, ident);
    guild.town->Set(ident,
                    int32_t(std::ranges::count_if(building["levels"].members(), [&](const auto& level) {
                      return level.value["goal"].AsWhole() <= invested;
                    })));
  }
  return guild;
}

// Tells the client what the other members have invested in its buildings, whose levels depend on it.
void TellOfInvestments(Turn& turn) {
  std::optional<GuildData> guild = OwnGuild(turn);
  for (const auto& [ident, building] : Kept<RKGameSyncTownCommand>(turn).data) {
    int32_t invested = guild ? InvestedByOthers(turn, *guild, ident) : 0;
    if (building.level > 0 && invested != building.outer_investments)
      Say(turn, RKTownOuterInvestmentsUpdatedCommand{.data = {ident, invested}});
  }
}

// The player's guild, if he has this rank in it or a higher one; otherwise his request is refused.
GuildData* Commanded(Turn& turn, GuildNotes& notes, Rank lowest) {
  GuildData* guild = notes.Of(PlayerId(turn));
  if (guild && guild->members->At(PlayerId(turn)) <= lowest) return guild;
  turn.Refuse("The player's rank doesn't allow that");
  return nullptr;
}

// ---- the start

void Begin(Turn& turn) {
  if (!turn.Notes(GuildNotes::Feature).isNull()) return;
  Noted<GuildNotes> notes(turn);
  notes->guilds = FromJson<std::vector<GuildData>>(turn.Fill(turn.Data("guilds")));
  const Json& begins = turn.Data("beginsInGuild");
  if (GuildData* guild = notes->Find(begins["id"].AsWhole())) {
    Rank rank = ParseEnum<Rank>(begins["rank"].AsText()).value_or(Rank::member);
    for (auto& [id, other] : *guild->members)
      if (other == Rank::leader && rank == Rank::leader) other = Rank::officer;
    guild->members->Set(PlayerId(turn), rank);
  }
}

// False when there are no invitations, or it is too early for them.
bool TakeInvitations(Turn& turn) {
  if (turn.Notes(GuildNotes::Feature)["wasInvited"].AsBool() ||
      turn.levelOfPlayer() < Settings(turn)["invitedAtLevel"].AsWhole())
    return false;
  Noted<GuildNotes> notes(turn);
  notes->wasInvited = true;
  if (notes->autoReject || notes->Of(PlayerId(turn))) return false;
  for (const Json& id : Settings(turn)["invitedBy"].items())
    notes->invites.Set(id.ToText(), float(turn.now()));
  return true;
}

void Start(Turn& turn) {
  Begin(turn);
  TakeInvitations(turn);
  const GuildNotes notes = Read(turn);
  auto start = FromJson<StartGuildData>(Settings(turn));
  start.invites = notes.invites;
  start.invite_autoreject = notes.autoReject;
  start.my_guild = OwnGuild(turn);
  Say(turn, RKGuildGetStartCommand{.data = start});
  SendBountyBoard(turn);
}

// ---- other guilds

void Recommend(Turn& turn) {
  RKGuildGetRecommendationCommand answer;
  for (const GuildData& guild : Read(turn).guilds)
    if (!guild.private_ && HasRoom(turn, guild) && !guild.members->Contains(PlayerId(turn)))
      answer.data.push_back(Complete(turn, guild));
  Say(turn, answer);
}

void Search(Turn& turn) {
  const auto asked = FromJson<RKGuildSearchCommand>(turn.args());
  RKGuildGetSearchCommand answer;
  size_t found = 0;
  for (const GuildData& guild : Read(turn).guilds) {
    if (asked.search_by_my_geo && guild.geo != Settings(turn)["my_geo"].AsText()) continue;
    if (ToLower(guild.name).find(ToLower(asked.name)) == std::string::npos) continue;
    if (found++ / PageSize == size_t(asked.page)) answer.data.push_back(Complete(turn, guild));
  }
  Say(turn, answer);
}

void TellOfGuilds(Turn& turn) {
  GuildNotes notes = Read(turn);
  RKGuildGetInfoCommand answer;
  for (const Json& id : turn.args()["guild_ids"].items()) {
    const GuildData* guild = notes.Find(id.AsWhole());
    answer.data.Set(id.ToText(), guild ? std::optional(Complete(turn, *guild)) : std::nullopt);
  }
  Say(turn, answer);
}

// ---- the player comes and goes

void Leave(Turn& turn) {
  if (!OwnGuild(turn)) return;
  LeaveBountyBoard(turn);
  LeaveHelpBoard(turn);
  Noted<GuildNotes>(turn)->Remove(PlayerId(turn));
  Say(turn, RKGuildLeaveCommand());
}

// Writes only to the log, without a message: the client is about to ask for all of it.
void Arrive(Turn& turn) {
  Post(turn, 'l', PlayerId(turn), Format("join|{0}", PlayerId(turn)), -1);
  TellOfInvestments(turn);
}

void Join(Turn& turn) {
  const int64_t id = turn.args()["guild_id"].AsWhole();
  GuildNotes before = Read(turn);
  const GuildData* guild = before.Find(id);
  bool isInvited = Noted<GuildNotes>(turn)->invites.Remove(std::to_string(id));
  if (!guild || guild == before.Of(PlayerId(turn)) || !HasRoom(turn, *guild) ||
      (guild->private_ && !isInvited) || turn.levelOfPlayer() < int32_t(guild->min_level))
    return turn.Refuse("The guild doesn't accept the player");
  Leave(turn);
  Noted<GuildNotes>(turn)->Find(id)->members->Set(PlayerId(turn), Rank::member);
  Say(turn, RKGuildGetJoinCommand{.data = OwnGuild(turn)});
  Arrive(turn);
  Post(turn, 'c', Mates(turn).front(), turn.Data("chat")["welcome"].AsText(), 4);
}

void Create(Turn& turn) {
  auto guild = FromJson<GuildData>(turn.args());
  if (Read(turn).IsTaken(guild.name)) return turn.Refuse("The name is taken");
  Leave(turn);
  guild.id = turn.NewId();
  guild.geo = Settings(turn)["my_geo"].AsText();
  guild.members = {{PlayerId(turn), Rank::leader}};
  guild.members_max_count = int32_t(Settings(turn)["members_max_count"].AsWhole());
  {
    Noted<GuildNotes> notes(turn);
    notes->guilds.push_back(guild);
    notes->nextApplicant = turn.now() + Settings(turn)["applicantEvery"].AsReal();
  }
  Say(turn, RKGuildNewCommand{.data = OwnGuild(turn)});
  Arrive(turn);
}

// ---- commands of a leader or officer

void ChangeSettings(Turn& turn) {
  Noted<GuildNotes> notes(turn);
  GuildData* guild = Commanded(turn, *notes, Rank::leader);
  if (!guild) return;
  const auto wanted = FromJson<GuildData>(turn.args());
  guild->private_ = wanted.private_;
  guild->min_level = wanted.min_level;
  Say(turn, RKGuildInfoUpdateCommand{.data = wanted});
}

void Rename(Turn& turn) {
  const std::string name = turn.args()["name"].AsText();
  {
    Noted<GuildNotes> notes(turn);
    GuildData* guild = Commanded(turn, *notes, Rank::leader);
    if (!guild) return;
    if (notes->IsTaken(name) && !EqualsIgnoreCase(guild->name, name)) return turn.Refuse("The name is taken");
    guild->name = name;
  }
  Say(turn, RKGuildGetRenameCommand{.data = {name}});
  Post(turn, 'l', PlayerId(turn), "rename|" + name);
}

void ChooseGoal(Turn& turn) {
  Noted<GuildNotes> notes(turn);
  GuildData* guild = Commanded(turn, *notes, Rank::officer);
  if (!guild || (guild->target_building && guild->target_building->cooldown > turn.now())) return;
  guild->target_building = {turn.args()["goal"].AsText(),
                            turn.now() + Settings(turn)["target_building_cd"].AsReal()};
  Say(turn, RKGuildGoalUpdatedCommand{.data = {guild->target_building}});
  Post(turn, 'l', PlayerId(turn), "goal|" + guild->target_building->ident);
}

void ChangeRank(Turn& turn) {
  Noted<GuildNotes> notes(turn);
  GuildData* guild = Commanded(turn, *notes, Rank::leader);
  const auto asked = FromJson<RKGuildPromoteCommand>(turn.args());
  if (!guild || !guild->members->Contains(asked.user_id)) return;
  auto give = [&](int64_t userId, Rank rank) {
    ChangeRankData change{userId, std::exchange(guild->members->At(userId), rank), rank};
    if (rank < change.old_rank)
      Say(turn, RKGuildGetPromoteCommand{.data = change});
    else
      Say(turn, RKGuildGetDemoteCommand{.data = change});
    Post(turn, 'l', userId, Format("rank|{0}", rank));
  };
  // A new leader changes places with the old one.
  if (asked.new_rank == Rank::leader) give(PlayerId(turn), guild->members->At(asked.user_id));
  give(asked.user_id, asked.new_rank);
}

void Kick(Turn& turn) {
  const int64_t id = turn.args()["user_id"].AsWhole();
  GuildNotes notes = Read(turn);
  const GuildData* guild = Commanded(turn, notes, Rank::officer);
  const Rank* rank = guild ? guild->members->Find(id) : nullptr;
  if (!rank || *rank <= guild->members->At(PlayerId(turn))) return;
  Noted<GuildNotes>(turn)->Remove(id);
  Say(turn, RKGuildMemberLeaveCommand{.data = {id}});
  const Json user = UserInfo(turn, std::to_string(id));
  Post(turn, 'l', PlayerId(turn),
       Format("guild_kick|{0}|{1}|{2}|{3}", id, user["nickname"].AsText(), user["level"].AsWhole(), *rank));
  TellOfInvestments(turn);
}

void Admit(Turn& turn, int64_t userId, double after) {
  Noted<GuildNotes>(turn)->Of(PlayerId(turn))->members->Set(userId, Rank::member);
  turn.After(after);
  Say(turn, RKGuildGetNewMemberCommand{.data = {userId}});
  Post(turn, 'l', userId, Format("join|{0}", userId), after);
}

// The invited player accepts, unless they are in a guild already.
void Invite(Turn& turn) {
  const int64_t id = turn.args()["user_id"].AsWhole();
  GuildNotes notes = Read(turn);
  const GuildData* guild = Commanded(turn, notes, Rank::officer);
  if (guild && HasRoom(turn, *guild) && !notes.Of(id)) Admit(turn, id, 3);
}

// Lets a shopkeeper without a guild apply to an open one that the player has founded.
void LetSomebodyApply(Turn& turn) {
  double due = turn.Notes(GuildNotes::Feature)["nextApplicant"].AsReal();
  if (due == 0 || turn.now() < due) return;
  Noted<GuildNotes>(turn)->nextApplicant = turn.now() + Settings(turn)["applicantEvery"].AsReal();
  GuildNotes notes = Read(turn);
  const GuildData* guild = notes.Of(PlayerId(turn));
  if (!guild || guild->private_ || !HasRoom(turn, *guild)) return;
  for (const Json& id : Settings(turn)["applicants"].items())
    if (!notes.Of(id.AsWhole()) && UserInfo(turn, id.ToText())["level"].AsWhole() >= guild->min_level)
      return Admit(turn, id.AsWhole(), 0);
}

// Tells the client the new number of places: a new or higher guild hall adds some at once.
void TellOfPlaces(Turn& turn) {
  if (auto guild = OwnGuild(turn)) Say(turn, RKGuildInfoUpdateCommand{.data = guild});
}

void TellLadder(Turn& turn) {
  Json::Object ladder;
  const GuildData guild = OwnGuild(turn).value_or(GuildData{.members = OrderedMap<int64_t, Rank>()});
  for (auto [rating, key] : {std::pair("blueprints_count", "blueprints_count"),
                             {"helps", "guild_helps"},
                             {"bb_tasks", "bb_tasks"},
                             {"town_progress", "town_progress"},
                             {"networth", "networth"},
                             {"prestige", "prestige"}}) {
    Json::Array places;
    for (const auto& [id, rank] : *guild.members) {
      const Json value = UserInfo(turn, std::to_string(id))[key];
      places.push_back(
          Json::Array{id, value.isObject() ? FromJson<LongAsText>(value).number : value.AsWhole()});
    }
    std::ranges::stable_sort(places, std::greater(), [](const Json& place) { return place[1].AsWhole(); });
    ladder.Set(rating, places);
  }
  turn.Say("xclient.guild_ladder", Json::Object{{"data", ladder}});
}

}  // namespace

std::optional<GuildData> OwnGuild(Turn& turn) {
  GuildNotes notes = Read(turn);
  const GuildData* guild = notes.Of(PlayerId(turn));
  return guild ? std::optional(Complete(turn, *guild)) : std::nullopt;
}

std::vector<int64_t> Mates(Turn& turn) {
  std::vector<int64_t> mates;
  GuildNotes notes = Read(turn);
  if (const GuildData* guild = notes.Of(PlayerId(turn)))
    for (const auto& [id, rank] : *guild->members)
      if (id != PlayerId(turn)) mates.push_back(id);
  return mates;
}

void AddGuildToUserInfo(Turn& turn, int64_t userId, Json& info) {
  for (const Json& guild : turn.Notes(GuildNotes::Feature)["guilds"].items())
    if (!guild["members"][std::to_string(userId)].isNull()) {
      info.Member("guild_id") = guild["id"];
      info.Member("guild_name") = guild["name"];
    }
  if (userId == PlayerId(turn))
    for (const auto& [deed, count] : turn.Notes("guildDeeds").members()) info.Member(deed) = count;
}

void CountDeed(Turn& turn, const char* deed) {
  Json& count = turn.Notes("guildDeeds").Member(deed);
  count = count.AsWhole() + 1;
}

void ListGuildRules(Rules& rules) {
  rules.OnReport([](Turn& turn) {
    if (turn.Notes(GuildNotes::Feature).isNull()) return;
    if (TakeInvitations(turn)) Say(turn, RKGuildInvitesUpdatedCommand{.data = Read(turn).invites});
    LetSomebodyApply(turn);
  });
  rules.On("xserver.guild_start", Start);
  rules.On("xserver.guild_recommendations", Recommend);
  rules.On("xserver.guild_search", Search);
  rules.On("xserver.guild_info", TellOfGuilds);
  rules.On("xserver.guild_join", Join);
  rules.On("xserver.guild_create", Create);
  rules.On("xserver.guild_change", ChangeSettings);
  rules.On("xserver.guild_rename", Rename);
  rules.On("xserver.guild_choose_goal", ChooseGoal);
  rules.On("xserver.guild_promote", ChangeRank);
  rules.On("xserver.guild_demote", ChangeRank);
  rules.On("xserver.guild_kick", Kick);
  rules.On("xserver.guild_invite", Invite);
  rules.On("xserver.guild_ladder", TellLadder);
  for (const char* command : {"xserver.unlock_building", "xserver.level_up_building"})
    rules.On(command, [](Turn& turn) { turn.AfterNextReport(TellOfPlaces); });
  rules.On("xserver.guild_invite_reject",
           [](Turn& turn) { Noted<GuildNotes>(turn)->invites.Remove(turn.args()["guild_id"].ToText()); });
  rules.On("xserver.guild_autoreject_toggle", [](Turn& turn) {
    Noted<GuildNotes> notes(turn);
    notes->autoReject = turn.args()["is_on"].AsWhole() == 1;
    notes->invites.Clear();
  });
}

}  // namespace demo
