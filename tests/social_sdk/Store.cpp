/*
 * Buys products from the engine's simulated store and follows each purchase to its answer. Phone
 * goes the whole way: the provider asks the backend for a transaction, the store gives its
 * outcome, the receipt goes to the backend, and an accepted purchase is consumed. Adapter leaves
 * out the backend and tests how overlapping requests to the store are queued. TheStore() is shared
 * by the tests and the code under test, and frames must pass between a request and its result.
 */
#include "engine/device/services/Store.h"

#include "libs/base/ResettableSingleton.h"
#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/payment/GoogleIABv2ProviderFactory.h"
#include "social_sdk/payment/plugin/EditorGooglePaymentController.h"
#include "social_sdk/payment/store/EngineIapGateway.h"
#include "social_sdk/payment/store/EngineIapGatewayAdapter.h"
#include "tests/social_sdk/Scripted.h"

namespace social_sdk {

namespace {

using Outcome = Store::Outcome;
constexpr const char* gems = "town.gems.5";

// A phone whose player has logged in, and can buy gems. `isOldWay` selects the older of the store's two APIs.
struct Phone {
  explicit Phone(bool isOldWay) {
    TheClock().SetByHand();
    components->httpManager = &network;
    components->shouldUseOldPayment = isOldWay;
    // The network and the choice of API are set before this call, as the provider is built from
    // `components`.
    provider = GoogleIABv2ProviderFactory().CreatePaymentProvider(components);
    provider->Populate(Json::Object{{"id", 4}, {"pay_provider", 14}, {"sku_list", Json::Array{gems}}});
    provider->Init({});
    provider->KinswayAuthorizedWithSuccess();
    Pass();
    // RequestSKU belongs to the mobile interface. The cast to a reference throws std::bad_cast if
    // the factory made another kind of provider.
    dynamic_cast<IMobilePaymentProvider&>(*provider).RequestSKU({gems});
    Pass(4), Pass();
  }
  // Answers the request for a transaction itself, so only what follows stays in `network.sent`.
  // The id 31 comes back in the body that is sent with the receipt. The callback captures `this`,
  // so the Phone must stay in place.
  void Buy(const char* product = gems) {
    provider->Buy({.productId = product, .onComplete = [this](const PaymentResponse& response) {
                     told += NameOf(response.status);
                   }});
    network.Take().Answer(200, R"({"transaction":{"id":31},"provider_data":{"app_account_token":"SECRET"}})");
    Pass();
  }
  // Needs a waiting receipt. The answer repeats the store's current order, so it must be built
  // before the purchase is consumed.
  void Accept() {
    network.Take().Answer(200,
                          Format(R"({{"result":1,"productId":"{0}","transactionId":"{1}"}})", gems, order()));
    Pass();
  }
  // Empty when no purchase of the gems waits to be consumed. The store must know the product, as
  // the result of Find is used without a check.
  static std::string order() { return TheStore().Find(gems)->transactionId; }

