// Measures a payment, and a frame in which 50 factories work and 200 requirements are kept up to date.

#include <cstdio>

#include "bench/NewDevice.h"
#include "bench/Timing.h"
#include "game/economy/prices/IPriceService.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/requirements/RequirementCheckResult.h"
#include "libs/base/ResettableSingleton.h"
#include "tests/game/player/ShoplessPlayer.h"

using namespace player;

namespace {

void Measure() {
  constexpr int Frames = 6000, Payments = 100'000;
  // The same two requirements serve the factories and the 200 separate checks. The player's level
  // 3 and the smith's level 2, set below, fulfil both.
  const std::vector<Requirement> reqs{{RequirementType::player_level, 1, ">="},
                                      {RequirementType::worker_level, 1, ">=", "smith"}};
  ShoplessPlayer game;
  // Doubled braces stand for single ones in the formatted text, and only `{0}` is replaced, by the
  // requirements as JSON.
  game.SetDictionary(
      "factories",
      Format(R"({{"yard": {{"resource": "metal", "base_speed": 6000, "reqs": {0}}}}})", ToJson(reqs)));
  RKGameSyncIndustriesCommand sync;
  // The spawn values differ by 0.1, from 1000 for yard_0 to 995.1 for yard_49, so no two factories
  // share one.
  for (int i = 0; i < 50; ++i)
    sync.industries.Set(Format("yard_{0}", i), {.spawn = 1000 - i * 0.1, .resource = ResourceType::metal});
  game.Sync({{"player", R"({"level": 3})"},
             {"workers", R"({"data": {"smith": {"level": 2}}})"},
             {"industries", ToJson(sync)}});
  game.limits().SetLimits(ResourceType::metal, 1'000'000);
  // Holds on to the results while the frames run, so that the checks stay alive during the
  // measurement.
  std::vector<std::shared_ptr<RequirementCheckResult>> results;
  for (int i = 0; i < 200; ++i)
    results.push_back(game.Get<IRequirementService>().CheckRequirements(reqs, true));

  // Factories and requirements are updated once a second. Here each frame lasts a second, so it includes all
  // of this work.
  const double frame = Median(SortedTimes(Frames, [&](int) { game.Frame(1.01); }));
  std::printf("50 factories and 200 live requirements: %.4f ms a frame (aim: below 0.05); %lld made\n", frame,
              (long long)game.Amount(ResourceType::metal));

  // One coin for each of the 100,000 payments at a price of 1. With less, later payments would
  // find too little and take another path.
  game.SetAmount(ResourceType::soft, Payments);
  auto& prices = game.Get<economy::IPriceService>();
  PriceContainer coin = PriceContainer::FromResource(1, ResourceType::soft);
  double paying = MeanSeconds(Payments, [&] { prices.TryPay(coin); });
  std::printf("a payment: %.2f microseconds\n", paying * 1e6);
}

}  // namespace

int main() {
  NewDevice device;
  Measure();
  // `Measure` has returned, so the player and the results are already gone when the run is reset.
  ResetRun();
}
