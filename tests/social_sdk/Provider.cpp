/*
 * Checks how a provider handles overlapping, failing and cancelled requests to initialise, log in
 * and log out. The scripted provider leaves each step pending until the test ends it, so a test
 * can place a cancellation or a second request between start and end. A login needs a successful
 * initialisation first. The last test covers the factory that creates and caches providers.
 */
#include "tests/social_sdk/Scripted.h"

namespace social_sdk {

namespace {

struct WaitingProvider : ScriptedProvider {
  WaitingProvider() { waits = true; }
  auto Start(Json applicationData = {}) { return Init(Platform::ANDROID, applicationData, TestLogin()); }
  // The step is copied because it arrives as const; ending the copy ends the task that the
  // provider waits for.
  static void Succeed(const Step& step) { Step(step).SetValue(InitAndLoginResult::SuccessResult()); }
};

TEST_CASE_FIXTURE(WaitingProvider, "a provider is initialised once, and if that fails, all requests end") {
  CHECK(Login({}).Error()->message() == "Login called but last init result is null or failed");
  auto first = Start(), second = Start(), third = Start();
  Step(inits.at(0)).SetError(IoError("no plug-in"));
  CHECK(first.Error().As<IoError>());
  Pass();
  // The failure ends only the first request. The second makes a new attempt, and the third waits
  // for that attempt and shares its result.
  REQUIRE(inits.size() == 2);
  Succeed(inits[1]);
  Pass();
  CHECK(second.Result()->success);
  CHECK(third.Result() == second.Result());
  CHECK(inits.size() == 2);
}

TEST_CASE_FIXTURE(WaitingProvider,
                  "if the backend supplies the login's data, the player is neither asked nor logged out") {
  // An empty object is enough to count as supplied data; the other tests leave it null.
  Start(Json::Object());
  Succeed(inits.at(0));
  CHECK(Login({}).Result()->success);
  CHECK(loggedIn());
  Logout();
  CHECK((logins.empty() && logouts == 0 && !loggedIn()));
}

TEST_CASE_FIXTURE(WaitingProvider, "however a login ends, the next one works") {
  Start();
  Succeed(inits.at(0));
  CancellationSource cancel;
  // The failure is recorded as the last result even though the player was never asked.
  SUBCASE("cancelled beforehand") {
    cancel.Cancel();
    CHECK(Login(cancel.token()).Error().As<CancellationError>());
    CHECK_FALSE(lastLoginResult()->success);
  }
  SUBCASE("cancelled while the player is asked") {
    auto login = Login(cancel.token());
    cancel.Cancel();
    // The success arrives after the cancellation and must not turn it into a login.
    Succeed(logins[0]);
    CHECK(login.Error().As<CancellationError>());
    CHECK(lastLoginResult()->errorMessage == "Cancellation token canceled");
  }
  SUBCASE("cancelled while it waits for another") {
    auto other = Login({}), login = Login(cancel.token());
    // Only the waiting login ends. The one that the player is busy with goes on.
    cancel.Cancel();
    CHECK(login.Error().As<CancellationError>());
    Succeed(logins[0]);
    CHECK(other.Result()->success);
  }
  SUBCASE("by an error") {
    auto login = Login({});
    Step(logins[0]).SetError(IoError("no plug-in"));
    CHECK(login.Error().As<IoError>());
  }
  CHECK_FALSE(logging());
  auto next = Login({});
  // Some of the cases above left an ended login in the list and one left none, so the new login is
  // taken from the back.
  Succeed(logins.back());
  CHECK((next.Result()->success && loggedIn()));
  Logout();
  CHECK(logouts == 1);
}

TEST_CASE_FIXTURE(WaitingProvider, "a cancelled login doesn't end the next one") {
  Start();
  Succeed(inits.at(0));
  auto old = Login({});
  Logout();
  auto fresh = Login({});
  // The first login's success comes late, after Logout has cancelled it. It must neither log the
  // player in nor end the second login.
  Succeed(logins[0]);
  CHECK(old.Error().As<CancellationError>());
  CHECK((logging() && !loggedIn()));
  Succeed(logins[1]);
  CHECK(fresh.Result()->success);
}

TEST_CASE("the factory keeps one provider of each type, and returns null if a module is missing") {
  Factory::Register<ScriptedFactory>("FakeSN");
  Factory::Register<ScriptedFactory>("GoogleIABv2");
  auto components = std::make_shared<ProviderCommonComponents>();
  auto provider = Factory::CreateProvider(ProviderType::FakeSN, nullptr);
  // The cached provider was created without components and takes them over from this call.
  CHECK(Factory::CreateProvider(ProviderType::FakeSN, components) == provider);
  CHECK(provider->commonComponents() == components);
  Factory::UpdateCache(true);
  CHECK(Factory::CreateProvider(ProviderType::FakeSN, components) != provider);
  CHECK_FALSE(Factory::CreateProvider(ProviderType::Mamba, components));

  auto forPayments = std::make_shared<PaymentCommonComponents>();
  auto store = Factory::CreatePaymentProvider(PaymentProviderType::Google, forPayments);
  // Only "GoogleIABv2" was registered, so the request for Google is served by that module, and
  // both types share one cached store.
  CHECK(store->provider() == PaymentProviderType::GoogleIABv2);
  CHECK(Factory::CreatePaymentProvider(PaymentProviderType::GoogleIABv2, forPayments) == store);
  CHECK_FALSE(Factory::CreatePaymentProvider(PaymentProviderType::Xsolla, forPayments));
}

}  // namespace

}  // namespace social_sdk
