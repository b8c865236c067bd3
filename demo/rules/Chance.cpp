#include <algorithm>

#include "demo/rules/Rules.h"
#include "libs/base/Random.h"

namespace demo {
namespace {

int32_t DrawNumber() { return Chance().Range(0, 101); }

// Sends as many new random numbers as the client has used.
void RefillPool(RuleContext& context) {
  Json::Array numbers(size_t(std::clamp<int64_t>(context.args()["count"].AsWhole(), 0, 1000)));
  for (Json& number : numbers) number = DrawNumber();
  context.Say("xclient.rnd_pool.push", Json::Object{{"ident", context.args()["ident"]}, {"data", numbers}});
}

// Draws new random numbers for the client. Otherwise each session would begin with the same ones.
void DrawAnew(RuleContext& context) {
  if (context.Kept("xclient.sync.rnd_pool").isNull()) return;  // the data has no random numbers
  for (Json& pool : context.Change("xclient.sync.rnd_pool").Member("pools").itemsToChange())
    for (Json& number : pool.Member("data").itemsToChange()) number = DrawNumber();
}

}  // namespace

void RegisterChanceRules(Rules& rules) {
  rules.OnStart(DrawAnew);
  rules.On("xserver.rnd_pool_use", RefillPool);
}

}  // namespace demo
