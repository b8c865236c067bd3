#include "demo/rules/Rewards.h"
#include "demo/rules/Rules.h"
#include "demo/rules/Shop.h"

namespace demo {
namespace {

// Opens a booster: a box with random contents, which demo/town describes.
void OpenBooster(RuleContext& context) {
  const Json& booster = context.args()["booster"];
  const Json& contents = context.Data("boosters")[booster.AsText()];
  if (contents.isNull()) return context.Refuse("There is no such box");
  const Json rewards = KeepWorth(context, context.Fill(contents));
  context.Say("xclient.open_booster", Json::Object{{"booster", booster}, {"rewards", rewards}});
  GiveFurniture(context, rewards);
}

}  // namespace

void RegisterBoosterRules(Rules& rules) { rules.On("xserver.open_booster", OpenBooster); }

}  // namespace demo
