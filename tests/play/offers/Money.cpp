/*
 * Buys offers from a fake store and a fake backend, and checks that a payment is granted exactly
 * once or not at all. Buyer sets the store's outcome and the backend's answer, buys, and compares
 * the gems with an earlier balance. A paid purchase keeps its receipt in the store until it is
 * granted, which lets the client finish it later. Many cases therefore break something between
 * payment and grant, put it right again, and let the game settle before they count.
 */
#include "core/commands/time/Timer.h"
#include "demo/FakeServers.h"
#include "engine/device/services/Store.h"
#include "game/payments/ISubscriptionManager.h"
#include "game/payments/OffersTimersHelper.h"
#include "tests/play/offers/Customer.h"

namespace payments {
namespace {

using Outcome = Store::Outcome;
constexpr const char* sku = "town.gems_1.1";
constexpr int64_t pack = 80;

struct Buyer : Customer {
  Buyer() { Play(R"(allow "BuyProduct:: Buy failed")"); }
  // The balance when the fixture is created, after the base class has started the game. gained()
  // counts from here, so a test that buys repeatedly has to set it again.
  int64_t before = Have(ResourceType::hard);
  // Gets one word per answered purchase: "nono" means two refusals, and an empty string that no
  // answer has come yet.
  std::string told;

