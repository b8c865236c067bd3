/*
 * Checks how a payment catalogue is loaded, priced and bought from. A load needs the server's
 * catalogue and then the store's offers; the tests supply both by hand, with `Answer` and `Offer`,
 * and call `social_sdk::Pass` before they look at the result. The last test needs neither and
 * works on a single deserialized product.
 */
#include "libs/account/BrambleHelper.h"
#include "libs/account/BrambleServerData.h"
#include "libs/account/payment/IBramblePaymentManager.h"
#include "social_sdk/IKinswaySDK.h"
#include "tests/libs/account/Backend.h"

namespace account {
namespace {

constexpr char catalogue[] =
    R"({"products": {"gems": {"id": "gems", "base_price": 0.01, "item_title": ["shop", "gems"],
                                 "items": [{"price": 0.99}, {"price": 4.99, "bonus": 50}, {"price": 9.99}]}}})";

struct Shop : AccountClient {
  // Returns while the store has yet to answer, so the result is pending. If the server's answer is
  // a failure, the load has already ended.
  IBrambleTask<LoadInfoResult> Load(const char* answer = catalogue, int status = 200) {
    auto load = manager.Payment()->LoadInfo();
    CHECK(Answer("/social/payment/info", answer, status).AsText() == "data=%7B%22currency%22%3A%22USD%22%7D");
    return load;
  }
  social_sdk::ScriptedStore& store() {
    return dynamic_cast<social_sdk::ScriptedStore&>(*manager.Kinsway()->payment());
  }
  const std::vector<BramblePaymentItemPtr>& gems() {
    return manager.ServerData()->Social.Payment->Products->At("gems")->Items();
  }
};

TEST_CASE_FIXTURE(Shop, "the catalogue uses the store's prices, and omits what the store doesn't sell") {
  CHECK(manager.Payment()->LoadInfo().Error().As<BramblePaymentException>());
  LogIn();
  auto load = Load();
  // Store prices are in millionths: 9'980'000 is 9.98 EUR. The item for 0.99 isn't offered, so it
  // ends up in `MissingSKUs`.
  store().Offer({{"pack.gems.4.99", 9'980'000}, {"pack.gems.9.99", 19'985'000}});
  social_sdk::Pass();
  CHECK(load.Result().LocalCurrencyAppliedSuccessfully);
  CHECK(load.Result().MissingSKUs == std::vector<std::string>{"pack.gems.0.99"});
  REQUIRE(gems().size() == 2);
  CHECK(gems()[0]->Title() == "shop:gems");
  CHECK(gems()[0]->GetDisplayLocalPrice() == "9.98 EUR");
  // `Idx` counts the items that are left, so the one for 9.99 moves from 2 to 1. 9.99 / 19.985 is
  // about 0.49987, yet the rate must be exactly 0.5.
  CHECK((gems()[1]->Idx == 1 && gems()[1]->Currency->ExchangeRate == 0.5));

  // A failed load must leave the two items of the last good one.
  for (auto [answer, status] : {std::pair{"", 503}, {"{broken", 200}}) {
    CHECK_FALSE(Load(answer, status).Result().Success);
    CHECK(gems().size() == 2);
  }

  CancellationSource wish;
  auto buying = manager.Payment()->Buy(gems()[0], Json::Object{{"offer", 3}}, wish.token());
  std::string asked = Take("/api/payment/create").body();
  for (const char* part :
       {R"("localprice":9.98,"localcurrency":"EUR","product":"gems","offer":3)", "pack.gems.4.99"})
    CHECK_MESSAGE(asked.find(part) != asked.npos, asked);
  // The request was taken but not answered, so only the cancellation can end the purchase.
  wish.Cancel();
  CHECK(buying.Error().As<CancellationError>());
}

TEST_CASE_FIXTURE(Shop, "if the store doesn't answer, the catalogue keeps its own prices") {
  LogIn();
  auto load = Load();
  social_sdk::Pass(10);
  CHECK((load.Result().Success && !load.Result().LocalCurrencyAppliedSuccessfully));
  // This offer comes after the load has ended, so all three items keep their USD prices.
  store().Offer({{"pack.gems.4.99", 1}});
  REQUIRE(gems().size() == 3);
  CHECK(gems()[1]->GetDisplayLocalPrice() == "4.99 USD");
}

TEST_CASE_FIXTURE(Shop, "a store that reports no products at all is asked again") {
  LogIn();
  auto load = Load();
  store().Offer({});
  social_sdk::Pass();
  CHECK_FALSE(load.Result().LocalCurrencyAppliedSuccessfully);
  load = Load();
  store().Offer({{"pack.gems.4.99", 1}});
  social_sdk::Pass();
  CHECK(load.Result().LocalCurrencyAppliedSuccessfully);
  CHECK(gems().size() == 1);
}

// A bonus is a number of extra units at its price: 25 for 50 adds half, 100 for 100 doubles. It
// applies from that price up to the next one, and is rounded half to even: price 61 gives 61 +
// 30.5, so 91, and price 91 gives 91 + 45.5, so 137.
TEST_CASE("a product's price follows from the quantity, and the quantity from the price") {
  auto product = BrambleHelper::Deserialize<BramblePaymentProduct>(
      R"({"base_price": 1, "items": [{"price": 10}, {"price": 50, "bonus": 25}, {"price": 100, "bonus": 100}]})");
  product.OnDeserialize();
  // Passing true to `ItemForQuantity` lifts this limit: 5000 units then cost 2500, otherwise the
  // price stops at 500, which buys 1000.
  product.MaxPrice = 500;
  const struct {
    BramblePaymentItem item;
    double price;
    int64_t quantity;
  } cases[] = {
      {product.ItemForPrice(4), 4, 4},
      {product.ItemForPrice(60), 60, 90},
      {product.ItemForQuantity(0, false), 10, 10},
      {product.ItemForQuantity(49, false), 49, 49},
      {product.ItemForQuantity(91, false), 61, 91},
      {product.ItemForQuantity(201, false), 101, 202},
      {product.ItemForBaseQuantity(91, false), 91, 137},
      {product.ItemForQuantity(5000, false), 500, 1000},
      {product.ItemForQuantity(5000, true), 2500, 5000},
      {BramblePaymentProduct().ItemForPrice(3), 3, 0},
  };
  for (const auto& one : cases) {
    CAPTURE(one.price);
    CHECK(one.item.Price() == one.price);
    CHECK(one.item.Quantity() == one.quantity);
    CHECK(one.item.Idx == -1);
  }
  // 0.125 and 0.375 lie exactly halfway between two cents, and go to the even one.
  for (auto [price, rounded] : {std::pair{0.125, 0.12}, {0.375, 0.38}, {1.005, 1.0}})
    CHECK(BramblePaymentPriceRounder::RoundPrice(price) == rounded);
}

}  // namespace
}  // namespace account
