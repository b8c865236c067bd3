#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/device/Digests.h"
#include "engine/net/HttpServer.h"
#include "libs/base/Json.h"

namespace demo {

// The backend of the social SDK. It has one player, takes whoever logs in to be him, and keeps nothing beyond
// this run.
class AccountService {
 public:
  // Sets the answer to a login.
  void SetLogin(Json login) { _login = std::move(login); }
  // Sets what a merge shows of his own account, and of those that other logins have, by their codes.
  void SetAccounts(Json own, Json others) { _own = std::move(own), _others = std::move(others); }
  // Sets the town's offers, of which it sells those that cost money. Call it after SetLogin.
  void SetOffers(const Json& plans);
  // Called for each payment, perhaps more than once: {"order": …, "sku": …}. If it returns false, because the
  // payment can't be saved, the payment isn't accepted, and the store keeps it open.
  std::function<bool(Json payment)> onPaid;
  // Returns none when the path isn't one of this service's own.
  std::optional<Json> Answer(const engine::HttpCall& call);

 private:
  using Handler = Json (AccountService::*)(const Json& body);
  static Handler HandlerOf(std::string_view path);
  const Json& session() const { return _login["social"]["auth"]; }

  Json LogIn(const Json& body) { return AnswerLogin(_login, body); }
  Json AnswerLogin(Json login, const Json& body);
  Json Merge(const Json& body);
  Json TakePushToken(const Json& body);
  Json RenewAccessToken(const Json& body);
  Json FindProfiles(const Json& body);
  Json StorePayload(const Json& body);
  Json FindPayload(const Json& body);
  Json CreatePayment(const Json& body);
  Json UpdatePayment(const Json& body);
  Json Accept(const std::string& order, const Json& sku);

  const std::string _run = engine::NewGuid();  // tells its orders from those of other runs
  Json _login, _pushToken;
  Json _own, _others;
  Json::Object _payloads;  // by id
  Json _catalogue;
  Json::Object _payments;  // their products, by the number of the transaction
};

}  // namespace demo