  // Declared first and so destroyed last, which lets it hear what the provider logs while it is
  // destroyed. In the same way `network` outlives `provider`.
  HeardLog log;
  FakeHttp network;
  PaymentComponentsPtr components = std::make_shared<PaymentCommonComponents>();
  std::shared_ptr<IPaymentProviderInner> provider;
  std::string told;
};

TEST_CASE("with each store API a purchase is sent to the backend first, and then consumed") {
  struct {
    Platform platform;
    bool isOldWay;
    const char* body;
  } ways[] = {{Platform::ANDROID, false, R"(\"obfuscatedAccountId\":\"31\"}","itemType":"inapp")"},
              {Platform::ANDROID, true, R"("developerPayload":"{\"request_id\":31}")"},
              {Platform::IOS, false, R"({"receipt_data":")"}};
  for (const auto& way : ways) {
    CAPTURE(std::string(way.body));
    ResetRun();
    // Set before the Phone, whose constructor already creates and starts the provider.
    KinswayEngineUtils::SetPlatform(way.platform);
    Phone phone(way.isOldWay);
    for (Outcome outcome : {Outcome::cancelled, Outcome::failed, Outcome::bought})
      TheStore().outcome = outcome, phone.Buy();
    // The cancelled and the failed purchase sent no receipt, so the one request is from the third.
    REQUIRE(phone.network.sent.size() == 1);
    CHECK(phone.network.sent[0].body().find(way.body) != std::string::npos);
    // The order stays in the store until the backend accepts it, so a paid product isn't lost if
    // no answer comes.
    CHECK(Phone::order() != "");
    phone.Accept();
    CHECK(Phone::order() == "");
    CHECK(phone.told == "CANCELLEDFAILEDSUCCESS");
    CHECK_FALSE(phone.log.Has("SECRET"));
    CHECK_FALSE(phone.log.Has("obfuscatedAccountId"));
  }
}

TEST_CASE("buying a paid product again sends its receipt to the backend again") {
  KinswayEngineUtils::SetPlatform(Platform::ANDROID);
  Phone phone(false);
  phone.Buy();
  // The result 0 doesn't accept the purchase, so it stays paid but not consumed, and the next Buy
  // finds it.
  phone.network.Take().Answer(200, Format(R"([{{"result":0,"productId":"{0}"}}])", gems));
  phone.Buy();
  Pass();
  REQUIRE(phone.network.sent.size() == 1);
  phone.Accept();
  CHECK(Phone::order() == "");
}

TEST_CASE("each purchase that the store refuses gets an answer") {
  KinswayEngineUtils::SetPlatform(Platform::ANDROID);
  Phone phone(false);
  for (int i = 0; i < 2; ++i) phone.Buy("unknown"), Pass();
  CHECK(phone.told == "FAILEDFAILED");
}

struct Adapter {
  HeardLog log;
  EngineIapGatewayAdapter store{std::make_unique<EngineIapGateway>()};
  // Replaces each occurrence with a separator and counts the pieces: two occurrences give three
  // pieces, so 2.
  size_t Count(std::string_view line) const {
    return Split(ReplaceAll(log.text, line, "\1"), '\1').size() - 1;
  }
};

TEST_CASE_FIXTURE(Adapter, "requests for products that arrive during a fetch share the next fetch") {
  auto start = store.Initialize({"a.1"});
  auto first = store.GetProductData({"b.1", "a.1"});
  Pass(), Pass();
  CHECK(start.Result().success);
  CHECK(first.Result().skus.size() == 2);
  CHECK(Count("native success") == 1);

  // These four requests add only two fetches: one for c.1, and one that d.1, "unknown" and e.1
  // share.
  auto running = store.GetProductData({"c.1"}), same = store.GetProductData({"c.1", "a.1"});
  auto next = store.GetProductData({"d.1", "unknown"}), last = store.GetProductData({"e.1"});
  Pass();
  CHECK(Count("native success") == 3);
  CHECK(same.Result().skus.size() == 2);
  CHECK(next.Result().success);
  // A product that the store doesn't know is left out, and the request still succeeds.
  CHECK(next.Result().skus.size() == 1);
  CHECK(last.Result().skus.at(0)->productId() == "e.1");
}

TEST_CASE_FIXTURE(Adapter, "a failed start is reported to all callers, and repeated for other products") {
  TheStore().startFailure = StoreStartFailure::AppNotKnown;
  auto first = store.Initialize({"a.1"}), same = store.Initialize({"a.1", "b.1"}),
       other = store.Initialize({"c.1"});
  // Clears the failure as soon as the first start has reported it. Otherwise the new start for c.1
  // would fail too.
  first.Done([] { TheStore().startFailure.reset(); });
  Pass(), Pass();
  CHECK(first.Result().errorMessage.ends_with("AppNotKnown"));
  CHECK_FALSE(same.Result().success);
  CHECK(other.Result().success);
}

TEST_CASE_FIXTURE(Adapter, "if two purchases wait for their product, one is made and the other refused") {
  auto one = store.Buy(gems, "1"), two = store.Buy(gems, "2");
  Pass(), Pass();
  CHECK(one.Result().success != two.Result().success);
  // Either purchase may win. The joined text shows that the winner has no error message and the
  // loser has this one.
  CHECK(one.Result().errorMessage + two.Result().errorMessage == "Another purchase is in progress");
}

TEST_CASE("the developers' plug-in prices products by their last number") {
  TheClock().SetByHand();
  EditorGooglePaymentController plugin;
  std::vector<SKUInfoPtr> found;
  Subscription listening = plugin.queryInventorySucceededEvent.Add([&](auto&, auto& skus) { found = skus; });
  plugin.queryInventory({"gems.4.99", "coins", "coins7", "7"});
  Pass(1.2);
  REQUIRE(found.size() == 1);
  // The 99 after the last dot counts as whole units, hence 99 million micros. The other three ids
  // yield no product.
  CHECK(found[0]->priceAmountMicros() == 99'000'000);
}

}  // namespace

}  // namespace social_sdk
