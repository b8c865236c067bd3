/*
 * Shows price buttons on an empty panel and taps them in a running game. Each test describes its
 * buttons in JSON, sets their prices from code, and then listens to the events of the buttons and
 * of the service for missing resources, or looks at the texts on the screen. The sums are chosen
 * around the 2,500 coins of a new player, so that a single coin can decide whether a button sells.
 */
#include <doctest/doctest.h>

#include "engine/ui/Image.h"
#include "game/data/Requirement.h"
#include "game/economy/INotEnoughResourceService.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/player/resources/IResourceService.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

using namespace gui;

namespace {

PriceContainer Soft(int64_t count) { return PriceContainer::FromResource(count, ResourceType::soft); }

// A screen with price buttons, for a new player with 2,500 coins.
struct Prices : demo::PlayedGame {
  // The text is pasted into the panel's JSON as further members, so it must be a list such as
  // "/buy": "buy". The name after the slash is the one that button() looks for.
  explicit Prices(const std::string& buttons) : PlayedGame("", "prices") {
    Play(R"(show { "use": "backdrop", "/board": { "use": "panel", "gap": 44, "width": 920, )" + buttons +
         "} }");
  }
  // The result is dereferenced without a check, so the name must be one of those given to the
  // constructor.
  BuyButton& button(const std::string& name = "buy") {
    return *SceneObject::FindByName("Showcase")->FindDeep(name)->Get<BuyButton>();
  }
  // A negative count takes coins away, which the test with two taps uses.
  void AddCoins(int64_t count) { Get<player::IResourceService>().AddResource(ResourceType::soft, count); }
};

}  // namespace

TEST_CASE("a price button sells only what the player can pay for and is allowed to buy") {
  Prices game(R"("/buy": "buy")");
  // Both listeners write to this string, so it also shows if one tap causes both events.
  std::string heard;
  Subscription buys =
      game.button().onBuy.Add([&](const PriceContainer& price) { heard += Format("buy {0}", price.count); });
  Subscription lacks = game.Get<economy::INotEnoughResourceService>().onResourceNotEnough.Add(
      [&](ResourceType type) { heard += "lacks " + NameOf(type); });
  // Returns what the last tap caused and empties the string, so that each check sees one tap only.
  auto tap = [&] {
    game.Play("tap buy \n wait 0.3");
    return std::exchange(heard, "");
  };
  // The test takes a button for grey if its image has a material.
  auto isGrey = [&] { return bool(game.button().object().Get<Image>()->material()); };

  // A button without a price still sells, and reports a count of 0.
  game.button().SetPrice(std::nullopt, BuyActionType::Heal);
  CHECK(tap() == "buy 0");
  // The price of 1 coin is affordable, so only the condition that returns false can stop this
  // purchase. Neither event may come.
  game.button().SetPrice(Soft(1), BuyActionType::Heal, [] { return false; });
  CHECK(tap() == "");
  game.button().SetLock(Soft(1), "gui/general/button/unlock", nullptr,
                        ButtonLockReasons::requirement_not_met);
  CHECK(tap() == "");

  // The player has 2,500 coins and is one short. The button stays clickable to report what is
  // lacking. After one more coin it must lose its grey by itself, as SetPrice isn't called again.
  game.button().SetPrice(Soft(2501), BuyActionType::Heal);
  CHECK(isGrey());
  CHECK(tap() == "lacks soft");
  game.AddCoins(1);
  CHECK(!isGrey());
  CHECK(tap() == "buy 2501");

  game.button().SetPrice(PriceContainer::FromResource(9999, ResourceType::hard), BuyActionType::Heal);
  CHECK(!isGrey());  // a tap opens the bank, which sells gems
  CHECK(tap() == "");
}

