/*
 * Plays purchases through a scripted store and a fake backend, and checks what the buyer is told,
 * what the store is asked and when a product can be bought again. A purchase starts with a request
 * that creates a transaction; the store is then asked to sell, its receipt goes to the backend,
 * and an accepted receipt is consumed. Receipts that aren't accepted lead to later checks of the
 * store, whose timing is tested with a clock moved by hand. Tests may skip the buyer's part, which
 * gives a purchase that nobody is waiting for.
 */
#include "engine/input/EventSystem.h"
#include "engine/input/InputModule.h"
#include "engine/input/TouchRobot.h"
#include "engine/scene/SceneObject.h"
#include "social_sdk/device/EngineEventsHandler.h"
#include "social_sdk/payment/PaymentUtils.h"
#include "tests/social_sdk/Scripted.h"

namespace social_sdk {

namespace {

using enum PaymentResponseStatus;
constexpr const char* receipt = R"({"data":"SECRET-receipt"})";
constexpr char accepted[] = R"({"result":1,"productId":"gems","transactionId":"t"})";

// A store that is ready, sells gems, and has checked once for unfinished purchases.
struct Till {
  Till() {
    // The pauses between checks are counted in seconds, so tests can only hit them exactly if time
    // stands still between calls of Pass.
    TheClock().SetByHand();
    components->httpManager = &network;
    components->apiSession->sessionId = "SECRET-sid";
    store.UpdatePaymentComponents(components);
    store.Populate(Json::Object{{"id", 4}, {"pay_provider", 14}});
    store.Init({});
    store.KinswayAuthorizedWithSuccess();
    store.RequestSKU({"gems"});
    // The price is in millionths, so this is 0.125, reported below as 0.12. The 0.99 that Begin
    // passes plays no part in that report.
    store.Offer({{"gems", 125'000}});
    Pass(3.1);
    // Taking the requests also empties the list, so tests see only what is asked after this point.
    REQUIRE(store.TakeAsked() == "products gems; check all");
  }

  HeardLog log;
  FakeHttp network;
  PaymentComponentsPtr components = std::make_shared<PaymentCommonComponents>();
  // Members are built in the order of their declaration, so components must stand above the store
  // that receives it.
  ScriptedStore store{components, &EngineEventsHandler::instance()};
  std::string told;  // how the requests ended, and what was bought
  // Being declared last, the subscription is destroyed first, before the text and the store that
  // it uses.
  Subscription listening = store.ItemPurchaseSucceeded.Add([this](const ItemPurchaseSucceededData& data) {
    told += Format("{0} for {1} {2};", data.productId, data.localPrice, data.currencyId);
  });

  void Begin() {
    store.Buy(
        {.amount = 0.99f,
         .currency = "EUR",
         .productId = "gems",
         .onComplete = [this](const PaymentResponse& response) { told += NameOf(response.status) + ";"; }});
  }
  // Answers the request that Begin sent. The store is asked to sell only after this, so a test
  // must call it before it reports a result for a buyer.
  void Create() { network.Take().Answer(200, R"({"transaction":{"id":31}})"); }
  // Without an earlier Begin, this reports a purchase that has no buyer.
  void Pay(const char* purchase = receipt) { store.NativeResponsePurchase("gems", purchase, SUCCESS); }
};

TEST_CASE("a receipt is consumed only when the backend accepts it, and the buyer always gets one answer") {
  // The last column is what the store is asked within about two seconds. A refusal that names the
  // product gives no quick check, while an unreadable answer, a lost connection or "recoverable"
  // does. In the second row one entry is accepted and the other can't be used, so the product is
  // consumed and the store is checked as well.
  struct {
    int32_t status;
    const char *answer, *told, *asked;
  } cases[] = {
      {200, accepted, "SUCCESS;gems for 0.12 EUR;", "consume gems"},
      {200, R"([{"result":"?"},{"result":1,"productId":"gems"}])", "SUCCESS;gems for 0.12 EUR;",
       "consume gems; check"},
      {200, R"([{"result":0,"productId":"gems"}])", "FAILED;", ""},
      {200, R"([{"result":1,"recoverable":true,"productId":"gems"}])", "FAILED;", "check"},
      {200, R"({"result":0,"productId":"gems"})", "FAILED;", ""},
      {200, R"({"result":0})", "FAILED;", "check"},
      {200, "[]", "FAILED;", ""},
      {200, "\"yes\"", "FAILED;", "check"},
      {200, "{", "FAILED;", "check"},
      {200, "", "FAILED;", "check"},
      {0, "", "FAILED;", "check"},
  };
  for (const auto& one : cases) {
    CAPTURE(std::string(one.answer));
    Till till;
    till.Begin();
    CHECK(
        till.network.sent.at(0).body() ==
        R"({"amount":0.99,"currency":"EUR","payload":null,"pay_service_id":4,"data":{"product_id":"gems"}})");
    till.Create();
    CHECK(till.store.TakeAsked() == "buy gems");
    till.Pay();
    CHECK(till.network.sent.at(0).uri().ends_with("/payment/update/4?sid=SECRET-sid"));
    CHECK(till.network.sent[0].body() == R"({"data":"SECRET-receipt","sid":"SECRET-sid"})");
    till.network.Take().Answer(one.status, one.answer);
    Pass();
    CHECK(till.told == one.told);
    // After a failure the product stays blocked, since its purchase is still unfinished in the
    // store.
    CHECK(till.store.IsProductAvailableToPurchase("gems") == till.told.starts_with("SUCCESS"));
    Pass(2.1);
    CHECK(till.store.TakeAsked() == one.asked);
    CHECK_FALSE(till.log.Has("SECRET"));
  }
}

TEST_CASE_FIXTURE(Till, "whatever the store does, the buyer gets an answer and the store stays usable") {
  const char* expected = "FAILED;";
  bool available = true;
  Begin();
  // The fault has to be set first, because the answer given by Create is what makes the store
  // sell.
  SUBCASE("it raises an error") { store.fault = ScriptedStore::buy, Create(); }
  // The store names no product here, and the buyer must still be found.
  SUBCASE("the player cancels") {
    Create(), store.NativeResponsePurchase("", {}, CANCELLED), expected = "CANCELLED;";
  }
  SUBCASE("the purchase has no receipt") { Create(), store.NativeResponsePurchase("gems", {}, SUCCESS); }
  SUBCASE("it defers") {
    Create(), store.NativeResponsePurchase("gems", {}, DEFERRED), expected = "DEFERRED;", available = false;
  }
  SUBCASE("its receipt is broken") { Create(), Pay("{"), available = false; }
  // The buyer hears nothing for 9 seconds and is told of the failure by the eleventh, so a silent
  // store can't keep him waiting for ever.
  SUBCASE("it never consumes") {
    store.fault = ScriptedStore::consume, available = false;
    Create(), Pay();
    network.Take().Answer(200, accepted);
    Pass(9);
    CHECK(told.empty());
    Pass(2);
  }
  CHECK(told == expected);
  CHECK(store.IsProductAvailableToPurchase("gems") == available);
  store.RequestSKU({"coins"});
  CHECK(store.asked.back() == "products coins");
}

TEST_CASE_FIXTURE(Till, "a purchase that the store reports twice, or that has no buyer, is completed once") {
  Begin(), Begin();
  Create(), Create();
  // Two purchases of one product can't run together, so one of the two buyers is refused at once.
  CHECK(std::exchange(told, "") == "FAILED;");
  store.NativeResponsePurchase("gems", {}, DEFERRED);
  Pay();
  store.NativeResponsePurchase("coins", static_cast<const char*>(R"({"data":"other"})"), SUCCESS);
  Pay();
  // One request is for gems and one for coins. The second report of the gems receipt adds none
  // while the first is being handled.
  CHECK(network.sent.size() == 2);
  network.Take().Answer(200, accepted);
  Pass();
  CHECK(told == "DEFERRED;gems for 0.12 EUR;");
  CHECK(store.TakeAsked() == "buy gems; consume gems");
}

TEST_CASE_FIXTURE(Till,
                  "a buyer gets his answer, even if an earlier purchase of the product ends meanwhile") {
  // This purchase has no buyer, and its update is held back until a buyer of the same product has
  // started. The acceptance must then be reported as a purchase without being taken for that
  // buyer's answer.
  Pay();
  auto update = network.Take();
  Begin(), Create();
  update.Answer(200, accepted);
  Pass();
  store.NativeResponsePurchase("gems", {}, CANCELLED);
  CHECK(told == "gems for 0.12 EUR;CANCELLED;");
  CHECK(store.IsProductAvailableToPurchase("gems"));
}

TEST_CASE("the log says why a purchase without a buyer is refused") {
  for (const char* answer : {R"({"result":0,"msg":"unknown order, receipt=SECRET","productId":"gems"})",
                             R"([{"result":0,"msg":"unknown order, receipt=SECRET","productId":"gems"}])"}) {
    // Each answer gets a new log, so a line from the first can't satisfy the check for the second.
    Till till;
    till.Pay();
    till.network.Take().Answer(200, answer);
    CHECK(till.log.Has("unknown order"));
    CHECK_FALSE(till.log.Has("SECRET"));
  }
}

TEST_CASE_FIXTURE(Till, "an unfinished purchase is checked again after the next login") {
  const char* expected = "check";
  SUBCASE("it was reported while nobody was logged in") {
    store.KinswayAuthorizedWithError({});
    Pay();
    CHECK(network.sent.empty());
  }
  SUBCASE("its check failed because nobody was logged in") {
    Pay(), network.Take().Answer(0);
    store.KinswayAuthorizedWithError({});
  }
  SUBCASE("the store couldn't answer its check") { Pay(), network.Take().Answer(0); }
  SUBCASE("it was completed") { Pay(), network.Take().Answer(200, accepted), expected = ""; }
  // A repeated check may already be due after 2 seconds. It is let through and thrown away, so
  // that only the check caused by the new login is compared.
  Pass(3);
  store.TakeAsked();
  store.KinswayAuthorizedWithSuccess();
  Pass(3.1);
  CHECK(store.TakeAsked() == expected);
}

TEST_CASE_FIXTURE(
    Till, "without a connection, the store is asked for an unfinished purchase until that is complete") {
  Pay(), network.Take().Answer(0);
  Pass(2.1);
  for (int i = 0; i < 2; ++i) {
    CHECK(store.TakeAsked() == "check");
    Pass(61);
  }
  Pay(), network.Take().Answer(200, accepted);
  // A check planned before the acceptance may still arrive, so this minute isn't judged. The two
  // minutes after it must be quiet.
  Pass(61);
  store.TakeAsked();
  Pass(120);
  CHECK(store.TakeAsked() == "");
}

TEST_CASE_FIXTURE(
    Till, "a refused purchase is sent to the backend again, and each time a minute later than before") {
  for (int minutes : {1, 2, 3}) {
    Pay(), network.Take().Answer(200, R"([{"result":0,"productId":"gems"}])");
    // In the second round, for example, nothing may be asked up to 115 seconds, and the check must
    // have come by 121.
    Pass(minutes * 60 - 5);
    CHECK(store.TakeAsked() == "");
    Pass(6);
    CHECK(store.TakeAsked() == "check");
  }
}

TEST_CASE_FIXTURE(
    Till, "the pause between checks grows with each failure, and is short again when the player returns") {
  auto fail = [&] { Pay(), network.Take().Answer(503); };
  // The check must fall within a tenth of a second of the given time. Looking at the list without
  // emptying it shows whether it came too early.
  auto checksAfter = [&](double seconds) {
    Pass(seconds - 0.1);
    bool early = !store.asked.empty();
    Pass(0.2);
    return !early && store.TakeAsked() == "check";
  };
  // The pause stops growing at 30 seconds.
  for (double seconds : {2, 5, 9, 15, 30, 30}) {
    fail();
    CHECK(checksAfter(seconds));
  }
  fail();
  TheFrameLoop().ChangePause(true);
  TheFrameLoop().ChangePause(false);
  CHECK(checksAfter(2));
  // The return also restarts the series: this later failure waits 2 seconds again, not 30.
  Pass(40);
  fail();
  CHECK(checksAfter(2));
}

TEST_CASE_FIXTURE(Till, "the store gets one request for products at a time, and each product only once") {
  auto first = store.RequestSKU({"b", "a", "b", "gems", "gone"}), second = store.RequestSKU({"c"});
  // The repeated "b" is asked once and "gems" not at all, because its price is known already. The
  // request for "c" waits for this one to end.
  CHECK(store.TakeAsked() == "products a,b,gone");
  store.Offer({{"a", 900'000}, {"b", 100}});
  CHECK(store.TakeAsked() == "products c");
  std::string order;
  for (const SKUInfoPtr& sku : first.Result().skus) order += sku->productId() + " ";
  // The products come in order of price: 100, 125'000 and 900'000. The one that wasn't offered is
  // left out.
  CHECK(order == "b gems a ");
  // This ends while "c" is still outstanding, so a product found missing isn't asked for again.
  CHECK(store.RequestSKU({"a", "gone"}).Result().skus.size() == 1);
  CHECK(second.isPending());
}

TEST_CASE_FIXTURE(Till, "a developer can choose the result of a purchase, and keep that choice") {
  components->apiSession->isDev = true;
  SceneObject::Create("events")->Add<EventSystem>()->object().Add<InputModule>();
  TouchRobot hand;
  auto choose = [&](const char* caption) {
    hand.Frames(), hand.Tap(SceneObject::FindByName(caption)), hand.Frames(2);
  };
  Begin();
  choose("Cancel");
  // The choice is made before the transaction is created, so it is already part of that request.
  CHECK(Json::Parse(network.sent.at(0).body())["fake"].AsWhole() == 1);
  Create();
  CHECK_FALSE(SceneObject::FindByName("MockPaymentInputBlocker"));

  Begin();
  choose("Save result until next launch");
  choose("Emulate deferred success");
  Create();
  CHECK_FALSE(store.IsProductAvailableToPurchase("gems"));
  Pass(15.1);
  // The deferred purchase reaches the backend after about 15 seconds. Its "31" is the
  // transaction's id from Create.
  CHECK(network.sent.at(0).body() == R"({"fake":"31","sid":"test_SECRET-sid"})");
  network.Take().Answer(200, accepted);
  CHECK(told == "CANCELLED;DEFERRED;gems for 0.12 EUR;");
  CHECK(store.IsProductAvailableToPurchase("gems"));
  Begin();
  // The request goes out with no choice made, so the saved one was used. The real store isn't
  // involved at all.
  CHECK(network.sent.size() == 1);
  CHECK(store.asked.empty());
}

TEST_CASE("products without a store are priced by their tiers") {
  Json products = Json::Parse(R"({"EUR":{"tier.1":"0.5","tier.2":"free"}})");
  auto convert = [](const std::string& sku, const std::string&, float price) {
    return std::make_shared<ScriptedProduct>(sku, int64_t(price * 1e6));
  };
  // The last part of the name selects the tier, so "a.b.1" costs 0.5 and is listed once although
  // it is given twice. "a.2" is dropped because "free" is no number, and "x" because it names no
  // tier.
  RequestSKUResult found =
      PaymentUtils::GetSkuArrayFromProducts({"a.b.1", "a.b.1", "a.2", "x"}, products, "EUR", convert);
  REQUIRE(found.skus.size() == 1);
  CHECK(found.skus[0]->priceAmountMicros() == 500'000);
  CHECK_FALSE(PaymentUtils::GetSkuArrayFromProducts({"a.1"}, products, "USD", convert).success);
}

}  // namespace

}  // namespace social_sdk
