/*
 * Keeps the chat's channels, counters and reports in the notes and answers the client's chat
 * requests from them. Post is the way in for every new message, from Write and Talk here as well
 * as from the rules for guilds: Compose builds it, History supplies the channel's list, and the
 * client is told at once, later or not at all. NextLine supplies what the others say, by counters
 * that go through the lists of texts in turn.
 */
#include "core/commands/payloads/social/ChatPayloads.h"
#include "demo/rules/Player.h"
#include "demo/rules/social/Guilds.h"
#include "libs/base/Text.h"

// The fake servers keep the latest messages of each channel. Invented shopkeepers write there, and answer the
// player.
namespace demo {
namespace {

constexpr size_t KeptMessages = 50;
// These must match the order of the values in Compose.
constexpr size_t Id = 0, Time = 3, Flag = 5;  // positions of values in a message

const Json& Settings(RuleContext& context) { return context.Data("chat"); }
Json& Notes(RuleContext& context) { return context.Notes("chat"); }

// The first call returns 1. Counters lie beside "channels", "reports" and "nextTalk" in the notes,
// so a counter mustn't have one of those names.
int64_t Next(RuleContext& context, const std::string& counter) {
  Json& count = Notes(context).Member(counter);
  count = count.AsWhole() + 1;
  return count.AsWhole();
}

// Returns an empty text for a guild's channel if the player has no guild.
std::string NameOfChannel(RuleContext& context, char kind) {
  // The town's channel is the same for everybody. The others belong to a guild: kind 'c' in guild
  // 12 gives "c_12".
  if (kind == 'g') return "g_town";
  std::optional<GuildData> guild = OwnGuild(context);
  return guild ? Format("{0}_{1}", std::string(1, kind), guild->id) : "";
}

Json Compose(RuleContext& context, const std::string& channel, int64_t userId, const std::string& text,
             double time) {
  const Json user = UserInfo(context, std::to_string(userId));
  return Json::Array{Format("m{0}", Next(context, "messages")),
                     channel,
                     text,
                     time,
                     userId,
                     0,
                     user["nickname"],
                     user["guild_name"],
                     user["avatar_ref"],
                     user["level"],
                     0};
}

// Returns the next text of the list `lines` in demo/town, and who says it; nullopt for the guild's chat
// if the guild has no other members.
std::optional<std::pair<int64_t, std::string>> NextLine(RuleContext& context, char kind,
                                                        const std::string& lines) {
  std::vector<int64_t> speakers =
      kind == 'g' ? FromJson<std::vector<int64_t>>(Settings(context)["speakers"]) : Mates(context);
  if (speakers.empty()) return std::nullopt;
  const Json::Array& all = Settings(context)[lines].items();
  // Speakers and texts advance together but wrap separately. With 3 speakers and 5 texts, number 7
  // gives speaker 1 and text 2, and a pair repeats only after 15 calls.
  size_t number = size_t(Next(context, lines) - 1);
  return std::pair(speakers[number % speakers.size()], all[number % all.size()].AsText());
}

const char* SmallTalk(char kind) { return kind == 'g' ? "world" : "guild"; }

// A new channel begins with some messages of the last hour.
Json::Array& History(RuleContext& context, const std::string& channel) {
  // The first character of the channel's name is its kind. A guild's log ('l') gets one "join"
  // entry for each other member, 300 seconds apart. Chats get small talk 400 seconds apart: 8
  // messages in the town, the last one 400 seconds old, or 4 in a guild.
  if (Notes(context)["channels"][channel].isNull()) {
    Json::Array past;
    const char kind = channel.front();
    double time = context.now() - 3600;
    if (kind == 'l')
      for (int64_t mate : Mates(context))
        past.push_back(Compose(context, channel, mate, Format("join|{0}", mate), time += 300));
    else
      for (int left = kind == 'g' ? 8 : 4; left-- > 0;)
        if (auto line = NextLine(context, kind, SmallTalk(kind)))
          past.push_back(Compose(context, channel, line->first, line->second, time += 400));
    Notes(context).Member("channels").Member(channel) = past;
  }
  return Notes(context).Member("channels").Member(channel).itemsToChange();
}

void Start(RuleContext& context) {
  auto info = FromJson<ChatData>(Settings(context));
  info.channels.emplace();
  for (char kind : {'g', 'c', 'l'})
    if (std::string name = NameOfChannel(context, kind); !name.empty()) info.channels->push_back(name);
  info.report_current = FromJson<std::vector<ReportsInfo>>(Notes(context)["reports"]);
  Say(context, RKChatInfoCommand{.data = info});
}

// Only the first character counts, because NameOfChannel builds the rest from the player's current
// guild. An empty name gives '\0', which Write ignores.
char KindAsked(RuleContext& context) { return context.args()["channel_name"].AsText().c_str()[0]; }

void SendHistory(RuleContext& context) {
  RKHistoryCommand answer{.channel_name = NameOfChannel(context, KindAsked(context))};
  if (answer.channel_name.empty()) return;
  // Leaves out messages that are to appear later (see Post).
  for (const Json& message : History(context, answer.channel_name))
    if (message[Time].AsReal() <= context.now()) answer.messages.push_back(message);
  Say(context, answer);
}

void Write(RuleContext& context) {
  const char kind = KindAsked(context);
  // The log 'l' is written by the rules alone, not by the player.
  if (kind != 'g' && kind != 'c') return;
  Post(context, kind, PlayerId(context), context.args()["msg"].AsText());
  // The answer appears 3 seconds later. In a guild without other members nobody answers.
  if (auto line = NextLine(context, kind, "answers")) Post(context, kind, line->first, line->second, 3);
}

void Report(RuleContext& context) {
  Json& reports = Notes(context).Member("reports");
  // The new report has the current time, so it survives the removal of those older than a day
  // (86400 seconds).
  reports.Append(Json::Object{{"date", context.now()}});
  std::erase_if(reports.itemsToChange(),
                [&](const Json& old) { return old["date"].AsReal() < context.now() - 86400; });
  // Searches all channels, because the message is looked up by its id alone.
  for (auto& [name, history] : Notes(context).Member("channels").membersToChange())
    for (Json& message : history.itemsToChange())
      if (message[Id] == context.args()["hkey"]) message.itemsToChange()[Flag] = 1;
}

// Runs at the client's reports. The first time, `due` is 0 and only the next time is set, so small
// talk starts one interval later. Every third turn goes to the guild's chat; without other members
// that turn passes in silence.
void Talk(RuleContext& context) {
  double due = Notes(context)["nextTalk"].AsReal();
  if (Notes(context).isNull() || context.now() < due) return;
  Notes(context).Member("nextTalk") = context.now() + Settings(context)["talkEvery"].AsReal();
  if (due == 0) return;
  const char kind = Next(context, "talks") % 3 == 0 ? 'c' : 'g';
  if (auto line = NextLine(context, kind, SmallTalk(kind))) Post(context, kind, line->first, line->second);
}

}  // namespace

// A negative `after` stores the message with a time in the past and doesn't tell the client. With
// a positive one the message is stored now but dated later, and SendHistory leaves it out until
// then. Without a guild, posts to a guild's channel are dropped.
void Post(RuleContext& context, char kind, int64_t userId, const std::string& text, double after) {
  const std::string channel = NameOfChannel(context, kind);
  if (channel.empty()) return;
  // Compose changes the notes as well, so it runs before a reference into them is taken.
  const Json message = Compose(context, channel, userId, text, context.now() + after);
  Json::Array& history = History(context, channel);
  history.push_back(message);
  if (history.size() > KeptMessages) history.erase(history.begin());
  if (after < 0) return;
  context.After(after);
  Say(context, RKNewMessageCommand{.msg = message});
  // Ends the delay for whatever is said next, including a delay set by the caller, as in Admit.
  context.After(0);
}

void RegisterChatRules(Rules& rules) {
  rules.On("xserver.chat_start", Start);
  rules.On("xserver.chat_set_locale", [](RuleContext& context) { Say(context, RKChatLocaleChanged()); });
  rules.On("xserver.load_history", SendHistory);
  rules.On("xserver.send_msg", Write);
  rules.On("xserver.report_msg", Report);
  rules.OnReport(Talk);
}

}  // namespace demo
