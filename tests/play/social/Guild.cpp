/*
 * Checks the rules of guilds through their managers, without opening windows: membership, ranks,
 * invitations, help, bounties and the ranking. A test calls a manager or lets a server message
 * arrive with Say(), and uses Answers() to let replies come in before it looks at the result.
 * Resources, badges and the town's goal are compared before and after, since a change of guild
 * affects all of them. After Restart() the managers are fetched again.
 */
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "game/guild/BuildingDiffModel.h"
#include "game/guild/GuildHelper.h"
#include "game/guild/GuildInvites.h"
#include "game/guild/GuildTargetBuildingDiscountData.h"
#include "game/guild/bounty/BountyBoardUtils.h"
#include "game/guild/bounty/IGuildBountyBoardManager.h"
#include "game/guild/ladder/IGuildLadderManager.h"

#include "game/town/ITownBuildingsService.h"
#include "tests/play/social/SocialGame.h"

using namespace guild;

namespace {

// Returns the building that the guild's goal makes cheaper, or an empty text if there is no goal.
std::string Goal(SocialGame& game) {
  return game.Get<town::ITownBuildingsService>().buildingDiscountData().buildingIdent;
}

TEST_CASE("joining a guild is saved, and founding one costs nothing if it fails") {
  SocialGame game;
  CHECK(game.HasBadge("invite."));
  game.guilds().invites().InvitesListSee();
  CHECK_FALSE(game.HasBadge("invite."));
  game.guilds().JoinGuild(15);  // refused, because the player's level is too low
  game.Answers();
  CHECK_FALSE(game.guilds().IsInGuild());

  game.guilds().JoinGuild(12);
  // The invitation is used up as soon as the player joins. No Answers() call comes before the
  // restart, so the membership has to be kept without it.
  CHECK_FALSE(game.guilds().invites().HaveExistGuildInvite(12));
  game.Restart();
  REQUIRE(game.guilds().userGuildId() == 12);
  CHECK(game.guilds().currentGeo() == "DE");
  CHECK(Goal(game) == "apothecary");
  CHECK_FALSE(game.HasBadge("invite."));
  auto withoutOdile = GuildHelper::GetBuildingsDiffWithoutPlayer(*game.guilds().userGuild(), 2007);
  // Stops the test if the list is empty, since the next checks read its first element.
  REQUIRE_FALSE(withoutOdile.empty());
  CHECK(withoutOdile[0].building->ident() == "apothecary");
  // The difference is a loss: without member 2007 the guild's building is worse off.
  CHECK_FALSE(withoutOdile[0].isPositive());

  const int64_t coins = Have(ResourceType::soft);
  // The name differs only in case from "Night Shift", a guild that exists, and is refused. The
  // coins must be untouched afterwards, while "Owls" costs 5000.
  game.guilds().CreateGuild({.name = "night shift", .private_ = 0}, DealType::deal_soft);
  game.Answers();
  CHECK(Have(ResourceType::soft) == coins);
  game.guilds().CreateGuild({.name = "Owls", .private_ = 0}, DealType::deal_soft);
  game.Answers();
  CHECK(Have(ResourceType::soft) == coins - 5000);
  CHECK(GuildHelper::canChangeSettings());
  // The player was in guild 12 until now, so its goal and its requests for help must not carry
  // over to the new guild.
  CHECK(Goal(game) == "");
  CHECK(game.helps().HelpRequests().empty());
}

TEST_CASE("ranks go from member to leader; investments are added up") {
  // The wrapper works on bare data, so no game is needed.
  GuildDataWrapper guild({});
  guild.AddNewMember(7);
  // A new member has the lowest rank. A step beyond either end of the ranks changes nothing and
  // returns nullopt.
  CHECK(guild.DemoteMember(7) == std::nullopt);
  CHECK(guild.PromoteMember(7) == Rank::officer);
  CHECK(guild.PromoteMember(7) == Rank::leader);
  CHECK(guild.PromoteMember(7) == std::nullopt);
  CHECK(guild.DemoteMember(7) == Rank::officer);

  guild.AddInvestorCount(7, "forge", 100, 2);
  // Investments add up per member and building: 100 + 50 = 150, made in 2 + 1 = 3 steps. A
  // building without investors gives an empty list, not an error.
  guild.AddInvestorCount(7, "forge", 50, 1);
  CHECK(guild.GetInvestorsByBuilding("forge").At(7).count == 3);
  CHECK(guild.GetInvestorsByBuilding("forge").At(7).value.number == 150);
  CHECK(guild.GetInvestorsByBuilding("mill").empty());
}

TEST_CASE("an invitation that the player has seen isn't new again after a sync of the time") {
  SocialGame game;
  game.guilds().invites().InvitesListSee();
  game.Play("jump 1h");
  game.Say("guild_invite", R"({"data": {"guild_id": 13}})");
  CHECK(game.HasBadge("invite."));
  game.guilds().invites().InvitesListSee();
  // The sync brings a time of its own for the invitation, five seconds ago, which need not equal
  // the one noted on arrival. The invitation must still count as seen.
  game.Say("guild_invites_update", R"({"data": {"13": "$time-5"}})");
  CHECK_FALSE(game.HasBadge("invite."));
}

TEST_CASE("a new invitation is marked as new, even if an older one has a time in the future") {
  SocialGame game;
  game.Say("guild_invites_update", R"({"data": {"12": "$time+31536000"}})");
  game.guilds().invites().InvitesListSee();
  CHECK_FALSE(game.HasBadge("invite."));
  // The entry for guild 12 is repeated unchanged, so the badge can only come from 13. Its time is
  // a year earlier than that of the invitation already seen, and it must count as new all the
  // same.
  game.Say("guild_invites_update", R"({"data": {"12": "$time+31536000", "13": "$time"}})");
  CHECK(game.HasBadge("invite."));
  game.guilds().invites().InvitesListSee();
  CHECK_FALSE(game.HasBadge("invite."));
}

TEST_CASE("the guild's goal and the player's cooldown end with the membership") {
  SocialGame game("leader");
  game.guilds().ChooseGuildBuilding("inn");
  game.Answers();
  // Guild 12 isn't the player's, so this message must change nothing. The requirements below also
  // make sure that there is something to lose.
  game.Say("guild_kicked", R"({"data": {"guild_id": 12}})");
  REQUIRE(Goal(game) == "inn");
  REQUIRE(game.guilds().goalBuildingOnCoolDown());
  const std::string newTask = NotificationHelper::GetNameForSomethingNewInBountyBoard();
  REQUIRE(game.HasBadge(newTask));
  // doctest runs the whole test case once for each subcase, with a new game, so the checks at the
  // end apply to both ways out of the guild.
  SUBCASE("kicked") { game.Say("guild_kicked", R"({"data": {"guild_id": 11}})"); }
  SUBCASE("left") { game.Say("guild_leave", "{}"); }
  CHECK(Goal(game) == "");
  CHECK_FALSE(game.guilds().goalBuildingOnCoolDown());
  CHECK_FALSE(game.HasBadge("guild_help."));
  CHECK_FALSE(game.HasBadge(newTask));
  CHECK_FALSE(game.HasBadge("chat."));
}

TEST_CASE("an update of the guild changes only the data that it contains, and rights depend on the rank") {
  SocialGame game("leader");
  game.Say("guild_info_update", R"({"data": {"private": 1}})");
  game.Say("guild_info_update", R"({"data": {"members_max_count": 9, "name": "Other"}})");
  const GuildData& data = game.guilds().userGuild()->data();
  // The 1 is left from the first update, the 7 was in neither, and the 9 comes from the second.
  // The name stays "Night Shift": this kind of update doesn't rename the guild.
  CHECK(Format("{0} {1} {2} {3}", data.name, data.private_, data.min_level, data.members_max_count) ==
        "Night Shift 1 7 9");

  // False for the leader, who removes members in the management window instead. An officer may do
  // it from the profile, but only to plain members.
  CHECK_FALSE(GuildHelper::CanKickFromProfile(Rank::member));
  // Giving the leadership away makes the player an officer, so the guild never has two leaders.
  game.guilds().ChangeGuildRank(2001, Rank::leader);
  game.Answers();
  CHECK(GuildHelper::GetMyRank() == Rank::officer);
  CHECK(GuildHelper::canInvite());
  CHECK_FALSE(GuildHelper::canChangeSettings());
  CHECK(GuildHelper::CanKickFromProfile(Rank::member));
  CHECK_FALSE(GuildHelper::CanKickFromProfile(Rank::officer));
}

TEST_CASE("the player can help each member once for free, and badges show open requests") {
  SocialGame game("member");
  REQUIRE(game.helps().GetAllFreeHelps().size() == 3);
  CHECK(game.HasBadge("guild_free_help."));
  // A copy, because the help changes the stored request and the old end time is needed for
  // comparison.
  const GuildHelpRequest before = game.helps().HelpRequests().front().value;
  CHECK_FALSE(game.helps().TryDeleteHelpRequest(before.ident));  // another player's request

  const int64_t favours = Have(ResourceType::guildcoin);
  for (const std::string& hkey : game.helps().GetAllFreeHelps())
    game.helps().ApplyGuildRequest(hkey, true, DealHelpType::deal_free, nullptr, {});
  game.Answers();
  CHECK(Have(ResourceType::guildcoin) == favours + 6);
  // One help saves 90 seconds. The tolerance is relative: at a Unix time near 1.7e9 doctest's
  // default would allow hours and hide the change, while 1e-12 allows about two milliseconds.
  CHECK(game.helps().HelpRequests().At(before.hkey).end_time ==
        doctest::Approx(before.end_time - 90).epsilon(1e-12));
  CHECK_FALSE(game.HasBadge("guild_free_help."));
  // The free helps are used up, but the requests are still open, and they have a badge of their
  // own.
  CHECK(game.HasBadge("guild_help."));

  game.Play(R"(given {"data": {"guildHelp": {"atOnce": 0}}})"
            "\n jump 1h \n wait 2");
  CHECK_FALSE(game.HasBadge("guild_help."));
}

TEST_CASE("a bounty becomes a quest, and its points count for the milestone") {
  SocialGame game("member");
  auto& board = game.Get<IGuildBountyBoardManager>();
  const std::string newTask = NotificationHelper::GetNameForSomethingNewInBountyBoard();
  REQUIRE(board.GetTasks().size() == 5);
  CHECK(game.HasBadge(newTask));
  CHECK(BountyBoardUtils::GetObjectiveLocale(*board.GetTask(1)) == "Craft 3× Bread Knife");

  // If the game restarts before the server answers, the player has no task or quest, and can accept another.
  game.Play(R"(trouble {"delay": 9})");
  board.AcceptBountyTask(1);
  game.Restart();
  // Fetches the manager again instead of using `board`, which belongs to the game before the
  // restart.
  game.Get<IGuildBountyBoardManager>().AcceptBountyTask(3);
  game.Restart();
  auto& kept = game.Get<IGuildBountyBoardManager>();
  REQUIRE(game.quests().GetQuest(kept.GetTask(3)->questId()));
  CHECK_FALSE(game.HasBadge(newTask));

  // Reports the quest of task 3 as complete without playing it.
  game.Get<IRKCommandServer>().SendCommandToServer(RKGameQuestComplete{.quest_id = "bounty_3"});
  game.Answers();
  CHECK_FALSE(kept.GetTask(3));
  CHECK(game.HasBadge(NotificationHelper::GetNameForCompletedBountyBoardMilestone()));
  // Counted only now, so that what the quest itself gave isn't mixed with the milestone's 60. The
  // second claim comes before the answer to the first and must add nothing.
  const int64_t favours = Have(ResourceType::guildcoin);
  kept.ClaimMilestoneRewards();
  kept.ClaimMilestoneRewards();
  game.Answers();
  CHECK(Have(ResourceType::guildcoin) == favours + 60);
}

TEST_CASE("a player who leaves a guild and returns gets no free help again") {
  SocialGame game("member");
  // Makes sure that there is progress to lose; otherwise the zero at the end would prove nothing.
  CHECK(game.Get<IGuildBountyBoardManager>().milestone()->progress > 0);
  for (const std::string& hkey : game.helps().GetAllFreeHelps())
    game.helps().ApplyGuildRequest(hkey, true, DealHelpType::deal_free, nullptr, {});
  // The comma keeps both calls in the loop's body: each change of guild is answered before the
  // next begins.
  for (int64_t guild : {13, 11}) game.guilds().JoinGuild(guild), game.Answers();
  CHECK(game.helps().GetAllFreeHelps().empty());
  CHECK(game.Get<IGuildBountyBoardManager>().milestone()->progress == 0);
}

TEST_CASE("the ranking has names, even if a member is unknown") {
  SocialGame game("member");
  // The message gives only the id, so the ranking has to cope with a member without a name.
  game.Say("guild_new_member", R"({"data": {"user_id": 9}})");
  auto& ladder = game.Get<IGuildLadderManager>();
  int finished = 0;
  // Declared after the counter, the subscription is destroyed before it, so the callback can't
  // write to a counter that is gone.
  Subscription counting = ladder.onRefreshFinished.Add([&] { ++finished; });
  for (int round = 1; round <= 2; ++round) {
    ladder.RefreshLadder();
    game.Answers();
    // Each refresh must report its end exactly once, and a second one must work like the first.
    CHECK(finished == round);
  }
  CHECK(ladder.GetTop().At(GuildRatingType::Helps).name == "Aunt Posy");
  CHECK(ladder.GetRating(GuildRatingType::Helps).back().isSelf);
}

}  // namespace