TEST_CASE("a price button that needs two taps never pays after one") {
  Prices game(R"("/buy": "buyTwice")");
  BuyButton& button = game.button();
  int bought = 0;
  bool isReady = true;
  Subscription buys = button.onBuy.Add([&](const PriceContainer&) { ++bought; });
  button.SetPrice(Soft(2000), BuyActionType::Heal, [&] { return isReady; });
  // The wait of 0.7 is long enough for the next tap to count as the second one. The shorter wait
  // of 0.3 further down is not.
  auto tap = [&] { game.Play("tap 270,480 \n wait 0.7"); };

  // Taps while the player can't buy. This cancels his first tap, so he must tap twice again.
  auto tapWhile = [&](const std::function<void(bool)>& hindered) {
    // The hindrance ends before the caller looks at the button, so "Heal" must be back because the
    // first tap was cancelled, not because the button is still blocked.
    hindered(true);
    tap();
    hindered(false);
  };
  // Each entry must undo a first tap: by letting time pass, by a false condition, by too few coins
  // (2,500 - 1,000 = 1,500, less than the price of 2,000), or by a lock. Each also restores what
  // it changed, so the next entry starts from the same state.
  const std::function<void()> interruptions[] = {
      [&] { game.Play("wait 7"); },
      [&] { tapWhile([&](bool on) { isReady = !on; }); },
      [&] { tapWhile([&](bool on) { game.AddCoins(on ? -1000 : 1000); }); },
      [&] { tapWhile([&](bool on) { button.SetLock(ButtonLockReasons::no_slots, on); }); },
  };
  for (const auto& interrupt : interruptions) {
    tap();
    // "OK" shows that the first tap has been taken and the button waits for the second.
    game.Play(R"(expect buy/"OK")");
    interrupt();
    game.Play(R"(expect buy/"Heal")");
  }
  // Three taps follow one another. The second comes after only 0.3 and is ignored, but it doesn't
  // cancel the first, so the third one pays.
  game.Play("tap 270,480 \n wait 0.3");
  tap();  // too soon after the first tap to count as the second
  CHECK(bought == 0);
  tap();
  CHECK(bought == 1);
}

TEST_CASE("price buttons show discounts, locks, videos and what the player has") {
  // The names in this JSON are used below to set the prices, and again in the script to find the
  // texts.
  Prices game(
      R"("/sale": "buyDiscount", "/same": "buyDiscount", "/locked": "buy", "/video": "buy", "/repair": "buy",
    "/potion": { "use": "buyOwned", "BuyButton": { "showMaxPrice": true } }, "/energy": "buyOwned")");
  Requirement level{.type = RequirementType::player_level, .goal = 7};
  game.button("sale").SetPriceWithDiscount(Soft(1200), Soft(15000), BuyActionType::RepairAll);
  // Both prices are equal, so there is no discount and no old price may appear.
  game.button("same").SetPriceWithDiscount(Soft(90), Soft(90), BuyActionType::RepairAll);
  game.button("locked").SetLock(Soft(500), "gui/general/button/unlock", &level,
                                ButtonLockReasons::requirement_not_met);
  game.button("video").SetPrice(
      economy::AdsPriceContainer::FromSkipTimeByAds(90, AdActionType::skip_map_item_upgrade),
      BuyActionType::SkipTimeByAds);
  game.button("repair").SetPrice(economy::AdsPriceContainer::FromRepairByAds(2), BuyActionType::RepairByAds);
  game.button("potion").SetPrice(PriceContainer::FromConsumable(99, "consumable_heal"), BuyActionType::Heal);
  game.button("energy").SetPrice(PriceContainer::FromResource(15, ResourceType::energy),
                                 BuyActionType::SpeedUp);
  // The 90 of the video's price is shown as "1m", so the rest is cut off rather than rounded up.
  // "Unlock7" joins the caption with the goal of the level requirement, and "1/99" sets what the
  // player has against the price.
  game.Play(R"(shot kinds
    expect sale/oldPrice/"15,000"
    expect no same/oldPrice
    expect locked/"Unlock7"
    expect video/"Skip 1m"
    expect video/"Watch"
    expect potion/price/"1/99")");
}
