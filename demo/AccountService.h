#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/device/Digests.h"
#include "engine/net/HttpServer.h"
#include "libs/base/Json.h"

namespace demo {

// The server side of the social SDK. It has one player, accepts every login as his, and saves nothing.
class AccountService {
 public:
  // Sets the answer to a login.
  void SetLogin(Json login) { _login = std::move(login); }
  // Sets the player's own account, and those of other logins, by the codes that the client sends for them. If
  // the player links such a login, he must choose between the two accounts.
  void SetAccounts(Json own, Json others) { _own = std::move(own), _others = std::move(others); }
  // Sets the game's offers. Those for real money become the store's products. Call it after SetLogin, whose
  // answer lists them.
  void SetOffers(const Json& plans);
  // Called for each payment, perhaps more than once: {"order": …, "sku": …}. Return false if the payment
  // can't be saved: then it isn't accepted, and the store keeps it open.
  std::function<bool(Json payment)> onPaid;
  // Returns nullopt if the path belongs to another service.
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

  const std::string _run = engine::NewGuid();  // makes the ids of payments without a store unique
  Json _login, _pushToken;
  Json _own, _others;
  Json::Object _payloads;  // values stored by the social SDK, by id
  Json _catalogue;
  Json::Object _payments;  // the product that each transaction pays for
};

}  // namespace demo
