#include <algorithm>

#include "demo/rules/Rules.h"
#include "libs/base/Random.h"

namespace demo {
namespace {

// As many new numbers as the game has used.
void RefillPool(Turn& turn) {
  Json::Array numbers(size_t(std::clamp<int64_t>(turn.args()["count"].AsWhole(), 0, 1000)));
  for (Json& number : numbers) number = Chance().Range(0, 100);
  turn.Say("xclient.rnd_pool.push", Json::Object{{"ident", turn.args()["ident"]}, {"data", numbers}});
}

}  // namespace

void ListChanceRules(Rules& rules) { rules.On("xserver.rnd_pool_use", RefillPool); }

}  // namespace demo
