/*
 * Plays the same actions over and over to find leaks, and lets the automatic player run the shop
 * for a minute. The leak test compares two counts taken in one game, the second after more rounds,
 * so whatever a round fails to release adds up between them. The other test searches the client's
 * commands for a sale.
 */
#include "demo/tour/Census.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

using namespace demo;

// This is a short test. bench/play/hours.cpp measures the use of memory during two hours of play.
TEST_CASE("repeating the same actions leaks neither objects nor memory") {
  PlayedGame game("as veteran");
  int customer = 0;
  auto heldAfter = [&](int rounds) {
    for (int round = 0; round < rounds; ++round) {
      for (const char* door : {"blueprintButton", "inventoryButton", "charactersButton", "questsButton",
                               "chatButton", "bankButton", "designButton", "playerLevel/icon"})
        game.Play(Format("tap {0} \n wait 0.5 \n key back", door));
      for (const char* area : {"city", "globalMap", "shop"})
        game.Play(Format("tap navigationButton \n tap areas/{0} \n wait 1", area));
      // The counter goes on across both calls of heldAfter, so no two customers share an ident.
      game.Play(
          R"(say xclient.customers.spawn {"data": {"ident": )" + std::to_string(++customer) +
          R"(, "type": "seller", "speed": 6000, "meta": {"customer": {"class": "support_class_1", "level": 2}},
                  "item": {"ident": "cap", "rarity": "common", "count": 1}, "target": {"item": {"ident": "cap"}}}}
                until ShopBubbleWidget
                tap ShopBubbleWidget
                tap "Refuse"
                until no CustomerView)");
    }
    return Census::Take(game.client());
  };
  // The first two rounds also load what is loaded once, which keeps that out of the difference.
  // `before` is initialised first, as declarators are evaluated from left to right.
  Census before = heldAfter(2), after = heldAfter(3);
  // Small differences are no leaks: passers-by vary, old listeners stay for a while, and the log grows.
  CHECK(after.components <= before.components + 12);
  // Three rounds lie between the counts, so 8 more listeners a round still pass with 24, and 9
  // fail with 27.
  CHECK(after.listeners <= before.listeners + 24);
  CHECK(after.bytes <= before.bytes + 600'000);
}

TEST_CASE("the automatic player finds customers and sells something within a minute") {
  PlayedGame game(R"(given {"data": {"customersCome": true}})");
  game.Play("tend 1m");
  CHECK(std::ranges::any_of(game.client().commands,
                            [](const auto& line) { return line.find("sell_item") != line.npos; }));
}
