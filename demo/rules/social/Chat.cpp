#include "core/commands/payloads/social/ChatPayloads.h"
#include "demo/rules/Player.h"
#include "demo/rules/social/Guilds.h"
#include "libs/base/Text.h"

// The town keeps the latest messages of each channel. Its shopkeepers say their lines in turn, and answer the
// player.
namespace demo {
namespace {

constexpr size_t KeptMessages = 50;
constexpr size_t Id = 0, Time = 3, Flag = 5;  // places in a message

const Json& Settings(Turn& turn) { return turn.Data("chat"); }
Json& Notes(Turn& turn) { return turn.Notes("chat"); }

int64_t Next(Turn& turn, const std::string& counter) {
  Json& count = Notes(turn).Member(counter);
  count = count.AsWhole() + 1;
  return count.AsWhole();
}

// Empty for a guild's channel while the player has no guild.
std::string NameOfChannel(Turn& turn, char kind) {
  if (kind == 'g') return "g_town";
  std::optional<GuildData> guild = OwnGuild(turn);
  return guild ? Format("{0}_{1}", std::string(1, kind), guild->id) : "";
}

Json Compose(Turn& turn, const std::string& channel, int64_t userId, const std::string& text, double time) {
  const Json user = UserInfo(turn, std::to_string(userId));
  return Json::Array{Format("m{0}", Next(turn, "messages")),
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

// The next of these lines and its speaker; none in a guild without other members.
std::optional<std::pair<int64_t, std::string>> NextLine(Turn& turn, char kind, const std::string& lines) {
  std::vector<int64_t> speakers =
      kind == 'g' ? FromJson<std::vector<int64_t>>(Settings(turn)["speakers"]) : Mates(turn);
  if (speakers.empty()) return std::nullopt;
  const Json::Array& all = Settings(turn)[lines].items();
  size_t number = size_t(Next(turn, lines) - 1);
  return std::pair(speakers[number % speakers.size()], all[number % all.size()].AsText());
}

const char* SmallTalk(char kind) { return kind == 'g' ? "world" : "guild"; }

// A channel that is opened for the first time already has some messages.
Json::Array& History(Turn& turn, const std::string& channel) {
  if (Notes(turn)["channels"][channel].isNull()) {
    Json::Array past;
    const char kind = channel.front();
    double time = turn.now() - 3600;
    if (kind == 'l')
      for (int64_t mate : Mates(turn))
        past.push_back(Compose(turn, channel, mate, Format("join|{0}", mate), time += 300));
    else
      for (int left = kind == 'g' ? 8 : 4; left-- > 0;)
        if (auto line = NextLine(turn, kind, SmallTalk(kind)))
          past.push_back(Compose(turn, channel, line->first, line->second, time += 400));
    Notes(turn).Member("channels").Member(channel) = past;
  }
  return Notes(turn).Member("channels").Member(channel).itemsToChange();
}

void Start(Turn& turn) {
  auto info = FromJson<ChatData>(Settings(turn));
  info.channels.emplace();
  for (char kind : {'g', 'c', 'l'})
    if (std::string name = NameOfChannel(turn, kind); !name.empty()) info.channels->push_back(name);
  info.report_current = FromJson<std::vector<ReportsInfo>>(Notes(turn)["reports"]);
  Say(turn, RKChatInfoCommand{.data = info});
}

char KindAsked(Turn& turn) { return turn.args()["channel_name"].AsText().c_str()[0]; }

void SendHistory(Turn& turn) {
  RKHistoryCommand answer{.channel_name = NameOfChannel(turn, KindAsked(turn))};
  if (answer.channel_name.empty()) return;
  for (const Json& message : History(turn, answer.channel_name))
    if (message[Time].AsReal() <= turn.now())
      answer.messages.push_back(message);  // the other messages are on their way already
  Say(turn, answer);
}

void Write(Turn& turn) {
  const char kind = KindAsked(turn);
  if (kind != 'g' && kind != 'c') return;
  Post(turn, kind, PlayerId(turn), turn.args()["msg"].AsText());
  if (auto line = NextLine(turn, kind, "answers")) Post(turn, kind, line->first, line->second, 3);
}

void Report(Turn& turn) {
  Json& reports = Notes(turn).Member("reports");
  reports.Append(Json::Object{{"date", turn.now()}});
  std::erase_if(reports.itemsToChange(),
                [&](const Json& old) { return old["date"].AsReal() < turn.now() - 86400; });
  for (auto& [name, history] : Notes(turn).Member("channels").membersToChange())
    for (Json& message : history.itemsToChange())
      if (message[Id] == turn.args()["hkey"]) message.itemsToChange()[Flag] = 1;
}

void Talk(Turn& turn) {
  double due = Notes(turn)["nextTalk"].AsReal();
  if (Notes(turn).isNull() || turn.now() < due) return;
  Notes(turn).Member("nextTalk") = turn.now() + Settings(turn)["talkEvery"].AsReal();
  if (due == 0) return;
  const char kind = Next(turn, "talks") % 3 == 0 ? 'c' : 'g';
  if (auto line = NextLine(turn, kind, SmallTalk(kind))) Post(turn, kind, line->first, line->second);
}

}  // namespace

void Post(Turn& turn, char kind, int64_t userId, const std::string& text, double after) {
  const std::string channel = NameOfChannel(turn, kind);
  if (channel.empty()) return;
  const Json message = Compose(turn, channel, userId, text, turn.now() + after);
  Json::Array& history = History(turn, channel);
  history.push_back(message);
  if (history.size() > KeptMessages) history.erase(history.begin());
  if (after < 0) return;
  turn.After(after);
  Say(turn, RKNewMessageCommand{.msg = message});
  turn.After(0);
}

void ListChatRules(Rules& rules) {
  rules.On("xserver.chat_start", Start);
  rules.On("xserver.chat_set_locale", [](Turn& turn) { Say(turn, RKChatLocaleChanged()); });
  rules.On("xserver.load_history", SendHistory);
  rules.On("xserver.send_msg", Write);
  rules.On("xserver.report_msg", Report);
  rules.OnReport(Talk);
}

}  // namespace demo
