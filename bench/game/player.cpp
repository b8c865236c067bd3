// A frame in which 50 factories work and 200 requirements are kept up to date; and a payment.
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <filesystem>

#include "game/economy/prices/IPriceService.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/requirements/RequirementCheckResult.h"
#include "libs/base/PerRun.h"
#include "libs/base/ProgramFolder.h"
#include "tests/game/player/Shopkeeper.h"

using namespace player;

namespace {

template <class Work>
double MillisecondsOf(Work work) {
  auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

void Measure() {
  constexpr int Frames = 6000, Payments = 100'000;
  const std::vector<Requirement> reqs{{RequirementType::player_level, 1, ">="},
                                      {RequirementType::worker_level, 1, ">=", "smith"}};
  Shopkeeper game;
  game.SetDictionary(
      "factories",
      Format(R"({{"yard": {{"resource": "metal", "base_speed": 6000, "reqs": {0}}}}})", ToJson(reqs)));
  RKGameSyncIndustriesCommand sync;
  for (int i = 0; i < 50; ++i)
    sync.industries.Set(Format("yard_{0}", i), {.spawn = 1000 - i * 0.1, .resource = ResourceType::metal});
  game.Sync({{"player", R"({"level": 3})"},
             {"workers", R"({"data": {"smith": {"level": 2}}})"},
             {"industries", ToJson(sync)}});
  game.limits().SetLimits(ResourceType::metal, 1'000'000);
  std::vector<std::shared_ptr<RequirementCheckResult>> results;
  for (int i = 0; i < 200; ++i)
    results.push_back(game.Get<IRequirementService>().CheckRequirements(reqs, true));

  // A second each, so that all of them are the worst: every factory counts, and all results are checked.
  std::vector<double> times;
  for (int i = 0; i < Frames; ++i) times.push_back(MillisecondsOf([&] { game.Frame(1.01); }));
  std::ranges::sort(times);
  std::printf("50 factories and 200 live requirements: %.4f ms a frame (aim: below 0.05); %lld made\n",
              times[Frames / 2], (long long)game.Has(ResourceType::metal));

  game.Give(ResourceType::soft, Payments);
  auto& prices = game.Get<economy::IPriceService>();
  PriceContainer coin = PriceContainer::FromResource(1, ResourceType::soft);
  double paying = MillisecondsOf([&] {
    for (int i = 0; i < Payments; ++i) prices.TryPay(coin);
  });
  std::printf("a payment: %.2f microseconds\n", paying * 1000 / Payments);
}

}  // namespace

int main() {
  EnterProgramFolder();
  auto device = std::filesystem::temp_directory_path() / Format("town-shop-bench-{0}", getpid());
  setenv("XDG_DATA_HOME", device.c_str(), true);
  Measure();
  ResetRun();
  remove_all(device);
}
