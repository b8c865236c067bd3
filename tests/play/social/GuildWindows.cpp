/*
 * Plays the guild's hall, its windows for members and help, and the search for a guild. Windows
 * enters the game with a given rank and walks into the hall; triggers and taps then open windows,
 * and server messages change the guild beneath them. The results are read from the screen, from
 * the guild's data and from the figures that stand in the hall.
 */
#include "core/commands/payloads/social/GuildPayloads.h"
#include "core/commands/time/ISchedulerService.h"
#include "game/guild/GuildHelper.h"
#include "game/guild/GuildPresenterTriggers.h"
#include "game/player/IUserInfoService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "gui/guild/help/HelpWindows.h"
#include "tests/play/social/SocialGame.h"

using namespace guild;

namespace {

struct Windows : SocialGame {
  // The rank "" means a player without a guild, as the test of the search uses.
  explicit Windows(std::string_view rank = "leader") : SocialGame(rank, "guild-members") {
    Play("tap ShopGuiWindow/navigationButton \n tap areas/guild/buttonProxy \n wait 1");
  }
  // Asks the server for the user and waits for the answer, because the result is dereferenced.
  // Only ids that the server knows may be passed.
  RKUserInfo InfoOf(int64_t id) {
    Get<player::IUserInfoService>().UpdateCustomUserInfo(id);
    Answers();
    return *Get<player::IUserInfoService>().GetUserByUID(id);
  }
  // Opens the management window directly, so a test needn't find the member's figure and tap it.
  void Manage(int64_t id) { Happen(MemberSettingsTrigger{.userId = id, .userInfo = InfoOf(id)}); }
  Rank RankOf(int64_t id) { return guilds().userGuild()->members().At(id); }
  // Returns a character for each of the hall's first 8 places: x if a figure stands there, or a dot.
  std::string Places() {
    std::string places;
    // The places count from 1, as in the names of the anchors.
    for (int place = 1; place <= 8; ++place) places += FigureAt(place) ? 'x' : '.';
    return places;
  }
  // Returns null for an empty place, but the anchor itself must exist, which holds for the places
  // 1 to 8.
  Ref<SceneObject> FigureAt(int place) {
    auto backEnds = scene::CameraManager::instance()->uIPreview()->GetSceneRoot(PreviewSceneName::Guild);
    auto figures = backEnds->Find(Format("previewAnchors{0}", place))->children();
    return figures.empty() ? nullptr : figures.front();
  }
};

TEST_CASE_FIXTURE(Windows, "the leader can change ranks and remove a member, and the hall shows that") {
  // Six members, whose figures fill the places from the front. After the removal the gap closes,
  // so five stand in a row.
  CHECK(Places() == "xxxxxx..");
  // The guild has its full number of officers, so the rank can be chosen but not assigned. The
  // same window then removes the member.
  Manage(2002);
  Play(R"(tap ranks2/chooseButton
          expect warning/"can't have more officers"
          expect no assignButton
          until no warning
          shot officer_limit
          tap GuildMemberManagementWindow/infoButton
          shot ranks
          key back
          tap kickButton
          shot remove
          tap GuildKickMemberWindow/kickButton
          expect guildCard/"5 / 8"
          wait 0.5)");
  CHECK(Places() == "xxxxx...");

  Manage(2001);
  // The entry ranks3 is the plain member, ranks2 the officer and ranks1 the leader.
  Play("tap ranks3/chooseButton \n tap assignButton \n wait 0.5");
  CHECK(RankOf(2001) == Rank::member);

  // The leader stands at place 1, so a new leader must bring another figure there while the number
  // of figures stays the same.
  const Ref<SceneObject> oldLeader = FigureAt(1);
  Manage(2005);
  // Unlike other changes of rank, handing over the leadership needs a second confirmation.
  Play(
      "tap ranks1/chooseButton \n tap assignButton \n shot new_leader \n tap "
      "GuildChangeRankWindow/acceptButton \n wait 1");
  CHECK(RankOf(2005) == Rank::leader);
  CHECK(FigureAt(1) != oldLeader);
  CHECK(Places() == "xxxxx...");
}

TEST_CASE_FIXTURE(Windows, "a player is invited once, and joins") {
  for (int round = 0; round < 2; ++round) {
    Happen(InviteTrigger{.userId = 2014, .userInfo = InfoOf(2014)});
    Play("shot invite \n tap inviteButton");
    // The first round sends the invitation, and the second must end in a warning.
    Play(round == 0 ? "expect sent xserver.guild_invite" : "expect warning/\"invited already\"");
    Play("key back");
  }
  Play("until guildCard/\"7 / 8\" \n wait 0.5");
  CHECK(Places() == "xxxxxxx.");
  Play("tap 270,600 \n expect ProfileWindow/userId");  // the player's own figure
}

TEST_CASE("all members help with an upgrade, and the request disappears when it is complete") {
  SocialGame game("member", "guild-members");
  game.Play(R"(tap counter_1
               tap upgradeItem
               tap ShopItemsUpgradeWindow/upgrade
               wait 1
               key back
               wait 1
               shot ask_for_help
               tap onGuildHelpButton
               wait 8)");
  // Searches anew at each call, since a pointer kept from before would be invalid once the request
  // is removed. The return type is spelled out because the pointer and nullptr have different
  // types.
  auto own = [&]() -> const GuildHelpRequest* {
    for (const auto& [hkey, request] : game.helps().HelpRequests())
      if (request.user_id == 1001) return &request;
    return nullptr;
  };
  REQUIRE(own());
  CHECK(own()->free_helps_left == 0);
  auto timer = game.Get<ISchedulerService>().GetTimer("run_counter_1");
  // The help must shorten the shop's own timer and the guild's request alike; a second of
  // difference is tolerated.
  CHECK(std::abs(timer->ExpiredTime - own()->end_time) < 1);
  // The conversion to double avoids an integer division. The helps show as a gap between start and
  // request of more than a fifth of the duration.
  CHECK(own()->request_time - own()->start_time > double(own()->duration) / 5);
  game.Play("jump 1h \n wait 1 \n tap MapItemUpgradeTimerBubble \n wait 3");
  CHECK_FALSE(own());
}

TEST_CASE("a new player is told that guilds open later") {
  // At level 3 the player can leave his shop, but guilds are locked.
  demo::PlayedGame game(R"(given {"sync": {"xclient.sync.player": {"level": 3}}})");
  game.Play(
      "tap navigationButton \n tap areas/guild/buttonProxy \n expect warning \n expect no GuildGuiWindow");
}

TEST_CASE("a reconnect closes the guild's windows, and they open again") {
  Windows game;
  game.Play("tap helpBoardButton \n tap buyButton#1");
  game.Reconnect();
  // Checks that the hall is filled again as well, not only that its window opens.
  game.Play("expect no GuildGuiWindow \n tap navigationButton \n tap areas/guild/buttonProxy \n wait 1");
  CHECK(game.Places() == "xxxxxx..");
}

TEST_CASE_FIXTURE(Windows, "all the guild's windows close for a player who is removed") {
  Play("tap helpBoardButton \n tap buyButton#1");
  // Guild 11 is the player's own. Both windows on top of the hall must close with it, and the way
  // to the guild must then lead to the search.
  Say("guild_kicked", R"({"data": {"guild_id": 11}})");
  Play(R"(expect no GuildGuiWindow
          expect no HelpBoardWindow
          expect no HardHelpWindow
          shot removed
          tap ShopGuiWindow/navigationButton
          tap areas/guild/buttonProxy
          expect GuildSearchWindow)");
}

TEST_CASE_FIXTURE(Windows, "a player who loses his rank no longer manages a member") {
  Manage(2002);
  Play("tap kickButton \n expect GuildKickMemberWindow");
  // User 1001 is the player. The confirmation and the window beneath it both depend on his rank,
  // so both must close.
  Say("guild_demote", R"({"data": {"user_id": 1001, "old_rank": "leader", "new_rank": "member"}})");
  Play("expect no GuildKickMemberWindow \n expect no GuildMemberManagementWindow");
}

TEST_CASE("a search loads page by page, and drops a guild that refuses the player") {
  Windows game("");
  // Answers a search with guilds of consecutive ids, so page(120, 5) gives "Crew 120" to "Crew
  // 124".
  auto page = [&](int first, int count) {
    RKGuildGetSearchCommand answer;
    for (int id = first; id < first + count; ++id)
      answer.data.push_back(
          {.id = id, .name = Format("Crew {0}", id), .private_ = 0, .members_max_count = 8});
    game.Say("guild_search", ToJson(answer));
  };
  game.Play("tap GuildSearch \n tap searchField \n type \"crew\" \n key enter \n expect emptyResult");
  // Sends a page of 20 guilds, 100 to 119, and scrolls to its end, where the button for more is.
  auto firstPage = [&] {
    page(100, 20);
    for (int pull = 0; pull < 4; ++pull) game.Play("drag 270,800 up 450 \n wait 1");
  };
  firstPage();
  // The answer to the new search is held back while the old results are still shown. A tap on
  // their button must not ask for a second page, which would belong to the wrong search. The delay
  // is then lifted, and the wait lets the late answer pass.
  game.Play(R"(trouble {"delay": 2}
               tap searchField
               type "s"
               key enter
               tap showMoreButton
               expect no sent xserver.guild_search "\"page\":1"
               trouble {}
               wait 2)");
  firstPage();
  // Pages count from 0, so the second one is asked for as 1.
  game.Play(R"(tap showMoreButton
               expect sent xserver.guild_search "\"page\":1")");
  game.Answers();
  page(120, 5);
  // The new guilds are added after the old ones, which stay. A page with fewer than 20 guilds is
  // the last, so the button disappears.
  game.Play("expect \"Crew 120\" \n expect \"Crew 119\" \n expect no showMoreButton");

  // Only the refused guild leaves the list; its neighbour from the first page must still be there.
  game.Play(
      R"(given {"answers": {"xserver.guild_info": {"xclient.guild_info": {"data": {"120": {"private": 0, "members_max_count": 8}}}}}}
               allow "no data for show"
               tap cardButton near "Crew 120"
               tap joinButton
               tap confirmButton
               expect errorContent
               shot refused
               key back
               expect no GuildInfoWindow
               expect "Crew 119"
               expect no "Crew 120")");
}

TEST_CASE("the guild's windows can show any name, however long or strange") {
  const std::string names[] = {"<size=900><b>{0}{</b> <sprite name=x>", std::string(10'000, 'W'),
                               "a\xC3\x28\xF0\x9F b\n\n\nc"};
  Windows game("member");
  for (const std::string& name : names) {
    game.Happen(RKGuildGetRenameCommand{.data = {name}});
    game.Play("wait 0.2 \n inspect \n tap GuildGuiWindow/infoButton \n tap Members \n wait 0.5");
    // The name arrives a second time because the info window is open now, and an open window has
    // to cope with the update as well.
    game.Happen(RKGuildGetRenameCommand{.data = {name}});
    // Comes before the odd nickname, so that a pending answer can't replace it afterwards.
    game.Answers();
    game.Happen(RKUserInfosCommand{.user_info = {{{2001, RKUserInfo{.nickname = name}}}}});
    // The picture is named after the length of the name, since the name itself wouldn't do for a
    // file; the three lengths differ.
    game.Play(Format("shot name_{0} \n key back", name.size()));
  }
}

TEST_CASE("the price in gems for a guild help falls with the time that is left") {
  GuildHelpRequest request{.price = {PriceContainer::FromResource(100, ResourceType::hard)},
                           .duration = 3600};
  // Half of the 3600 seconds are left, so half of the 100 gems are due. With 20 as the last
  // argument the result is 41: 50 / 1.2 = 41.67 without its fraction, where a fifth off would give
  // 40.
  CHECK(guild_gui::GuildHelpRequestHelper::HardPrice(request, 1800, 0) == 50);
  CHECK(guild_gui::GuildHelpRequestHelper::HardPrice(request, 1800, 20) == 41);
  request.duration = 0;
  // A request without a duration costs nothing, and must not lead to a division by zero.
  CHECK(guild_gui::GuildHelpRequestHelper::HardPrice(request, 1800, 0) == 0);
}

}  // namespace
