/*
 * Plays the chat and mail windows by taps, drags and raw touches, and checks what is in sight,
 * where the list stands and what counts as viewed. OpenChat enters the game as a guild member and
 * opens a tab; its Arrives() then hands messages to the running game, whose open window reacts
 * during the next Play(). Scripts passed to Play() both act and wait, so the order of touches,
 * arrivals and waits is what most of these tests are about.
 */
#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "engine/input/Input.h"
#include "engine/ui/Text.h"
#include "game/chat/IChatManager.h"
#include "gui/chat/ChatViewItem.h"
#include "gui/mail/MailWidgets.h"
#include "libs/base/Clock.h"
#include "tests/play/social/SocialGame.h"

using namespace chat;

namespace {

// Opens the chat at the tab with the number `tab`. The pictures are saved in build/tours/chat-windows/.
struct OpenChat : guild::SocialGame {
  // Tab 1 shows the town's channel g_town, and tab 3 the guild's log l_11.
  explicit OpenChat(int tab) : SocialGame("member", "chat-windows") {
    Play(Format("tap chatButton \n tap buttons{0} \n wait 0.5", tab));
  }
  double now() { return Get<IServerTimeModel>().GetTime(); }
  // Passes the message as a command rather than as JSON, so the text may hold any bytes, quotes
  // and line breaks. Returns the last stored message, which is the new one only if the chat kept
  // it.
  ChatMessagePtr Arrives(const std::string& channel, const std::string& text,
                         const std::string& name = "Wren", int64_t user = 7) {
    ++said;
    // The offset of a millisecond per message keeps the times in order even if several arrive
    // within one frame: the third is 0.003 seconds later than the clock says.
    Happen(RKNewMessageCommand{.message = {.id = Format("t{0}", said),
                                           .channel_name = channel,
                                           .msg = text,
                                           .time = now() + said * 1e-3,
                                           .user_id = user,
                                           .nickname = name,
                                           .guildname = name,
                                           .level = 4,
                                           .isValid = true}});
    return Get<IChatManager>().messages().back();
  }
  int said = 0;
};

TEST_CASE("new messages don't scroll the list while the player reads older ones") {
  OpenChat game(1);
  // The list stands at its end, so each line is in sight and counts as viewed on arrival.
  for (int line = 0; line < 12; ++line) CHECK(game.Arrives("g_town", Format("old {0}.", line))->isViewed);
  game.Play(R"(expect "old 11."
               drag carouselView down 500
               wait 2
               expect scrollToLastText)");
  // Finds the row by its exact text, among active objects only. FAIL leaves the test, so the 0.0f
  // after it merely completes the lambda's return type.
  auto heightOfARow = [] {
    for (const auto& text : SceneObject::FindAll<Text>())
      if (text->object().isActiveInHierarchy() && text->text() == "old 2.")
        return text->transform().position().y;
    FAIL("it is out of sight");
    return 0.0f;
  };
  const float before = heightOfARow();
  // The finger rests on the list while the first message arrives, and the second comes after the
  // release: the rows must stay in place in both cases.
  TheInput().TouchDown(0, {270, 500});
  game.Play("wait 0.1");
  ChatMessagePtr first = game.Arrives("g_town", "one\nin\nlines");
  game.Play("expect scrollToUnreadText");
  TheInput().TouchUp(0, true);
  // Short steps are checked one by one, since a jump that is corrected a few frames later would
  // escape a single check after a longer wait.
  for (int frame = 0; frame < 3; ++frame) {
    game.Play("wait 0.01");
    CHECK(heightOfARow() == doctest::Approx(before));
  }
  ChatMessagePtr second = game.Arrives("g_town", "two");
  game.Play("wait 1 \n expect scrollToUnreadText \n shot unread");
  CHECK(heightOfARow() == doctest::Approx(before));
  CHECK_FALSE(first->isViewed);

  // The loop stops at the moment when the first message becomes viewed, because only then can the
  // second still be unviewed. The counter said also limits the loop: it stands at 14 after 14
  // messages, which leaves 86 rounds of 0.05 seconds. Raising it only skips some ids.
  game.Play("tap scrollToLastButton");
  while (!first->isViewed && game.said++ < 100) game.Play("wait 0.05");
  CHECK(first->isViewed);
  CHECK_FALSE(second->isViewed);
  game.Play("shot highlighted now \n wait 2 \n expect no scrollToLastButton \n expect no uiBlock");
  CHECK(second->isViewed);

  // The highlights of unread messages fade, even if two were sent at the same time.
  game.Play("tap buttons2");
  first = game.Arrives("g_town", "twin");
  // Arrives() gives the two messages different times, so the first gets the time of the second.
  // Both remain unread because another tab is open.
  first->time = game.Arrives("g_town", "twin")->time;
  game.Play("tap buttons1 \n expect overlay \n expect no overlay 3");
}

TEST_CASE("the player can tap a message while others arrive") {
  OpenChat game(1);
  game.Arrives("g_town", "spam", "Eve");
  game.Play("wait 0.5");
  auto labels = SceneObject::FindAll<Text>();
  auto spam = std::ranges::find_if(labels, [](const auto& label) { return label->text() == "spam"; });
  REQUIRE(spam != labels.end());
  // Corners 0 and 2 lie opposite each other, so their mean is the middle of the label. It is
  // measured before the other messages move the row, and the finger stays there.
  const auto corners = (*spam)->rectTransform().worldCorners();
  TheInput().TouchDown(0, Vector2(corners[0] + corners[2]) / 2);
  for (int line = 0; line < 3; ++line) {
    game.Play("wait 0.05");
    // Another sender, so that the window's title tells whose message was tapped: it must be Eve's,
    // which lay under the finger when the touch began.
    game.Arrives("g_town", "more", "Ada", 8);
  }
  TheInput().TouchUp(0);
  game.Play(R"(expect ChatPlayerWindow/"Eve"
               key back
               expect "more")");
}

TEST_CASE("a message that arrives while the player pulls the list beyond its end is in sight afterwards") {
  OpenChat game(1);
  for (int line = 0; line < 12; ++line) game.Arrives("g_town", Format("old {0}.", line));
  // The list is at its end when the finger pulls it 100 further. The short waits let the game
  // notice the touch, and then the movement, before the message arrives.
  TheInput().TouchDown(0, {270, 600});
  game.Play("wait 0.1");
  TheInput().TouchMove(0, {270, 700});
  game.Play("wait 0.1");
  game.Arrives("g_town", "new");
  TheInput().TouchUp(0);
  // Two seconds let the list settle. Without a scrollToLastText, the list counts as being at its
  // end again.
  game.Play("wait 2 \n expect messageText/\"new\" \n expect no scrollToLastText");
}

TEST_CASE("messages of others are shown as plain text") {
  OpenChat game(1);
  // In turn: a word too long for any line, 200 characters of which 198 are line breaks, broken
  // UTF-8 (C3 without its continuation byte, and F0 9F cut off after two of four bytes), and tags
  // mixed with placeholders.
  const std::string texts[] = {std::string(10'000, 'W'), "a" + std::string(198, '\n') + "z",
                               "a\xC3\x28\xF0\x9F b\n\nc", "<size=900><b>{0}{</b> <sprite name=x>"};
  for (const std::string& text : texts) {
    // The text serves as the sender's name too. The counter is read before Arrives() raises it, so
    // each message has a user of its own; with a shared one, each new name would rename the
    // earlier senders.
    game.Arrives("g_town", text, text, game.said);
    game.Play("wait 0.3 \n inspect");
  }
  // The short name ends at the first line break, with an ellipsis for the rest.
  CHECK(chat_gui::ShortName(texts[1]) == "a…");
  game.Arrives("g_town", texts[1]);  // its many lines don't push the others off the screen
  game.Play(R"(wait 0.3
               expect messageText/"<size=900><b>{0}{</b> <sprite name=x>"
               shot bad_texts
               tap buttons3)");
  for (const std::string& text : texts) {
    game.Arrives("l_11", "rename|" + text);
    // The odd text replaces the name, the number and the rank of the entry. Format doesn't look
    // for placeholders in its arguments, so the braces in the text stay as they are.
    game.Arrives("l_11", Format("guild_kick|7|{0}|{0}|{0}", text), text, game.said);
    game.Play("wait 0.3 \n inspect");
  }
  game.Play("shot bad_log");
}

TEST_CASE("the log shows each kind of entry, and a milestone leads to the bounty board") {
  OpenChat game(3);
  const std::pair<const char*, const char*> entries[] = {
      {"building_levelup|clan_house|3", "has reached level 3"},
      {"craft|bread_knife|epic", "Bread Knife, epic"},
      {"rank|officer", "Officer"},
      {"goal|clan_house", "Has set a new goal"},
      {"guild_kick|8|Tobin|3|officer", "Tobin (3) from the guild"},
      {"rename|Day Shift", "Is now called Day Shift"},
      {"milestone|1", "Milestone reached!"}};
  // Each entry is checked as soon as it arrives, while it is the newest. The milestone comes last
  // so that its button is in sight for the tap.
  for (const auto& [line, shown] : entries) {
    game.Arrives("l_11", line);
    game.Play(Format("expect \"{0}\"", shown));
  }
  game.Play("shot log \n tap button near \"Milestone reached!\" \n expect GuildBountyBoardWindow");
}

TEST_CASE("the log opens at the oldest new entry, and viewing the latest marks all as viewed") {
  OpenChat game(3);
  // The window closes before the entries arrive, as an open list would mark them as viewed.
  game.Play("wait 2 \n key back");
  for (int line = 0; line < 12; ++line) game.Arrives("l_11", Format("rename|Name {0}.", line));
  ChatMessagePtr own = game.Arrives("l_11", "craft|bread_knife|epic", "Ada", 1001);
  game.Play("tap chatButton \n tap buttons3 \n expect \"Name 0.\"");
  // Viewing the last entry marks the earlier ones of the same channel too. The loop leaves out
  // other channels, for which this isn't claimed.
  game.Get<IChatManager>().SetMessageViewed(own->id);
  for (const ChatMessagePtr& message : game.Get<IChatManager>().messages())
    if (message->channel_name == own->channel_name) CHECK(message->isViewed);
}

TEST_CASE("a banned player can't write or report, and after leaving the guild the chat still works") {
  OpenChat game(1);
  game.Arrives("g_town", "Rude");
  // The report window is open when the ban arrives, so the ban has to close it as well as keep it
  // from opening again.
  game.Play("tap button near \"Rude\" \n tap complainButton \n expect ChatBanWindow");
  // 90000 seconds are 25 hours, shown as "1d 1h". The jumps of 24 hours and 1 hour further down
  // use them up, and the message field returns.
  game.Say("chat_channel_ban",
           Format(R"({{"channel": "g_town", "end_time": {0}}})", int64_t(game.now()) + 90'000));
  game.Play(R"(expect no ChatBanWindow
               tap complainButton
               expect no ChatBanWindow
               key back
               expect no messageField
               expect banTime/"1d 1h"
               until no warning
               shot banned)");
  game.Play("tap buttons2 \n wait 1");
  // The guild's tab is open when the player is removed. The chat must then show the town's
  // messages, and the guild's tab must be empty and without a field to write in.
  game.Say("guild_kicked", R"({"data": {"guild_id": 11}})");
  game.Play(R"(wait 1
               expect "Rude"
               shot reopened
               tap buttons2
               expect emptyText/"Nobody has written"
               expect no messageField
               shot kicked
               tap buttons1
               expect no messageField
               jump 24h
               expect banTime/"1h"
               jump 1h
               expect messageField)");
  game.Arrives("g_town", "Still there?");
  game.Play("expect \"Still there?\" \n key back \n expect no ChatWindow");
}

TEST_CASE_FIXTURE(demo::PlayedGame,
                  "a message's age is shown in calendar days, also across the end of a month") {
  Play("wait 0");
  // Six in the morning on the player's own clock: subtracting the offset turns local time into
  // UTC, so the test works in any time zone.
  const double now =
      DateTime{.year = 2024, .month = 3, .day = 1, .hour = 6}.ToUnix() - TheClock().utcOffset();
  // 29 hours before is 01:00 on 29 February, yesterday; 31 hours before is 23:00 on 28 February,
  // already two days ago. The days are counted by date, not by periods of 24 hours.
  const std::pair<double, const char*> ages[] = {{119, "now"},
                                                 {3.5 * 3600, "3h 30m ago"},
                                                 {29 * 3600, "yesterday"},
                                                 {31 * 3600, "two days ago"},
                                                 {72 * 3600, "02/27/2024"}};
  for (const auto& [age, text] : ages) CHECK(chat_gui::AgeText(now - age, now) == text);
}

TEST_CASE_FIXTURE(demo::PlayedGame, "a new player is told that chat and news are locked") {
  // The first warning has to vanish before the news are tapped, or it would satisfy the second
  // check.
  Play(R"(tap chatButton
          expect warning
          until no warning
          tap mainPanel/menu
          tap newsMenuItem/root
          expect warning
          expect no NewsFeedListWindow)");
}

TEST_CASE("a mail shows seven rewards and the number of others, and tags in names as text") {
  guild::SocialGame game("", "chat-windows");
  std::string rewards =
      R"({"type": "inv_item", "item": "bread_knife", "count": 1, "args": {"rarity": "rare"}})";
  // One knife and eight times coins make nine rewards. The row in the mailbox shows one and "+8",
  // the opened mail seven and "+2". Each pass adds its own leading comma, so the list must already
  // have its first element.
  for (int more = 0; more < 8; ++more) rewards += R"(, {"type": "resource", "item": "soft", "count": 12000})";
  game.Say("mail.new", Format(R"({{"data": {{"id": 9, "created_at": "$time+0", "rewards": [{0}],
                                            "message": {{"title": "Riches", "message": "{1}"}}}}}})",
                              rewards, std::string(2000, 'm')));
  game.Play(R"(tap mainPanel/menu
               tap mailMenuItem/root
               expect "+8"
               shot mailbox
               tap button near "Riches"
               expect "+2"
               expect rewardRoot/MailRewardListView#7
               expect no rewardRoot/MailRewardListView#8
               shot riches
               key back
               key back)");

  // With is_l10n, title and message are keys to be translated, and "mail/town" appears as
  // "Dunliving". The injected text must appear literally, neither read as a tag nor filled in as a
  // placeholder.
  game.Say("mail.new", R"({"data": {"id": 10, "l10n_injections": ["<size=900>{0}"],
             "message": {"title": "mail/town", "message": "mail/welcome/text", "is_l10n": true}}})");
  game.Play("tap mainPanel/menu \n tap mailMenuItem/root \n tap button near subject/\"Dunliving\"");
  game.Play("expect words/\"<size=900>{0}\"");

  // Lists reuse their rows: a row that has shown a single reward must show the count in the same place.
  auto row = SceneObject::FindAll<mail_gui::MailRewardContainer>().back();
  std::vector<Reward> eight(8, {.type = RewardType::resource, .item = "soft", .count = 1});
  // The braces make a range of only the first of the eight rewards, so the same row goes from one
  // reward to several.
  row->Init({eight.data(), 1}, false);
  row->Init(eight, false);
  CHECK(row->object().children().front()->Get<mail_gui::MailRewardCounterView>());
}

}  // namespace
