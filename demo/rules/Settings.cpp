#include "demo/rules/Rules.h"

namespace demo {

void RegisterSettingsRules(Rules& rules) {
  // Saved at once: after a change of language the client restarts before it sends its next report.
  rules.On("xserver.update_player_settings", [](RuleContext& context) {
    context.KeepAtOnce("xclient.sync.player", "settings", context.args()["data"]);
  });
}

}  // namespace demo
