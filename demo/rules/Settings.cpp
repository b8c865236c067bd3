#include "demo/rules/Rules.h"

namespace demo {

void ListSettingsRules(Rules& rules) {
  rules.On("xserver.update_player_settings",
           [](Turn& turn) { turn.Change("xclient.sync_player").Member("data") = turn.args()["data"]; });
}

}  // namespace demo
