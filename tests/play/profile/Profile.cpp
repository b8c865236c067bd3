/*
 * Opens profiles of other players as a guild's member, officer or leader, and checks which buttons
 * appear and what they send. A profile can be on screen before its player's data arrives, so
 * several scripts delay or supply that data themselves. The same buttons change their meaning with
 * the guild and rank of both players.
 */
#include "game/guild/GuildHelper.h"
#include "game/player/IUserInfoService.h"
#include "gui/profile/ProfilePresenter.h"
#include "tests/play/social/SocialGame.h"

using namespace profile_gui;

namespace {

// Ids on the fake server. They return as text in the commands sent, where "2003" is Wren.
constexpr int64_t Marigold = 2001, Wren = 2003, Stranger = 2007, Guildless = 2014;

struct Profiles : guild::SocialGame {
  explicit Profiles(std::string_view rank = "officer") : SocialGame(rank, "profiles") {}
  // `all` is the list that the arrows leaf through, and `id` is the profile shown first.
  void Open(int64_t id, std::vector<int64_t> all = {}) {
    NewPresenter<ProfilePresenter>()->ShowProfileScrollable(std::move(all), id);
  }
};

}  // namespace

TEST_CASE_FIXTURE(Profiles, "a profile's buttons do nothing until that player's data has arrived") {
  // The arrows wrap around: left of Marigold, the first, comes Wren, the last. Another step to the
  // left leads to Guildless.
  Open(Marigold, {Marigold, Guildless, Wren});
  Play(R"(expect playerName/"Marigold"
          trouble {"delay": 4}
          tap leftArrow
          tap "Visit shop"
          expect no sent xserver.view_user_shop)");
  // An update that names nobody must not pass for the arrival of Wren's data.
  Get<player::IUserInfoService>().onCustomUsersUpdated.Shoot({});
  Play(R"(until playerName/"Wren" 10
          tap leftArrow
          expect no clanGroup
          tap rightArrow
          until clanGroup 20
          tap "Visit shop"
          expect sent xserver.view_user_shop "2003")");
}

TEST_CASE_FIXTURE(Profiles,
                  "the shop of a player with a newer version can't be visited, even if he has no portrait") {
  Open(4000);
  // The record holds only a name and a version, so the profile has to manage without a portrait.
  Play(R"(wait 0.5
          say xclient.user_info {"user_info": {"4000": {"nickname": "Ahead", "last_version": "99.0.0"}}}
          expect lowVersionText
          shot newer
          tap "Visit shop"
          expect warning/"Update the game")");
}

TEST_CASE_FIXTURE(Profiles, "an officer can remove a member, and invite a player without a guild") {
  Open(Wren);
  // Once Wren is out of the guild, `buttons2` offers an invitation to the same player, without the
  // profile being opened again.
  Play(R"(tap "Remove"
          tap GuildKickMemberWindow/kickButton
          expect sent xserver.guild_kick "2003"
          expect noClanGroup
          expect no buttons4
          tap buttons2
          tap inviteButton
          expect sent xserver.guild_invite "2003")");
}

TEST_CASE("a member sees another player's guild, but no commands for officers") {
  Profiles game("member");
  game.Open(Guildless);
  // The same button warns if there is no guild, and otherwise opens the guild's window.
  game.Play(R"(tap buttons2
               expect warning/"isn't in a guild"
               key back)");
  game.Open(Stranger);
  game.Play(R"(expect clanGroup
               expect no myClanMark
               tap buttons2
               expect GuildInfoWindow
               key back
               expect no ProfileWindow)");
}

TEST_CASE("the leader gives a rank, and the profile shows it") {
  Profiles game("leader");
  game.Open(Wren);
  // Giving away the leader's rank costs the player his own, so "Manage" disappears.
  game.Play(R"(expect rankName/"Member"
               expect no buttons4
               tap "Manage"
               tap ranks1/chooseButton
               tap assignButton
               tap GuildChangeRankWindow/acceptButton
               expect ProfileWindow/rankName/"Leader"
               expect no "Manage")");
}