  // The outcome stays set in the store for later purchases too. The callback keeps a pointer to
  // this Buyer, which has to outlive the purchase.
  void Buy(Outcome outcome, const std::string& offer = "gems_1") {
    TheStore().outcome = outcome;
    offers().BuyOffer(offer, [this](bool isBought) { told += isBought ? "yes" : "no"; });
  }
  int64_t gained() { return Have(ResourceType::hard) - before; }
  // A receipt that isn't empty marks a purchase as unfinished. This looks only at the product of
  // gems_1, not at other offers.
  static bool isOpenInStore() { return !TheStore().Find(sku)->receipt.empty(); }
  // The answer is pasted in as JSON and stays until it is replaced. "null" removes it, so that the
  // backend accepts again.
  void BackendSays(const std::string& answer) {
    Play(R"(given {"web": {"/payment/update/1": )" + answer + "}}");
  }
  // Waits for the client's next xserver.send_pulse. The servers then also grant purchases for which the
  // client hasn't sent xserver.check_payments.
  void Settle() { Play("wait 5 \n jump 2m \n wait 2 \n expect input"); }
};

TEST_CASE("a purchase is granted once or costs nothing, for each answer of store and backend") {
  struct {
    Outcome store;
    const char* backend;  // the backend's answer; null if it accepts
    const char* told;
    // Whether the store still holds the receipt afterwards, so that the purchase can be completed
    // later.
    bool staysOpen;
  } cases[] = {
      {Outcome::bought, nullptr, "yes", false},
      {Outcome::cancelled, nullptr, "no", false},
      {Outcome::failed, nullptr, "no", false},
      {Outcome::deferred, nullptr, "no", true},
      {Outcome::bought, R"([{"result": 0, "productId": "town.gems_1.1"}])", "no", true},
      {Outcome::bought, R"([{"result": 1, "recoverable": true, "productId": "town.gems_1.1"}])", "no", true},
      {Outcome::bought, R"({"error": {"code": 500, "msg": "busy"}})", "no", true},
      {Outcome::bought, R"("<html>")", "no", true},
  };
  // doctest runs the test case again for each subcase, so each gets a new Buyer. All share one
  // line and are told apart by name only, and since the outcome "bought" occurs several times, the
  // backend's answer has to be part of the name.
  for (const auto& one : cases)
    SUBCASE((NameOf(one.store) + " " + (one.backend ? one.backend : "")).c_str()) {
      Buyer buyer;
      if (one.backend) buyer.BackendSays(one.backend);
      buyer.Buy(one.store);
      // The rewards have to be taken first, so that the bank's button can be tapped.
      buyer.TakeRewards();
      buyer.Play("tap bankButton \n expect OffersShowCaseWindow");
      CHECK(buyer.told == one.told);
      CHECK(buyer.gained() == (buyer.told == "yes" ? pack : 0));
      CHECK(Buyer::isOpenInStore() == one.staysOpen);
      for (const char* secret : {"obfuscatedAccountId", "originalJson", "session-1001"})
        CHECK_FALSE(buyer.HasLogged(secret));
      if (!one.staysOpen) continue;

      // Later the backend accepts the purchase.
      buyer.BackendSays("null");
      // The restart drops the purchase's callback, so a grant from here on comes from what the
      // store has kept.
      buyer.Play("restart");
      // A deferred purchase isn't paid yet, so the backend's acceptance alone wouldn't be enough.
      if (one.store == Outcome::deferred) TheStore().PayDeferred(sku);
      buyer.Settle();
      CHECK(buyer.gained() == pack);
      CHECK_FALSE(Buyer::isOpenInStore());
    }
}

TEST_CASE_FIXTURE(Buyer, "a paid offer is granted once, even if the player tries to buy it again meanwhile") {
  Play("wait 4");  // after the login, the game looks for unfinished purchases
  BackendSays(R"({"error": {"code": 500, "msg": "busy"}})");
  // The second purchase starts while the first is paid but not granted. Both are answered with
  // "no", and the player must still end up with one pack, not two.
  for (int i = 0; i < 2; ++i) Buy(Outcome::bought), Play("wait 0.7");
  CHECK(told == "nono");
  BackendSays("null");
  Settle();
  CHECK(gained() == pack);
  CHECK_FALSE(isOpenInStore());
}

TEST_CASE_FIXTURE(Buyer, "a paid offer is granted, even if its price has changed meanwhile") {
  BackendSays(R"({"error": {"code": 500, "msg": "busy"}})");
  Buy(Outcome::bought);
  // Lets the refusal arrive before the backend accepts again, so that the purchase is really left
  // open when the price changes.
  Play("wait 1");
  BackendSays("null");
  Json offers = client().town().backEnds().data().data.At("offers");
  offers.Member("gems_1").Member("dollars") = 3;
  Play(R"(given {"data": {"offers": )" + offers.ToText() + "}} \n restart");
  Settle();
  CHECK(gained() == pack);
}

TEST_CASE_FIXTURE(
    Buyer, "a purchase is granted exactly once, in whichever frame after the payment it is interrupted") {
  // The script that interrupts the game. The first subcase keeps this value, the others replace
  // it.
  std::string end = "restart";
  SUBCASE("the game ends") {}
  SUBCASE("the connection breaks") { end = "cut"; }
  SUBCASE("the session is lost") {
    end = "trouble {\"silent\": true} \n until no ready 2m \n trouble {} \n until ready";
  }
  // Each round buys anew and interrupts one frame later than the round before. The loop ends with
  // the first round, other than round 0, in which the grant came before the interruption, so each
  // frame between payment and grant has been tried.
  for (int frames = 0;; ++frames) {
    CAPTURE(frames);
    // Earlier rounds have granted packs already, so each round needs its own starting balance.
    before = Have(ResourceType::hard);
    Buy(Outcome::bought);
    // Counting frames makes sense only from the moment the payment exists in the store.
    REQUIRE(client().Until(isOpenInStore, 2));
    for (int i = 0; i < frames; ++i) client().Frame();
    // Has to be noted before the interruption, because afterwards the pack has been granted in any
    // case.
    bool wasGranted = gained() > 0;
    Play(end + "\n wait 4.5 \n expect input");
    CHECK(gained() == pack);
    CHECK_FALSE(isOpenInStore());
    if (frames > 0 && wasGranted) break;
  }
  // One more restart must not grant the last round's pack again.
  Play("restart \n wait 4.5");
  CHECK(gained() == pack);
}

TEST_CASE_FIXTURE(Buyer,
                  "analytics count a payment once, even if the game ends right after the confirmation") {
  SUBCASE("before the shop with the purchase is saved") {
    Buy(Outcome::bought);
    // The payment is applied a second time after the restart, so the event can't simply follow
    // each application. It has to be missing the second time.
    Play(R"(until log "Apply payment"
            expect log "SendPurchaseEvent"
            trouble {"silent": true}
            restart
            until log "Apply payment"
            expect no log "SendPurchaseEvent")");
  }
  SUBCASE("before the store's prices are known") {
    // With this outcome the store shows a sheet, and the payment happens only when the script taps
    // its button.
    Buy(Outcome::asked);
    // Without the catalogue the payment is applied, but its event has to wait. It is sent after a
    // later restart, once prices are available, so it is put off and not lost.
    Play(R"(allow "can not find product item"
            expect StoreSheet/pay
            trouble {"silent": true}
            tap StoreSheet/pay
            given {"web": {"/social/payment/info": "broken"}}
            restart
            until log "Apply payment"
            expect no log "SendPurchaseEvent"
            restart
            given {"web": {"/social/payment/info": null}}
            until log "SendPurchaseEvent")");
  }
}

TEST_CASE_FIXTURE(Buyer,
                  "an offer that the server refuses, or that is being bought, isn't sent to the store") {
  Play(R"(allow "already in pending products")");
  // This offer is announced to the client only, so the server will refuse to sell it.
  Offer("unknown to the town", 60);
  Buy(Outcome::bought, "unknown to the town");
  Buy(Outcome::bought, "unknown to the town");
  // The one answer so far belongs to the second attempt, which is turned down at once because the
  // first is pending. The server's refusal adds the other "no" later.
  CHECK(told == "no");
  Play("allow \"no such offer\" \n wait 1 \n tap bankButton");
  CHECK(told == "nono");
  CHECK_FALSE(HasLogged("BuyProduct"));
}

TEST_CASE_FIXTURE(Buyer, "an offer that is paid without a connection is granted after the reconnect") {
  Buy(Outcome::asked);
  // The sheet is opened while the client is connected, but paid only after the connection is lost.
  // The receipt has to wait in the store for the reconnect.
  Play(R"(expect StoreSheet
          trouble {"silent": true}
          until no ready 2m
          tap StoreSheet/pay
          trouble {}
          until ready 2m)");
  Settle();
  CHECK(gained() == pack);
  CHECK_FALSE(isOpenInStore());
}

TEST_CASE_FIXTURE(Buyer, "an offer that expires during the payment is still granted") {
  Play(R"(given {"data": {"specialOffersCome": true}}
          restart
          wait 0.5)");
  Buy(Outcome::asked, "outing");
  double left = 13 * 3600;
  SUBCASE("long ago") {}
  SUBCASE("only for the client, which has a shorter time limit") {
    // Jumps to half a second before the client's own limit, and the script then waits 2 seconds:
    // with 600 seconds left it jumps 599.5 and ends about 1.5 past the limit.
    left = OffersTimersHelper::GetTimer("outing")->ExpiredTime - TheClock().utcNow() - 0.5;
  }
  Play(Format("expect StoreSheet \n jump {0} \n wait 2", left));
  // An offer whose payment is under way has to outlive its time limit. It is removed only after
  // the grant, as the check below shows.
  CHECK(offers().GetOffer("outing"));
  Play("tap StoreSheet/pay \n wait 2 \n expect input");
  CHECK_FALSE(offers().GetOffer("outing"));
  CHECK(gained() == 150);
}

TEST_CASE_FIXTURE(Buyer, "a catalogue that couldn't be loaded is requested again") {
  Play(R"(allow "can not find product item"
          allow "not found"
          given {"web": {"/social/payment/info": "broken"}})");
  // Loads the catalogue again, this time with a broken answer. Init isn't called a second time
  // after the answer is repaired, so the client has to repeat the request by itself within 8
  // seconds.
  offers().Init();
  Play("wait 1");
  CHECK_FALSE(offers().GetOffer("gems_1"));
  Play(R"(given {"web": {"/social/payment/info": null}}
          wait 8)");
  CHECK(offers().GetOffer("gems_1"));
}

TEST_CASE_FIXTURE(Buyer,
                  "an offer that costs guild coins can be bought as long as the player has enough of them") {
  int64_t coins = Have(ResourceType::guildcoin), scrolls = Have(ResourceType::scroll), bought = 0;
  // Buys as often as the starting balance allows at 30 coins each: 100 coins are enough for 3
  // purchases, since a fourth would need 120. The purchase after the loop must change nothing.
  for (; coins >= 30 * (bought + 1); ++bought) offers().BuyOffer("guild_scrolls", {}), Play("wait 0.3");
  REQUIRE(bought > 0);
  offers().BuyOffer("guild_scrolls", {});
  Play("wait 0.3");
  CHECK(Have(ResourceType::guildcoin) == coins - 30 * bought);
  CHECK(Have(ResourceType::scroll) == scrolls + 3 * bought);
}

TEST_CASE_FIXTURE(Buyer,
                  "an offer that costs coins is granted even if it expires before the server's answer") {
  const int64_t scrolls = Have(ResourceType::scroll);
  // Replaces the offer by one that lasts 4 seconds, and delays the server's answers by 3. After
  // the wait below, its time is up and the offer is gone, but the scrolls have to be there.
  Play(
      R"(say xclient.offers.activate {"data": {"ident": "guild_scrolls", "type": "inner", "spawned_at": "$time",
              "lifetime": 4, "price": [{"type": "resource", "item": "guildcoin", "count": 30}],
              "contents": [{"type": "resource", "item": "scroll", "count": 3}],
              "client": {"layout": {"type": "guild_pack", "meta": {}}}}}
          wait 0.2
          trouble {"delay": 3})");
  Buy(Outcome::asked, "guild_scrolls");
  Play("wait 4 \n expect input");
  TakeRewards();
  // The answer is "yes" without a tap on a store sheet, because the price is paid in coins.
  CHECK(told == "yes");
  CHECK(Have(ResourceType::scroll) == scrolls + 3);
  CHECK_FALSE(offers().GetOffer("guild_scrolls"));
}

TEST_CASE_FIXTURE(Buyer, "a subscription that is bought twice lasts twice as long, also over a restart") {
  // No timer counts as 0 days. The duration is in seconds, 86400 to a day, and rounding hides the
  // few that pass during the test.
  auto daysLeft = [&] {
    auto timer = Get<ISubscriptionManager>().GetSubscription(SubscriptionType::ads_premium).timer;
    return timer ? std::lround(timer->duration() / 86400) : 0;
  };
  // Each purchase adds 7 days to what is left, so two make 14. After 4 days away 10 remain, and a
  // jump of 10 more ends the subscription.
  for (int i = 0; i < 2; ++i) Buy(Outcome::bought, "ads_premium_offer"), Play("wait 2");
  CHECK(daysLeft() == 14);
  Play("restart 4d \n wait 1");
  CHECK(daysLeft() == 10);
  Play("jump 10d \n expect sent xserver.check_subscription");
  CHECK_FALSE(Get<ISubscriptionManager>().IsActive(SubscriptionType::ads_premium));
}

}  // namespace
}  // namespace payments
