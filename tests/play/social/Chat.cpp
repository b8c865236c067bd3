/*
 * Feeds server messages and script steps to a game whose player is a guild member, then asks the
 * chat, mail and news services and the badges what became of them. Messages get in one at a time
 * through Arrives() or as a history through Say(), and reading, muting and bans then change what
 * is kept or marked. Badges depend on everything that is still unread, so tests call ViewAll()
 * before they check the effect of one new message.
 */
#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/IChatManager.h"
#include "game/mail/IMailService.h"
#include "game/news/INewsFeedManager.h"
#include "tests/play/social/SocialGame.h"

using namespace chat;

namespace {

struct Talk : guild::SocialGame {
  Talk() : SocialGame("member") {}
  // Looks the manager up at each call, so no test holds a reference across Restart().
  IChatManager& chat() { return Get<IChatManager>(); }
  // Lets a message arrive, and returns whether the chat keeps it.
  bool Arrives(std::string_view channel, std::string_view text, int64_t user = 2001,
               std::string_view name = "M") {
    // The counter makes each id unique within a test, which the comparison at the end relies on.
    const std::string id = Format("t{0}", ++said);
    // Doubled braces stand for literal ones in Format. The text and name go into the JSON
    // unescaped, so they must not contain quotes or backslashes.
    Say("new_message", Format(R"({{"msg": ["{0}", "{1}", "{2}", 1.5, {3}, 0, "{4}", "", "", 1, 0]}})", id,
                              channel, text, user, name));
    // A dropped message leaves an older one at the end, whose id differs. The list therefore must
    // not be empty when a message is dropped.
    return chat().messages().back()->id == id;
  }
  void ViewAll() {
    for (const ChatMessagePtr& message : chat().messages()) chat().SetMessageViewed(message->id);
  }
  int said = 0;
};

TEST_CASE_FIXTURE(Talk, "the player's messages, and which ones he has seen, survive a restart") {
  CHECK(HasBadge("chat.clan"));
  chat().SendMessage("Hello", chat().channels().At(ChannelType::clan));
  // The wait comes before ViewAll(), so that what the sending brings in is also viewed and
  // counted.
  Play("wait 4");
  ViewAll();
  CHECK_FALSE(HasBadge("chat.clan"));
  const size_t count = chat().messages().size();
  Restart();
  CHECK(chat().messages().size() == count);
  // Exactly one: the restart must neither lose the sent message nor store it a second time.
  CHECK(std::ranges::count(chat().messages(), "Hello", &RKChatMessage::msg) == 1);
  CHECK(std::ranges::all_of(chat().messages(), &RKChatMessage::isViewed));
}

TEST_CASE_FIXTURE(Talk, "new messages are marked as new, even if an older one has a time in the future") {
  auto history = [this](std::string_view id, std::string_view time) {
    Say("chat_history", Format(R"({{"channel_name": "c_11",
                                    "messages": [["{0}", "c_11", "", "{1}", 7, 0, "M", "", "", 1, 0]]}})",
                               id, time));
  };
  // The clock goes 365 days ahead first (31536000 seconds), so the message "ahead" is current when
  // it is viewed. Once the clock is back, that viewed message lies in the future, and a plain
  // comparison with the latest viewed time would take "today" for old.
  Say("sync.time", R"({"srv_time": "$time+31536000"})");
  history("ahead", "$time+31536000");
  ViewAll();
  CHECK_FALSE(HasBadge("chat.clan"));
  Say("sync.time", R"({"srv_time": "$time"})");
  history("today", "$time");
  CHECK(HasBadge("chat.clan"));
  ViewAll();
  // The id is new, but the time is that of the message already viewed, so no badge appears.
  history("ahead again", "$time+31536000");
  CHECK_FALSE(HasBadge("chat.clan"));
}

TEST_CASE_FIXTURE(Talk, "the guild's log keeps readable entries that concern the player") {
  Play("allow \"GuildLog\" \n allow \"Unexpected guild log\"");
  // Extra fields do no harm, as in "join|7|more". A third field is needed for guild_leave, but its
  // content isn't checked. The help_map_item entry names 1001, the player himself.
  for (const char* kept :
       {"join|7|more", "2|inn|3", "guild_leave|7|nonsense", "help_map_item|1001|table", "77"})
    CHECK_MESSAGE(Arrives("l_11", kept), kept);
  // Each of these breaks one rule: names of kinds are case-sensitive, a user must be a number,
  // ranks and rarities must be known, and help_map_extend here names 2002, who is another member.
  for (const char* dropped : {"", "Join|7", "join|x", "guild_leave|7", "rank|king", "craft|cap|shiny",
                              "invest|inn|1|50", "player_inactivity", "help_map_extend|2002"})
    CHECK_FALSE_MESSAGE(Arrives("l_11", dropped), dropped);
  CHECK(ChatHelper::ParseLog("guild_kick|7|Wren|3|member")->objective_rank == "member");
}

