/*
 * Stands in for the login service and the store, so that a test decides when and how their
 * requests are answered. The factory creates the provider or the store, and code under test drives
 * it through its base class, whose calls end in the overrides here. These count or record the
 * requests and then answer at once, throw, or leave the answer to the test. Frames must pass
 * before work that waits for the frame loop goes on, and the log can be heard meanwhile.
 */
#pragma once

#include <doctest/doctest.h>

#include "engine/scene/FrameLoop.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "social_sdk/payment/MobilePaymentProvider.h"
#include "social_sdk/providers/Factory.h"
#include "social_sdk/providers/Provider.h"
#include "tests/libs/http/FakeHttp.h"

namespace social_sdk {

// Collects all lines that are logged during its lifetime.
struct HeardLog {
  std::string text;
  // Declared after `text`, so it is destroyed first, while the string that the handler appends to
  // still exists. The handler captures `this`, so a copied or moved HeardLog would still write to
  // the old object.
  Subscription listening =
      TheConsole().onLine.Add([this](const ConsoleLine& line) { text += line.text + "\n"; });

  bool Has(std::string_view part) const { return text.find(part) != std::string::npos; }
};

// The time is split over three steps, so that work which needs several frames can go on: Pass(1.2)
// makes steps of 0.4 seconds.
inline void Pass(double seconds = 0.05) { TheFrameLoop().Step(seconds / 3, 3); }

// A login provider. If `waits`, the test completes each step; otherwise all succeed at once.
class ScriptedProvider : public Provider {
 public:
  using Step = BrambleTaskCompletionSource<InitAndLoginResultPtr>;
  ScriptedProvider() : Provider(ProviderType::FakeSN, std::make_shared<IProviderGateway>()) {}

  bool waits = false;
  // One entry for each call, in the order of the calls, so the sizes also count the calls.
  std::vector<Step> inits, logins;
  int logouts = 0;

 private:
  // Without `waits` the result is set before the task is returned, so the caller gets a finished
  // task. With `waits` the `data` is dropped, and the test supplies the whole result.
  IBrambleTask<InitAndLoginResultPtr> Begin(std::vector<Step>& steps, Json data) {
    steps.emplace_back();
    if (!waits) steps.back().SetValue(InitAndLoginResult::SuccessResult(data));
    return steps.back().ResultTask();
  }
  IBrambleTask<InitAndLoginResultPtr> DoInit(Platform, Json, InitAndLoginParamsPtr) override {
    return Begin(inits, {});
  }
  IBrambleTask<InitAndLoginResultPtr> DoLogin(InitAndLoginResultPtr, CancellationToken) override {
    return Begin(logins, Json::Object{{"provider", int32_t(id())},
                                      {"device_id", "SECRET-device"},
                                      {"code", "SECRET-code"},
                                      {"sig", "SECRET-sig"}});
  }
  void DoLogout() override { ++logouts; }
  ProviderAuthFeedBack DoKinswayAuthorizedWithError(const ApiError&) override { return {true}; }
};

// A price is in millionths of the currency's unit, so 990000 is 0.99 EUR. The id also serves as
// the title.
struct ScriptedProduct final : ISKUInfo {
  ScriptedProduct(std::string id, int64_t micros) : id(std::move(id)), micros(micros) {}
  std::string id;
  int64_t micros;

  std::string title() const override { return id; }
  std::string price() const override { return {}; }
  SKUType type() const override { return SKUType::INAPP; }
  std::string description() const override { return {}; }
  std::string productId() const override { return id; }
  std::string priceCurrencyCode() const override { return "EUR"; }
  int64_t priceAmountMicros() const override { return micros; }
  std::string ToString() const override { return id; }
};

// A store that records its requests, and lets the test answer them. The test passes a purchase as
// its receipt's text.
class ScriptedStore final : public MobilePaymentProvider {
 public:
  explicit ScriptedStore(PaymentComponentsPtr components, IEngineEventsHandler* events = nullptr)
      : MobilePaymentProvider(std::move(components), nullptr, {}, events) {}
  using MobilePaymentProvider::NativeResponsePurchase;

  std::vector<std::string> asked;
  // The step that goes wrong: `init` and `buy` throw, while `consume` records the request but
  // never answers it.
  enum Fault { none, init, buy, consume } fault = none;

  void Offer(const OrderedMap<std::string, int64_t>& prices) {
    std::vector<SKUInfoPtr> products;
    for (const auto& [id, micros] : prices) products.push_back(std::make_shared<ScriptedProduct>(id, micros));
    NativeResponseProductData(products, true);
  }
  // Empties the record, so the next call returns only newer requests, such as "products a,b; buy
  // a".
  std::string TakeAsked() { return Join(std::exchange(asked, {}), "; "); }

 private:
  IBrambleTask<Result<>> DoInit(PaymentInitParams) override {
    // The co_return makes this a coroutine, so the exception goes to the task's promise. The one
    // in RequestBuy goes straight to its caller.
    if (fault == init) throw IoError("no store");
    co_return Result<>::SuccessResult();
  }
  void RequestGetProductData(const std::vector<std::string>& skus) override {
    asked.push_back("products " + Join(skus, ","));
  }
  void RequestBuy(const PaymentRequestHolder& holder) override {
    // Thrown before the request is recorded, so a failed purchase leaves no "buy" in `asked`.
    if (fault == buy) throw IoError("no store");
    asked.push_back("buy " + holder.productId);
  }
  void RequestUpdatePendingPurchases(bool all) override { asked.push_back(all ? "check all" : "check"); }
  void RequestConsume(const std::string& productId, const std::string&) override {
    asked.push_back("consume " + productId);
    if (fault != consume) NativeResponseConsumeFinished(true, "", false);
  }
  Json RequestFillPaymentUpdateBody(const std::any& purchase) override {
    // The purchase must hold a `const char*`, as a string literal does. With a std::string the
    // cast throws std::bad_any_cast.
    return Json::Parse(std::any_cast<const char*>(purchase));
  }
  bool ArePayloadsOfReceiptsEquals(const Json& a, const Json& b) override { return a["data"] == b["data"]; }
};

class ScriptedFactory final : public IProviderFactory, public IPaymentProviderFactory {
 public:
  explicit ScriptedFactory(ScriptedStore::Fault fault = ScriptedStore::none) : _fault(fault) {}

  std::shared_ptr<IProviderGateway> CreateGateway(ProviderComponentsPtr) override { return nullptr; }
  std::shared_ptr<ISocialProviderInner> CreateProvider() override {
    return std::make_shared<ScriptedProvider>();
  }
  InitAndLoginParamsPtr CreateInitParams(LoginType) override { return nullptr; }
  std::shared_ptr<IPaymentProviderInner> CreatePaymentProvider(PaymentComponentsPtr components) override {
    auto store = std::make_shared<ScriptedStore>(components);
    // Set before the store is handed out, so that its first DoInit already sees the fault.
    store->fault = _fault;
    return store;
  }

 private:
  ScriptedStore::Fault _fault;
};

inline InitAndLoginParamsPtr TestLogin() {
  return std::make_shared<DummyInitAndLoginParams>(ProviderType::FakeSN, LoginType::Common);
}

}  // namespace social_sdk
