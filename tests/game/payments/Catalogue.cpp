/*
 * Initialises one KinswayPaymentProvider three times, with a scripted store that gives no prices
 * until the third attempt. It checks that a failed load can be repeated and when listeners hear of
 * products.
 */
#include "game/payments/KinswayPaymentProvider.h"
#include "social_sdk/IKinswaySDK.h"
#include "tests/libs/account/Backend.h"
#include "tests/support/NoLogin.h"

namespace payments {
namespace {

TEST_CASE_FIXTURE(account::AccountClient, "a store that is late sells as soon as its prices are known") {
  // Gives the provider the fixture's manager, so both talk to the same scripted store.
  struct Login final : core::NoLogin {
    explicit Login(account::IBrambleManager& manager) : client(&manager) {}
    Ref<account::IBrambleManager> manager() const override { return client; }
    Ref<account::IBrambleManager> client;
  } login(manager);
  LogIn();
  auto& store = dynamic_cast<social_sdk::ScriptedStore&>(*manager.Kinsway()->payment());
  KinswayPaymentProvider provider(login);
  int news = 0;
  Subscription listening = provider.onProductsReceived.Add([&](const std::string&) { ++news; });
  for (bool answers : {false, false, true}) {
    IBrambleTask<bool> load = provider.Initialize();
    Answer("/social/payment/info",
           R"({"products": {"gems": {"id": "gems", "base_price": 0.01, "items": [{"price": 4.99}]}}})");
    // Each attempt leaves a question at the store, so the third has to answer the two old ones as
    // well as its own.
    for (int questions = answers ? 3 : 0; questions > 0; --questions)
      store.Offer({{"pack.gems.4.99", 9'980'000}});
    social_sdk::Pass(10);
    CHECK(load.Result() == answers);
    // The count is 1 after the first attempt, still 1 after the second, and 2 once prices are
    // known.
    CHECK(news == (answers ? 2 : 1));
  }
  CHECK(provider.GetProductItem("gems", "pack.gems.4.99"));
}

}  // namespace
}  // namespace payments
