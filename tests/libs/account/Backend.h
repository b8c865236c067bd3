/*
 * Lets account tests play the backend: requests collect in a FakeHttp, and the test takes and
 * answers them one at a time. Time is set by hand, so Take() and Answer() have to let it pass for
 * the client to act. AccountClient adds a manager that is set up with consent given, and LogIn()
 * brings it to an authorized session.
 */
#pragma once

#include "libs/account/BrambleManager.h"
#include "libs/account/consent/BrambleGdprHelper.h"
#include "social_sdk/common/KinswaySettings.h"
#include "social_sdk/providers/LoginParams.h"
#include "tests/social_sdk/Scripted.h"

namespace account {

// Replaces the account backend: the test answers each request itself.
struct Backend {
  Backend() {
    TheClock().SetByHand();
    FindMakers();
    social_sdk::KinswaySettings::SetConfig({.guest = {"SECRET-client"}});
    social_sdk::Factory::Register<social_sdk::ScriptedFactory>("GoogleIABv2");
  }

  // Returns the backend's answer to this user's login.
  static Json ServerData(const std::string& userId = "7", int provider = 10) {
    // USER and PROVIDER are replaced after the text is written, so user 7 gets the key
    // "SECRET-auth-7". The regdate of 2200000000 doesn't fit into a signed 32-bit number, whose
    // limit is 2147483647.
    return Json::Parse(ReplaceAll(ReplaceAll(R"({
      "host": "account.test", "instname": "box@prod", "secure": false,
      "project": {"usuid": 5, "backends": {"Game": {"id": "game", "host": "wss://front.test"}}},
      "social": {"user": {"id": "USER", "bramble_flags": "6", "regdate": 2200000000}, "auth": {
        "sid": "SECRET-sid", "request_auth": "SECRET-auth-USER", "distr": 1, "platform": 8,
        "project": {"id": 1}, "instance": {"id": 3}, "user": {"id": "USER"},
        "application": {"id": 1, "provider": {"id": PROVIDER}},
        "payment_services": [{"id": 1, "pay_provider": 14, "default_currency": "USD",
                              "sku_list": ["old.gems.0.99", "pack.gems.0.99", "pack.gems.4.99"]}]}}})",
                                             "USER", userId),
                                  "PROVIDER", std::to_string(provider)));
  }

  // Returns the next request, which must go to `path`.
  FakeHttp::Sent Take(std::string_view path) {
    // Time passes in two steps, so that work begun in the first can go on in the second and send
    // its request.
    social_sdk::Pass(0.5);
    social_sdk::Pass(0.5);
    REQUIRE(!network->sent.empty());
    FakeHttp::Sent sent = network->Take();
    REQUIRE(sent.request.uri.path == path);
    return sent;
  }
  // Answers the next request, and returns the request's content.
  Json Answer(std::string_view path, const std::string& text, int status = 200) {
    FakeHttp::Sent sent = Take(path);
    sent.Answer(status, text);
    // Lets the client handle the answer, so the caller can read the result right away.
    social_sdk::Pass();
    return sent.body().starts_with('{') ? Json::Parse(sent.body()) : Json(sent.body());
  }

  std::shared_ptr<FakeHttp> network = std::make_shared<FakeHttp>();
  social_sdk::HeardLog log;
};

struct AccountClient : Backend {
  AccountClient() {
    BrambleGdprHelper::SetIsGdprAccepted(true);
    // The project number, version and locale set here appear in the login request, the locale
    // shortened to "sr_RS".
    BrambleManagerInitParams params(12);
    params.Http = network;
    params.Version = "1.2";
    params.DeviceLocale = l10n::Culture::Named("sr-Latn-RS");
    manager.Setup(params);
  }

  static social_sdk::InitAndLoginParamsPtr Guest() {
    return std::make_shared<social_sdk::GuestProviderInitAndLoginParams>("Ada");
  }
  void LogIn() {
    manager.AuthorizeWithLogin(Guest());
    Answer("/v3/auth", ServerData().ToText());
    REQUIRE(manager.Authorized());
  }

  // As a member of the derived type, the manager is destroyed before the network and the log.
  BrambleManager manager;
};

}  // namespace account
