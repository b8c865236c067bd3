/*
 * Runs the guilds: who belongs to which, with what rank, and what the client learns of it. All
 * guilds lie in one GuildNotes; Read gives a copy to look at, and EditableNotes is for changes.
 * Begin fills the notes once, the handlers registered at the end check a request against them,
 * change them and tell the client. Chat, bounty board and help board ask OwnGuild and Mates for
 * the player's guild, so membership has to be stored before they are called.
 */
#include "demo/rules/social/Guilds.h"

#include <algorithm>

#include "core/commands/payloads/social/GuildPayloads.h"
#include "core/commands/payloads/town/TownPayloads.h"
#include "demo/rules/Player.h"
#include "libs/base/Text.h"

// The fake servers keep all guilds in their notes. At first these are the guilds in the data files.
namespace demo {
namespace {

constexpr size_t PageSize = 20;

// Find and Of return pointers into `guilds`, which hold only as long as this object lives and the
// vector doesn't change. The members of each guild must be set, because they are read without a
// test.
struct GuildNotes {
  static constexpr char Feature[] = "guilds";
  std::vector<GuildData> guilds;
  // The guild's id as text, and the time of the invitation.
  OrderedMap<std::string, float> invites;
  bool wasInvited = false, autoReject = false;
  // 0 until the player founds a guild; before that nobody applies.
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
  // Removes a member. If he was the leader, the member with the next rank becomes leader. A guild without
  // members is deleted.
  void Remove(int64_t userId) {
    GuildData* guild = Of(userId);
    if (!guild) return;
    // Must be read before the member is removed.
    bool led = guild->members->At(userId) == Rank::leader;
    guild->members->Remove(userId);
    if (guild->investors) guild->investors->Remove(userId);
    auto rankOf = [](const auto& member) { return member.value; };
    if (led && !guild->members->empty())
      std::ranges::min_element(*guild->members, {}, rankOf)->value = Rank::leader;
    // May move or delete guilds, so `guild` is no longer valid after this.
    std::erase_if(guilds, [](const GuildData& each) { return each.members->empty(); });
  }
};

const Json& Settings(RuleContext& context) { return context.Data("guildRules"); }
// Returns a copy: changes to it don't reach the notes.
GuildNotes Read(RuleContext& context) {
  return FromKept<GuildNotes>(GuildNotes::Feature, context.Notes(GuildNotes::Feature));
}

// How many members the guild can have. If the player is the leader, his guild hall makes room for more.
int32_t Places(RuleContext& context, const GuildData& guild) {
  // Expects a guild as it is in the notes. The result of Complete has the bonus in
  // members_max_count already, so it would count twice: 20 places and a bonus of 5 would give 30
  // instead of 25.
  const Rank* rank = guild.members->Find(PlayerId(context));
  return guild.members_max_count + (rank && *rank == Rank::leader ? BonusOf(context, "guild_capacity") : 0);
}

bool HasRoom(RuleContext& context, const GuildData& guild) {
  return std::ssize(*guild.members) < Places(context, guild);
}

// Leaves out the player's own investments.
int32_t InvestedByOthers(RuleContext& context, const GuildData& guild, const std::string& building) {
  int32_t count = 0;
  if (guild.investors)
    for (const auto& [id, buildings] : *guild.investors)
      if (const InvestorData* invested = buildings.Find(building); invested && id != PlayerId(context))
        count += invested->count;
  return count;
}

// Returns the guild with its counts of members and places, and the levels of its town.
GuildData Complete(RuleContext& context, GuildData guild) {
  // Works on its own copy, so the kept guild retains its basic number of places.
  guild.members_count = int32_t(guild.members->size());
  guild.members_max_count = Places(context, guild);
  guild.town.emplace();
  for (const auto& [ident, building] : context.Dictionary("town_buildings").members()) {
    int32_t invested = InvestedByOthers(context, guild, ident);
    guild.town->Set(ident,
                    int32_t(std::ranges::count_if(building["levels"].members(), [&](const auto& level) {
                      // A building's level is the number of goals reached. With goals of 10, 30
                      // and 60, investments of 35 give level 2.
                      return level.value["goal"].AsWhole() <= invested;
                    })));
  }
  return guild;
}

// Tells the client how much the other members have invested in the player's buildings. This can change the
// buildings' levels.
void TellOfInvestments(RuleContext& context) {
  std::optional<GuildData> guild = OwnGuild(context);
  for (const auto& [ident, building] : Kept<RKGameSyncTownCommand>(context).data) {
    // Only buildings that the player has, and whose number differs from the one in his town, are
    // worth a message.
    int32_t invested = guild ? InvestedByOthers(context, *guild, ident) : 0;
    if (building.level > 0 && invested != building.outer_investments)
      Say(context, RKTownOuterInvestmentsUpdatedCommand{.data = {ident, invested}});
  }
}

// Returns the player's guild if he has at least this rank. Otherwise refuses his request and returns null.
GuildData* Commanded(RuleContext& context, GuildNotes& notes, Rank lowest) {
  // The result points into `notes`, so it changes the kept guild only if the caller passes an edit
  // and not a copy from Read.
  GuildData* guild = notes.Of(PlayerId(context));
  // A higher rank has a lower value, so the leader passes every test that an officer passes.
  if (guild && guild->members->At(PlayerId(context)) <= lowest) return guild;
  context.Refuse("The player's rank doesn't allow that");
  return nullptr;
}

// ---- the first session, and invitations

void Begin(RuleContext& context) {
  // Existing notes mean that the guilds were loaded in an earlier session. Loading them again
  // would undo all that has happened since.
  if (!context.Notes(GuildNotes::Feature).isNull()) return;
  EditableNotes<GuildNotes> notes(context);
  notes->guilds = FromJson<std::vector<GuildData>>(context.Fill(context.Data("guilds")));
  const Json& begins = context.Data("beginsInGuild");
  // If the data names no known guild, the player begins without one.
  if (GuildData* guild = notes->Find(begins["id"].AsWhole())) {
    Rank rank = ParseEnum<Rank>(begins["rank"].AsText()).value_or(Rank::member);
    // A guild has one leader: if the player begins as such, the former one becomes an officer.
    for (auto& [id, other] : *guild->members)
      if (other == Rank::leader && rank == Rank::leader) other = Rank::officer;
    guild->members->Set(PlayerId(context), rank);
  }
}

// From a certain level on, some guilds invite the player, but only once. Returns false if nothing was added.
bool TakeInvitations(RuleContext& context) {
  // Tested on the raw notes first, because this runs at every report and mostly has nothing to do.
  if (context.Notes(GuildNotes::Feature)["wasInvited"].AsBool() ||
      context.levelOfPlayer() < Settings(context)["invitedAtLevel"].AsWhole())
    return false;
  EditableNotes<GuildNotes> notes(context);
  // Set before the next test, so the one chance is spent even if the player has a guild or rejects
  // invitations.
  notes->wasInvited = true;
  if (notes->autoReject || notes->Of(PlayerId(context))) return false;
  for (const Json& id : Settings(context)["invitedBy"].items())
    notes->invites.Set(id.ToText(), float(context.now()));
  return true;
}

// Begin comes first, because the rest needs the guilds in the notes. Invitations are added before
// the notes are read, so they are part of the answer and their result can be ignored.
void Start(RuleContext& context) {
  Begin(context);
  TakeInvitations(context);
  const GuildNotes notes = Read(context);
  auto start = FromJson<StartGuildData>(Settings(context));
  start.invites = notes.invites;
  start.invite_autoreject = notes.autoReject;
  start.my_guild = OwnGuild(context);
  Say(context, RKGuildGetStartCommand{.data = start});
  SendBountyBoard(context);
}

// ---- finding guilds

void Recommend(RuleContext& context) {
  // Offers guilds that are open to all, have room and aren't the player's own. His level isn't
  // compared with min_level here.
  RKGuildGetRecommendationCommand answer;
  for (const GuildData& guild : Read(context).guilds)
    if (!guild.private_ && HasRoom(context, guild) && !guild.members->Contains(PlayerId(context)))
      answer.data.push_back(Complete(context, guild));
  Say(context, answer);
}

// Also finds private and full guilds. Upper and lower case don't matter, and part of the name is
// enough.
void Search(RuleContext& context) {
  const auto asked = FromJson<RKGuildSearchCommand>(context.args());
  RKGuildGetSearchCommand answer;
  size_t found = 0;
  for (const GuildData& guild : Read(context).guilds) {
    if (asked.search_by_my_geo && guild.geo != Settings(context)["my_geo"].AsText()) continue;
    if (ToLower(guild.name).find(ToLower(asked.name)) == std::string::npos) continue;
    // `found` counts every match, also those on other pages. Matches 0 to 19 are on page 0, and
    // match 25 is on page 1, as 25 / 20 = 1. A page past the end is empty.
    if (found++ / PageSize == size_t(asked.page)) answer.data.push_back(Complete(context, guild));
  }
  Say(context, answer);
}

void TellOfGuilds(RuleContext& context) {
  GuildNotes notes = Read(context);
  RKGuildGetInfoCommand answer;
  for (const Json& id : context.args()["guild_ids"].items()) {
    const GuildData* guild = notes.Find(id.AsWhole());
    // A guild that doesn't exist, or was deleted with its last member, gets an empty entry instead
    // of being left out.
    answer.data.Set(id.ToText(), guild ? std::optional(Complete(context, *guild)) : std::nullopt);
  }
  Say(context, answer);
}

// ---- joining and leaving

void Leave(RuleContext& context) {
  if (!OwnGuild(context)) return;
  LeaveBountyBoard(context);
  LeaveHelpBoard(context);
  EditableNotes<GuildNotes>(context)->Remove(PlayerId(context));
  Say(context, RKGuildLeaveCommand());
}

// Writes into the guild's log that the player has joined. The client isn't told, because it is about to
// request the whole log.
void Arrive(RuleContext& context) {
  // The player must be stored as a member by now: both the log's channel and the investments are
  // those of his current guild.
  Post(context, 'l', PlayerId(context), Format("join|{0}", PlayerId(context)), -1);
  TellOfInvestments(context);
}

void Join(RuleContext& context) {
  const int64_t id = context.args()["guild_id"].AsWhole();
  GuildNotes before = Read(context);
  const GuildData* guild = before.Find(id);
  // The invitation is removed whatever the tests below decide.
  bool isInvited = EditableNotes<GuildNotes>(context)->invites.Remove(std::to_string(id));
  // Both pointers are from the same copy, so comparing them tells whether the player is in this
  // guild already.
  if (!guild || guild == before.Of(PlayerId(context)) || !HasRoom(context, *guild) ||
      (guild->private_ && !isInvited) || context.levelOfPlayer() < int32_t(guild->min_level))
    return context.Refuse("The guild doesn't accept the player");
  Leave(context);
  // Looks the guild up again, because `guild` points into the copy read before.
  EditableNotes<GuildNotes>(context)->Find(id)->members->Set(PlayerId(context), Rank::member);
  Say(context, RKGuildGetJoinCommand{.data = OwnGuild(context)});
  Arrive(context);
  // Needs at least one other member in the guild. Remove deletes guilds that become empty, so one
  // that others have left isn't found here. The welcome comes 4 seconds later.
  Post(context, 'c', Mates(context).front(), context.Data("chat")["welcome"].AsText(), 4);
}

void Create(RuleContext& context) {
  auto guild = FromJson<GuildData>(context.args());
  // Tested before Leave, so that a refused name doesn't cost the player his present guild.
  if (Read(context).IsTaken(guild.name)) return context.Refuse("The name is taken");
  Leave(context);
  guild.id = context.NewId();
  guild.geo = Settings(context)["my_geo"].AsText();
  guild.members = {{PlayerId(context), Rank::leader}};
  guild.members_max_count = int32_t(Settings(context)["members_max_count"].AsWhole());
  {
    // The block ends this edit before OwnGuild reads the notes.
    EditableNotes<GuildNotes> notes(context);
    notes->guilds.push_back(guild);
    // The first applicant comes after a whole interval, not at once.
    notes->nextApplicant = context.now() + Settings(context)["applicantEvery"].AsReal();
  }
  Say(context, RKGuildNewCommand{.data = OwnGuild(context)});
  Arrive(context);
}

// ---- commands of a leader or officer

void ChangeSettings(RuleContext& context) {
  // Only the two settings below are stored; other values in the request don't change the guild.
  EditableNotes<GuildNotes> notes(context);
  GuildData* guild = Commanded(context, *notes, Rank::leader);
  if (!guild) return;
  const auto wanted = FromJson<GuildData>(context.args());
  guild->private_ = wanted.private_;
  guild->min_level = wanted.min_level;
  Say(context, RKGuildInfoUpdateCommand{.data = wanted});
}

void Rename(RuleContext& context) {
  const std::string name = context.args()["name"].AsText();
  {
    EditableNotes<GuildNotes> notes(context);
    GuildData* guild = Commanded(context, *notes, Rank::leader);
    if (!guild) return;
    // The leader may change the case of his own guild's name, such as "Oak" to "OAK", though it
    // counts as taken.
    if (notes->IsTaken(name) && !EqualsIgnoreCase(guild->name, name))
      return context.Refuse("The name is taken");
    guild->name = name;
  }
  Say(context, RKGuildGetRenameCommand{.data = {name}});
  Post(context, 'l', PlayerId(context), "rename|" + name);
}

void ChooseGoal(RuleContext& context) {
  EditableNotes<GuildNotes> notes(context);
  GuildData* guild = Commanded(context, *notes, Rank::officer);
  // A missing rank has been refused in Commanded. A goal that is still in its waiting time is
  // ignored without an answer.
  if (!guild || (guild->target_building && guild->target_building->cooldown > context.now())) return;
  guild->target_building = {context.args()["goal"].AsText(),
                            context.now() + Settings(context)["target_building_cd"].AsReal()};
  Say(context, RKGuildGoalUpdatedCommand{.data = {guild->target_building}});
  Post(context, 'l', PlayerId(context), "goal|" + guild->target_building->ident);
}

// Serves promotion and demotion alike. The old and new ranks decide which of the two the client is
// told, not the command it sent.
void ChangeRank(RuleContext& context) {
  EditableNotes<GuildNotes> notes(context);
  GuildData* guild = Commanded(context, *notes, Rank::leader);
  const auto asked = FromJson<RKGuildPromoteCommand>(context.args());
  if (!guild || !guild->members->Contains(asked.user_id)) return;
  auto give = [&](int64_t userId, Rank rank) {
    // std::exchange stores the new rank and returns the old one, which the message needs as well.
    ChangeRankData change{userId, std::exchange(guild->members->At(userId), rank), rank};
    if (rank < change.old_rank)
      Say(context, RKGuildGetPromoteCommand{.data = change});
    else
      Say(context, RKGuildGetDemoteCommand{.data = change});
    Post(context, 'l', userId, Format("rank|{0}", rank));
  };
  // If another member becomes the leader, the player gets that member's former rank.
  if (asked.new_rank == Rank::leader) give(PlayerId(context), guild->members->At(asked.user_id));
  // Must come last, because the swap above reads this member's rank before it is replaced. If a
  // leader appoints an officer, he becomes officer first, and then the officer becomes leader.
  give(asked.user_id, asked.new_rank);
}

void Kick(RuleContext& context) {
  const int64_t id = context.args()["user_id"].AsWhole();
  // The tests use a copy that stays unchanged, so `rank` can still be written to the log after the
  // member is gone.
  GuildNotes notes = Read(context);
  const GuildData* guild = Commanded(context, notes, Rank::officer);
  const Rank* rank = guild ? guild->members->Find(id) : nullptr;
  // Null if the player may not do this or the user isn't a member. Only lower ranks can be
  // removed: an officer can't remove another officer, nor himself.
  if (!rank || *rank <= guild->members->At(PlayerId(context))) return;
  EditableNotes<GuildNotes>(context)->Remove(id);
  Say(context, RKGuildMemberLeaveCommand{.data = {id}});
  const Json user = UserInfo(context, std::to_string(id));
  Post(context, 'l', PlayerId(context),
       Format("guild_kick|{0}|{1}|{2}|{3}", id, user["nickname"].AsText(), user["level"].AsWhole(), *rank));
  // Remove has deleted the member's investments too, so the player's buildings may lose some.
  TellOfInvestments(context);
}

// The player must be in a guild. The new member is stored at once, and only the messages wait for
// `after` seconds. Post ends the delay again.
void Admit(RuleContext& context, int64_t userId, double after) {
  EditableNotes<GuildNotes>(context)->Of(PlayerId(context))->members->Set(userId, Rank::member);
  context.After(after);
  Say(context, RKGuildGetNewMemberCommand{.data = {userId}});
  Post(context, 'l', userId, Format("join|{0}", userId), after);
}

// The invited shopkeeper accepts, unless he is in a guild already.
void Invite(RuleContext& context) {
  // Only a missing rank is refused aloud. If the guild is full or the user has one, nothing
  // happens.
  const int64_t id = context.args()["user_id"].AsWhole();
  GuildNotes notes = Read(context);
  const GuildData* guild = Commanded(context, notes, Rank::officer);
  if (guild && HasRoom(context, *guild) && !notes.Of(id)) Admit(context, id, 3);
}

// From time to time, lets a shopkeeper without a guild join the player's guild, unless it is private. This
// begins when the player founds one.
void LetSomebodyApply(RuleContext& context) {
  double due = context.Notes(GuildNotes::Feature)["nextApplicant"].AsReal();
  if (due == 0 || context.now() < due) return;
  // The next time is set before the guild is examined, so a full or private guild misses its turn.
  EditableNotes<GuildNotes>(context)->nextApplicant =
      context.now() + Settings(context)["applicantEvery"].AsReal();
  GuildNotes notes = Read(context);
  const GuildData* guild = notes.Of(PlayerId(context));
  if (!guild || guild->private_ || !HasRoom(context, *guild)) return;
  // Takes the first in the list who has no guild and a sufficient level, so one joins at a time.
  for (const Json& id : Settings(context)["applicants"].items())
    if (!notes.Of(id.AsWhole()) && UserInfo(context, id.ToText())["level"].AsWhole() >= guild->min_level)
      return Admit(context, id.AsWhole(), 0);
}

// Tells the client how many members the guild can have: a new or higher guild hall has room for more.
void TellOfPlaces(RuleContext& context) {
  if (auto guild = OwnGuild(context)) Say(context, RKGuildInfoUpdateCommand{.data = guild});
}

void TellLadder(RuleContext& context) {
  Json::Object ladder;
  // Without a guild the lists are sent empty. `members` is set here because the loop reads it
  // without a test.
  const GuildData guild = OwnGuild(context).value_or(GuildData{.members = OrderedMap<int64_t, Rank>()});
  // The first name is the client's, the second the key in the user's info. They differ for
  // "helps", which CountDeed counts as "guild_helps".
  for (auto [rating, key] : {std::pair("blueprints_count", "blueprints_count"),
                             {"helps", "guild_helps"},
                             {"bb_tasks", "bb_tasks"},
                             {"town_progress", "town_progress"},
                             {"networth", "networth"},
                             {"prestige", "prestige"}}) {
    Json::Array places;
    for (const auto& [id, rank] : *guild.members) {
      // Some values are objects that hold a long number as text, others plain numbers.
      const Json value = UserInfo(context, std::to_string(id))[key];
      places.push_back(
          Json::Array{id, value.isObject() ? FromJson<LongAsText>(value).number : value.AsWhole()});
    }
    // The highest value comes first. Members with equal values stay in the order of the guild's
    // list.
    std::ranges::stable_sort(places, std::greater(), [](const Json& place) { return place[1].AsWhole(); });
    ladder.Set(rating, places);
  }
  context.Say("xclient.guild_ladder", Json::Object{{"data", ladder}});
}

}  // namespace

// Returns a completed copy, so changes to it don't reach the notes, and it mustn't be passed to
// Complete or Places again.
std::optional<GuildData> OwnGuild(RuleContext& context) {
  GuildNotes notes = Read(context);
  const GuildData* guild = notes.Of(PlayerId(context));
  return guild ? std::optional(Complete(context, *guild)) : std::nullopt;
}

// Empty if the player has no guild or is alone in it, so callers must test before they take the
// first. The order is that of the guild's members.
std::vector<int64_t> Mates(RuleContext& context) {
  std::vector<int64_t> mates;
  GuildNotes notes = Read(context);
  if (const GuildData* guild = notes.Of(PlayerId(context)))
    for (const auto& [id, rank] : *guild->members)
      if (id != PlayerId(context)) mates.push_back(id);
  return mates;
}

// Reads the raw notes, where members are listed under their ids as text. A user without a guild
// gets no guild fields. Deeds are counted for the player alone and are added under the keys that
// TellLadder looks up.
void AddGuildToUserInfo(RuleContext& context, int64_t userId, Json& info) {
  for (const Json& guild : context.Notes(GuildNotes::Feature)["guilds"].items())
    if (!guild["members"][std::to_string(userId)].isNull()) {
      info.Member("guild_id") = guild["id"];
      info.Member("guild_name") = guild["name"];
    }
  if (userId == PlayerId(context))
    for (const auto& [deed, count] : context.Notes("guildDeeds").members()) info.Member(deed) = count;
}

// Deeds are kept apart from the guilds, so they remain when the player changes to another guild.
void CountDeed(RuleContext& context, const char* deed) {
  Json& count = context.Notes("guildDeeds").Member(deed);
  count = count.AsWhole() + 1;
}

void RegisterGuildRules(Rules& rules) {
  rules.OnReport([](RuleContext& context) {
    // Before the first guild_start there is nothing to do. An edit at this point could create the
    // notes early, and Begin would then skip the data files.
    if (context.Notes(GuildNotes::Feature).isNull()) return;
    if (TakeInvitations(context)) Say(context, RKGuildInvitesUpdatedCommand{.data = Read(context).invites});
    LetSomebodyApply(context);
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
  // Waits for the next report, so that the places are counted after the client has reported on the
  // building.
  for (const char* command : {"xserver.unlock_building", "xserver.level_up_building"})
    rules.On(command, [](RuleContext& context) { context.AfterNextReport(TellOfPlaces); });
  rules.On("xserver.guild_invite_reject", [](RuleContext& context) {
    EditableNotes<GuildNotes>(context)->invites.Remove(context.args()["guild_id"].ToText());
  });
  rules.On("xserver.guild_autoreject_toggle", [](RuleContext& context) {
    EditableNotes<GuildNotes> notes(context);
    // Switching in either direction also discards the present invitations. As `wasInvited` stays
    // set, they don't come again.
    notes->autoReject = context.args()["is_on"].AsWhole() == 1;
    notes->invites.Clear();
  });
}

}  // namespace demo