TEST_CASE_FIXTURE(Talk, "senders can be renamed and muted, reports are limited, and the last ban counts") {
  Arrives("g_town", "one", 7, "Old");
  // The pointer is kept because the rename must reach the message that is already stored: a later
  // message from user 7 with another name changes it.
  ChatMessagePtr first = chat().messages().back();
  Arrives("g_town", "two", 7, "New");
  CHECK(first->nickname == "New");
  // A corrected message keeps its place.
  Say("update_message",
      Format(R"({{"msg": ["{0}", "g_town", "One", 1.5, 7, 0, "New", "", "", 1, 0]}})", first->id));
  CHECK(chat().messages().back()->msg == "two");
  // Three reports are allowed, even of the same message; the limit is reached only after the
  // third.
  for (int report = 0; report < 3; ++report) {
    CHECK_FALSE(chat().CheckReportsOverlimited());
    CHECK(chat().ReportMessage(first->id, BanType::spam));
  }
  CHECK(chat().CheckReportsOverlimited());
  ViewAll();
  // The chat button in the shop gets a badge only for messages of the player's guild.
  Arrives("g_town", "And now?", 7);
  CHECK_FALSE(HasBadge("chat."));
  Arrives("c_11", "psst", 7);
  CHECK(HasBadge("chat."));
  CHECK(HasBadge("chat.clan"));
  // Muting removes the stored messages of user 7, and with them the badge that his unread "psst"
  // caused. Later messages must be dropped on both ways in, singly and as history.
  chat().MuteUser(7);
  CHECK_FALSE(HasBadge("chat.clan"));
  CHECK(std::ranges::count(chat().messages(), 7, &RKChatMessage::user_id) == 0);
  CHECK_FALSE(Arrives("g_town", "three", 7));
  Say("chat_history", R"({"channel_name": "g_town",
                          "messages": [["t99", "g_town", "four", 1.5, 7, 0, "M", "", "", 1, 0]]})");
  CHECK(std::ranges::count(chat().messages(), 7, &RKChatMessage::user_id) == 0);

  auto now = int64_t(Get<IServerTimeModel>().GetTime());
  // The first ban is already over and the second lasts 7200 seconds, so the chat is banned only if
  // the second replaces the first. A ban for g_other also covers g_town, but not the guild's c_11.
  for (int64_t end : {now - 10, now + 7200})
    Say("chat_channel_ban", Format(R"({{"channel": "g_other", "end_time": {0}}})", end));
  // 61 minutes are 3660 seconds: enough for the report limit to end, while 3540 seconds of the ban
  // remain. The second jump brings the total to 7320 seconds, which is past the ban.
  Play("jump 61m \n wait 1");
  CHECK(chat().CheckBan("g_town"));
  CHECK_FALSE(chat().CheckBan("c_11"));
  CHECK_FALSE(chat().CheckReportsOverlimited());
  Play("allow \"Can't report message\"");
  // The sender is user 8, because a message from the muted user 7 would be dropped.
  Arrives("g_town", "five", 8);
  const std::string rude = chat().messages().back()->id;
  CHECK_FALSE(chat().ReportMessage(rude, BanType::spam));
  Play("jump 61m \n wait 1");
  CHECK(chat().ReportMessage(rude, BanType::spam));
}

TEST_CASE_FIXTURE(Talk, "mail and news give their rewards once") {
  CHECK(HasBadge("menu.mail.3"));
  const int64_t gems = Have(ResourceType::hard);
  int completed = 0;
  // The second round runs after a restart but compares with the gems from before the first, so a
  // reward that is given again would show. The 15 gems are the sum for the mail and the news.
  for (int round = 0; round < 2; ++round) {
    // The second press comes before the rewards are taken, like a double tap.
    for (int press = 0; press < 2; ++press) {
      Get<mail::IMailService>().ReadMail(3);
      Get<news::INewsFeedManager>().ClaimRewardsFromNews(3, [&] { ++completed; });
    }
    TakeRewards();
    CHECK(Have(ResourceType::hard) == gems + 15);
    CHECK(completed == 1);
    CHECK_FALSE(HasBadge("menu.mail.3"));
    Restart();
  }
  // A gift may be more energy than the player can store.
  const char* gift = R"({"data": {"9": {"id": 9, "message": {"title": "A gift", "message": ""},
                                        "rewards": [{"type": "resource", "item": "energy", "count": 5000}]}}})";
  Say("sync.mail", gift);
  Say("sync.newsfeed", gift);
  Get<mail::IMailService>().ReadMail(9);
  Get<news::INewsFeedManager>().ClaimRewardsFromNews(9, {});
  TakeRewards();
  // Mail and news each give 5000, so more than 10000 means that both arrived in full on top of
  // what the player had.
  CHECK(Have(ResourceType::energy) > 10000);
}

}  // namespace
