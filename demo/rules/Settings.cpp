#include "demo/rules/Rules.h"

namespace demo {

void ListSettingsRules(Rules& rules) {
  // After a change of language the client starts anew before its next report.
  rules.On("xserver.update_player_settings", [](Turn& turn) {
    Json player = turn.Kept("xclient.sync.player");
    player.Member("settings") = turn.args()["data"];
    turn.KeepAtOnce("xclient.sync.player", player);
  });
}

}  // namespace demo
