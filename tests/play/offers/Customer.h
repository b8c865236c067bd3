#pragma once

#include "game/payments/IPaymentManager.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "tests/support/Have.h"
#include "tests/support/PlayedGame.h"

namespace payments {

// An advanced player's game, for tests of offers and payments.
struct Customer : demo::PlayedGame {
  explicit Customer(const std::string& setUp = "", const std::string& pictures = "")
      : PlayedGame("as veteran \n" + setUp, pictures) {
    Play("wait 0.5");
  }
  IPaymentManager& offers() { return Get<IPaymentManager>(); }

  // Adds a special offer, which appears in the side bar. `client` and `layout` are additional members of
  // these objects in its record.
  void Offer(const std::string& ident, double lifetime, const std::string& client = "",
             const std::string& layout = "") {
    Play(Format(
        R"(say xclient.offers.activate {{"data": {{"ident": "{0}", "product": "gems_1", "product_id": "town.gems_1.1",
        "spawned_at": {1}, "lifetime": {2}, "client": {{{3} "show_hud": 1, "layout": {{{4} "type": "special",
        "meta": {{"title": "offer/starter/title", "rewards_slots": [{{"reward_type": "resource", "reward_item": "soft"}}]}}}}}}}}}}
        wait 0.1)",
        ident, TheClock().utcNow(), lifetime, client, layout));
  }
};

}  // namespace payments
