#include "demo/rules/Rewards.h"
#include "demo/rules/Rules.h"
#include "demo/rules/Shop.h"

namespace demo {
namespace {

// Opens a box. The town's files say what each may contain.
void OpenBooster(Turn& turn) {
  const Json& booster = turn.args()["booster"];
  const Json& contents = turn.Data("boosters")[booster.AsText()];
  if (contents.isNull()) return turn.Refuse("There is no such box");
  const Json rewards = KeepWorth(turn, turn.Fill(contents));
  turn.Say("xclient.open_booster", Json::Object{{"booster", booster}, {"rewards", rewards}});
  GiveFurniture(turn, rewards);
}

}  // namespace

void ListBoosterRules(Rules& rules) { rules.On("xserver.open_booster", OpenBooster); }

}  // namespace demo
