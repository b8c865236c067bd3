/*
 * Answers the social SDK's HTTP requests from memory. Answer picks a handler by path, checks the
 * session, parses the body and returns the handler's JSON. The login set from outside is also the
 * session: its `sid` is what later requests must carry, and its user is the one player that
 * profiles can show. A payment takes two requests: CreatePayment numbers it, and UpdatePayment
 * passes it to `onPaid` through Accept. Purchases with a store receipt need just the second.
 */
#include "demo/AccountService.h"

#include <algorithm>

#include "demo/FakeServerData.h"
#include "demo/rules/Offers.h"
#include "libs/base/Text.h"
#include "libs/http/HttpUtils.h"

namespace demo {
namespace {

// The code is part of the JSON, because Answer returns nothing else that could carry a status.
Json Refusal(int32_t code, const char* message) {
  return Json::Object{{"error", Json::Object{{"code", code}, {"msg", message}}}};
}

}  // namespace

AccountService::Handler AccountService::HandlerOf(std::string_view path) {
  if (path == "/v3/auth") return &AccountService::LogIn;
  if (path == "/social/merge") return &AccountService::Merge;
  if (path == "/api/platform/push_token_changed") return &AccountService::TakePushToken;
  if (path == "/api/auth/access_token") return &AccountService::RenewAccessToken;
  if (path == "/v3/profile/get" || path == "/v3/profile/get_ext") return &AccountService::FindProfiles;
  if (path == "/api/payload/set") return &AccountService::StorePayload;
  if (path == "/api/payload/decode") return &AccountService::FindPayload;
  if (path == "/api/payment/create") return &AccountService::CreatePayment;
  if (path.starts_with("/payment/update/")) return &AccountService::UpdatePayment;
  return nullptr;
}

std::optional<Json> AccountService::Answer(const engine::HttpCall& call) {
  // The catalogue is answered before the session check, so it needs no `sid`.
  if (call.target.starts_with("/social/payment/info")) return _catalogue;
  Handler handler = HandlerOf(call.target.substr(0, call.target.find('?')));
  if (!handler) return std::nullopt;
  bool isKnown =
      http::HttpUtils::ParseQueryStringToDictionary(call.target)["sid"] == session()["sid"].AsText();
  // A login comes before the client has a session, and Merge compares `request_auth` from the body
  // instead.
  if (!isKnown && handler != &AccountService::LogIn && handler != &AccountService::Merge)
    return Refusal(401, "no such session");
  // The handler runs inside the `try` too, so a receipt that can't be parsed also gets the 400
  // answer. An empty body arrives as null.
  try {
    return (this->*handler)(call.body.empty() ? Json() : Json::Parse(call.body));
  } catch (const JsonError&) {
    return Refusal(400, "the request is no JSON");
  }
}

// Works on a copy of the login, so the platform and provider that one client sends don't stay in
// `_login`.
Json AccountService::AnswerLogin(Json login, const Json& body) {
  Json& session = login.Member("social").Member("auth");
  if (body["platform"].isNumber()) session.Member("platform") = body["platform"];
  if (body["provider"].isNumber()) {
    session.Member("application").Member("provider").Member("id") = body["provider"];
    session.Member("user").Member("provider") = body["provider"];
  }
  // This must come before the next line, so that the answer contains the new token. A login
  // without a token gets the last one that was stored.
  if (body["push_token"].isText()) TakePushToken(body);
  session.Member("push_token") = _pushToken;
  return login;
}

// Links another login to the player's account. If that login has an account of its own, the answer is a
// conflict. The client then sends the request again, with the id of the account that the player wants to keep
// as `mainacc`.
Json AccountService::Merge(const Json& body) {
  if (body["request_auth"] != session()["request_auth"])
    return Json::Object{{"merge_result", "error"}, {"error", "no such session"}};
  const Json& login = body["auth_params"][0];
  const Json& other = _others[login["code"].AsText()];
  const std::string& ownId = session()["user"]["id"].AsText();
  // Nothing needs to change if the login has no account, has the player's own, or the player keeps
  // his own. With own id 1 and other id 2, a `mainacc` of 1 ends here, a missing one is a
  // conflict, and 2 gets the login of the other account.
  if (other.isNull() || other["user_id"] == Json(ownId) || body["mainacc"] == Json(ownId))
    return Json::Object{{"merge_result", "success"}};
  if (body["mainacc"].isNull())
    return Json::Object{{"merge_result", "conflict"},
                        {"userlist", Json::Object{{ownId, _own}, {other["user_id"].AsText(), other}}},
                        {"auth_params", body["auth_params"]}};
  // The other account's login is only in the answer; `_login` stays as it is.
  return Json::Object{{"merge_result", "auth"},
                      {"auth_response", AnswerLogin(LoginOf(other, _login), login)}};
}

Json AccountService::TakePushToken(const Json& body) {
  _pushToken = body["push_token"];
  return Json::Object();
}

// The fake servers' tokens never expire.
Json AccountService::RenewAccessToken(const Json& body) {
  return Json::Object{{"access_token", body["access_token"]}};
}

Json AccountService::FindProfiles(const Json& body) {
  const Json& user = session()["user"];
  // One hit in either list is enough, and a player found in both is still returned once.
  bool isAskedFor = std::ranges::count(body["uids"].items(), user["id"]) +
                        std::ranges::count(body["ext_ids"].items(), user["ext_id"]) >
                    0;
  return Json::Object{{"profiles", isAskedFor ? Json::Array{user} : Json::Array()}};
}

Json AccountService::StorePayload(const Json& body) {
  _payloads.Set(body["id"].AsText(), body["data"]);
  return Json::Object();
}

// Finds a value from StorePayload. The request contains its id, after a letter that says whether it is JSON.
Json AccountService::FindPayload(const Json& body) {
  std::string_view wanted = body["payload"].AsText();
  // The check for an empty text must come first, because substr(1) throws on an empty view.
  const Json* stored = wanted.empty() ? nullptr : _payloads.Find(wanted.substr(1));
  if (!stored) return Json::Object();
  // "D12" and "Y12" both find id "12" and parse its text; another first letter returns the value
  // as it was stored.
  return Json::Object{
      {"payload", wanted[0] == 'D' || wanted[0] == 'Y' ? Json::Parse(stored->AsText()) : *stored}};
}

Json AccountService::CreatePayment(const Json& body) {
  // Payments are never removed, so the size plus one is a free number: 1, then 2.
  size_t number = _payments.size() + 1;
  _payments.Set(std::to_string(number), body["data"]["product_id"]);
  Json::Object transaction{{"id", number},
                           {"currency", body["currency"]},
                           {"amount", body["amount"]},
                           {"transaction_currency", body["currency"]},
                           {"transaction_amount", body["amount"]}};
  return Json::Object{{"transaction", transaction},
                      {"pay_service", Json::Object{{"id", body["pay_service_id"]}}}};
}

// Accepts purchases without checking the store's receipt. A purchase of an offer that no longer exists is
// refused. It stays open in the store, so a later version that has the offer again can accept it.
Json AccountService::UpdatePayment(const Json& body) {
  // A text in `originalJson` means a purchase from a real store. It is JSON inside a JSON string,
  // so it is parsed separately. Other payments are looked up by the number from CreatePayment.
  if (const Json& receipt = body["purchase"]["originalJson"]; receipt.isText()) {
    Json order = Json::Parse(receipt.AsText());
    auto isFor = [&](const auto& product) { return IsSkuOfOffer(order["productId"].AsText(), product.key); };
    if (std::ranges::none_of(_catalogue["products"].members(), isFor))
      return Json::Object{{"result", 0}, {"msg", "no such offer"}};
    return Accept(order["orderId"].AsText(), order["productId"]);
  }
  const Json* product = _payments.Find(body["fake"].AsText());
  if (!product) return Json::Object{{"result", 0}, {"msg", "no such payment"}};
  // The payment stays in `_payments`, so a repeated request gives the same order id, by which
  // `onPaid` can recognise it.
  Json accepted = Accept(Format("{0}-{1}", _run, body["fake"].AsText()), *product);
  accepted.Member("fake") = true;
  // Replaces the long order id from Accept with the number that the client sent.
  accepted.Member("transactionId") = body["fake"];
  return accepted;
}

// `onPaid` runs before the answer exists, so the client never hears of success for a payment that
// it refused. Without a callback, the payment is accepted.
Json AccountService::Accept(const std::string& order, const Json& sku) {
  if (onPaid && !onPaid(Json::Object{{"order", order}, {"sku", sku}}))
    return Json::Object{{"result", 0}, {"msg", "the payment can't be written down"}};
  return Json::Object{{"result", 1}, {"transactionId", order}, {"productId", sku}};
}

void AccountService::SetOffers(const Json& plans) {
  Json::Object products;
  Json::Array skus;
  for (const auto& [ident, plan] : plans.members()) {
    // Offers without a price in dollars aren't sold for real money, so they get neither a product
    // nor a SKU.
    if (plan["dollars"].isNull()) continue;
    Json::Object item{{"price", plan["dollars"]}, {"quantity", 1}};
    products.Set(ident, Json::Object{{"id", ident}, {"items", Json::Array{item}}});
    skus.push_back(SkuOfOffer(ident, plan));
  }
  _catalogue = Json::Object{{"products", products}};
  // The catalogue is already set here, so receipts can be checked even if the login lists no
  // payment services.
  if (!session()["payment_services"].isArray()) return;
  for (Json& service : _login.Member("social").Member("auth").Member("payment_services").itemsToChange())
    service.Member("sku_list") = skus;
}

}  // namespace demo
