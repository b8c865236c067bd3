#include "core/commands/session/IGlobalParametersService.h"
#include "tests/support/PlayedGame.h"

namespace {

TEST_CASE_FIXTURE(demo::PlayedGame, "the pulse beats once in its period, and the time played goes on") {
  Play(R"(say xclient.sync.stat_global_parameters {"played_total": 1000}
          wait 55
          expect no sent xserver.send_pulse 0
          wait 10)");
  CHECK(std::ranges::count_if(stage().commands,
                              [](auto& sent) { return sent.starts_with("xserver.send_pulse"); }) == 1);
  CHECK(std::abs(Get<commands::IGlobalParametersService>().PlayedTotal() - 1065) <= 1);
}

TEST_CASE_FIXTURE(demo::PlayedGame, "the countdown to a restart follows the servers' latest notice") {
  Play(R"(say xclient.srv.prepare_reboot {"reboot_at": "$time+35"}
          say xclient.srv.prepare_reboot {"reboot_at": "$time+400"}
          wait 8
          expect no rebootWarning/"restart in"
          say xclient.srv.prepare_reboot {"reboot_at": "$time+20"}
          wait 2
          expect rebootWarning/"restart in")");
}

}  // namespace
