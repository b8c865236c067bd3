#include "demo/rules/Rules.h"

namespace demo {

void ListSettingsRules(Rules& rules) {
  // Saved at once: after a change of language the client starts anew before its next report.
  rules.On("xserver.update_player_settings",
           [](Turn& turn) { turn.KeepAtOnce("xclient.sync.player", "settings", turn.args()["data"]); });
}

}  // namespace demo
