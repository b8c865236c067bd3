/*
 * Tests what a session does over time: its regular pulse, the warning before a restart of the
 * servers, and the recovery of features whose back ends were out of reach. The scripts feed in
 * servers' messages and let time pass, and the checks look at the commands sent and the windows
 * shown.
 */
#include "core/commands/session/IGlobalParametersService.h"
#include "game/player/IUserInfoService.h"
#include "tests/support/PlayedGame.h"

namespace {

TEST_CASE_FIXTURE(demo::PlayedGame, "the client sends one pulse in each period, and counts the time played") {
  Play(R"(say xclient.sync.stat_global_parameters {"played_total": 1000}
          wait 55
          expect no sent xserver.send_pulse 0
          wait 10)");
  // No pulse may come within the first 55, and exactly one within 65. The time played is then 1000
  // + 55 + 10 = 1065, give or take 1.
  CHECK(std::ranges::count_if(client().commands,
                              [](auto& sent) { return sent.starts_with("xserver.send_pulse"); }) == 1);
  CHECK(std::abs(Get<commands::IGlobalParametersService>().PlayedTotal() - 1065) <= 1);
}

TEST_CASE_FIXTURE(demo::PlayedGame, "the countdown to a restart follows the servers' last message") {
  // The second message moves the restart from 35 to 400 ahead, so no warning may show 8 later,
  // though the first would have left 27. The third leaves 18 after the wait, and the warning
  // appears.
  Play(R"(say xclient.srv.prepare_reboot {"reboot_at": "$time+35"}
          say xclient.srv.prepare_reboot {"reboot_at": "$time+400"}
          wait 8
          expect no rebootWarning/"restart in"
          say xclient.srv.prepare_reboot {"reboot_at": "$time+20"}
          wait 2
          expect rebootWarning/"restart in")");
}

// A message to a back end that is out of reach logs an error, which fails the test.
TEST_CASE("a feature pauses while its back end can't be reached, and then starts again") {
  demo::PlayedGame game(R"(
      as veteran
      given {"data": {"beginsInGuild": {"id": 11, "rank": "member"}, "runTeam": [1, 2, 3],
                      "bountyBoard": {"refreshEvery": 60}}}
      allow "ClosedByServer"
      allow "out of order"
      wait 5
      trouble {"refusedBacks": ["userinfo", "chat", "clan", "wagongame", "runner"]}
      wait 1)");
  // Asked while the back end refuses connections. The request for user 2001 must not be lost, but
  // be sent once the trouble ends.
  game.Get<player::IUserInfoService>().UpdateCustomUserInfo(2001);
  game.Play(R"(
      expect "The town doesn't answer"
      wait 2m
      trouble {})");
  // Each command shows that one of the paused features has started again. The script waits for
  // them one after another.
  for (const char* begun :
       {"get_user_info \"[2001,\"", "get_achievements_stats", "chat_start", "load_history", "guild_start",
        "guild_get_bounty_board", "init_run_session", "start_encounter"})
    game.Play(std::string("until sent xserver.") + begun);
}

}  // namespace
