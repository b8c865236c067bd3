#include "demo/rules/Offers.h"

#include "core/commands/payloads/quests/BattlePassPayloads.h"
#include "core/commands/payloads/store/OfferPayloads.h"
#include "demo/rules/Messages.h"
#include "demo/rules/Rewards.h"
#include "demo/rules/Shop.h"
#include "libs/base/Text.h"

// The fake servers make the offers, and give each payment's rewards exactly once: they save accepted payments
// at once, and at each start give the rewards that the client hasn't reported yet.
namespace demo {
namespace {

using namespace payloads;
constexpr const char* Offers = "xclient.sync.offers";
constexpr double PauseOfSpecialOffers = 86400;  // seconds until a special offer comes again

const Json::Object& Plans(RuleContext& context) { return context.Data("offers").members(); }
// The notes are {"spawned": {ident: time}, "bought": {ident: true}, "forced": {ident: true}, "granted":
// number of payments whose rewards were given}.
Json& Notes(RuleContext& context) { return context.Notes("offers"); }

// ---- the offers' looks

// The slot that shows this reward in the window of an offer with a title.
Json SlotFor(const Json& reward, size_t index) {
  const std::string &type = reward["type"].AsText(), &item = reward["item"].AsText();
  bool isResource = type == "resource", isGood = type == "inv_item" || type == "unlock_blueprint";
  std::string words = isResource           ? "resource/" + item
                      : type == "inv_misc" ? "misc/" + item
                                           : "offer/thing/" + item;
  int64_t count = reward["count"].AsWhole();
  return Json::Object{
      {"reward_type", type},
      {"reward_item", item},
      {"reward_rarity", reward["args"]["rarity"]},
      {"reward_indexes", Json::Array{index}},
      {"count", count > 1 ? Format("{0}{1:N0}", isResource ? "" : "x", count) : ""},
      {"glow", index == 0 ? "glow" : ""},
      {"show_tier", isGood ? 1 : 0},
      {"tooltip_title", words + (isResource ? "/name" : "/title")},
      {"tooltip_desc", words + "/description"},
      {"tooltip_icon", (isResource ? "Content/MainResources/" : "Content/Consumables/") + item}};
}

Json OfferOf(RuleContext& context, const std::string& ident) {
  const Json& plan = Plans(context).At(ident);
  Json offer = plan["offer"];
  offer.Member("contents") = PayByLevel(context, offer["contents"]);
  if (offer["type"].AsText() == "inner") offer.Member("price") = PayByLevel(context, offer["price"]);
  offer.Member("ident") = offer.Member("product") = ident;
  offer.Member("product_id") = SkuOfOffer(ident, plan);
  offer.Member("spawned_at") = Notes(context)["spawned"][ident].AsReal();
  if (plan["firstIsDoubled"].AsBool() && !Notes(context)["bought"][ident].AsBool()) {
    offer.Member("promotion") = Json::Object{{"multiplier", 2}, {"old_reward", offer["contents"]}};
    for (Json& reward : offer.Member("contents").itemsToChange())
      reward.Member("count") = 2 * reward["count"].AsWhole();
  }
  Json slots, contentMap;
  for (const Json& reward : offer["contents"].items()) {
    slots.Append(SlotFor(reward, slots.items().size()));
    contentMap.Append(Json::Object{{"compensation", reward["client"]["compensation"].AsWhole()}});
  }
  if (Json& client = offer.Member("client"); client["layout"]["meta"]["title"].isText()) {
    client.Member("layout").Member("meta").Member("rewards_slots") = slots;
    client.Member("content_map") = contentMap;
  }
  return offer;
}

// ---- choosing and sending offers

// Returns the double offer that this offer is a half of, or else `ident`. Both halves begin and end with the
// double offer.
std::string OwnerOf(RuleContext& context, const std::string& ident) {
  for (const auto& [other, plan] : Plans(context))
    if (std::ranges::count(plan["offer"]["childs"].items(), Json(ident)) > 0) return other;
  return ident;
}

// Whether the player should have this offer now. If a special offer is due, this call begins its lifetime.
bool IsOnOffer(RuleContext& context, const std::string& wanted) {
  const std::string ident = OwnerOf(context, wanted);
  const Json& plan = Plans(context).At(ident);
  const bool isForced = Notes(context)["forced"][ident].AsBool();  // by a developer
  if (!isForced && context.levelOfPlayer() < plan["fromLevel"].AsWhole()) return false;
  if (plan["needsPass"].AsBool() && !context.Notes("battlePass")["isGiven"].AsBool()) return false;
  double lifetime = plan["offer"]["lifetime"].AsReal();
  if (lifetime <= 0) return true;
  if (!isForced && !context.Data("specialOffersCome").AsBool()) return false;
  if (Notes(context)["bought"][ident].AsBool()) return false;
  Json& spawned = Notes(context).Member("spawned").Member(ident);
  if (spawned.isNull() || context.now() > spawned.AsReal() + lifetime + PauseOfSpecialOffers)
    spawned = context.now();
  return context.now() < spawned.AsReal() + lifetime;
}

void Activate(RuleContext& context, const std::string& ident) {
  Json offer = OfferOf(context, ident);
  context.Change(Offers).Member("data").Member(ident) = offer;
  context.Say("xclient.offers.activate", Json::Object{{"data", offer}});
}

// Whether the offer's rewards or price have changed, because the player has reached a new level or learnt
// blueprints.
bool IsOutdated(RuleContext& context, const Json& had, const std::string& ident) {
  const Json now = OfferOf(context, ident);
  return had["contents"] != now["contents"] || had["price"] != now["price"];
}

// Tells the client which offers are new or changed, and which have ended. The data lists a double offer after
// its two halves. So the client gets it after them, and loses it before them.
void UpdateOffers(RuleContext& context) {
  const Json had = context.Kept(Offers)["data"];
  if (had.isNull()) return;
  std::vector<std::string> gone;
  for (const auto& [ident, plan] : Plans(context)) {
    bool isOn = IsOnOffer(context, ident);
    if (isOn && (had[ident].isNull() || IsOutdated(context, had[ident], ident))) Activate(context, ident);
    if (!isOn && !had[ident].isNull()) gone.insert(gone.begin(), ident);
  }
  for (const std::string& ident : gone) {
    context.Change(Offers).Member("data").membersToChange().Remove(ident);
    Say(context, RKDespawnOfferCommand{.ident = ident});
  }
}

void Start(RuleContext& context) {
  if (context.Kept(Offers).isNull()) return;
  Json::Object all;
  for (const auto& [ident, plan] : Plans(context))
    if (IsOnOffer(context, ident)) all.Set(ident, OfferOf(context, ident));
  context.Change(Offers) = Json::Object{{"data", all}};
  int64_t arrived = context.Kept("xclient.sync.stat_global_parameters")["payment_count"].AsWhole();
  Notes(context).Member("granted") =
      std::min<int64_t>(arrived, std::ssize(context.Notes("payments").items()));
}

// ---- buying

void Request(RuleContext& context) {
  const std::string ident = context.args()["option"].AsText(context.args()["ident"].AsText());
  const Json offer = context.Kept(Offers)["data"][ident];
  if (offer.isNull()) return context.Refuse("no such offer");
  if (offer["type"].AsText() != "inner") return;
  context.Say("xclient.transaction_commit");
  Say(context, RKBuyConfirmOfferCommand{.ident = ident});
  GiveFurniture(context, offer["contents"]);
}

// Returns the rewards that the client shows for the offer, or, if the offer has ended, those that it would
// have now. A day of the battle pass is the one that the player has chosen.
Json RewardsOf(RuleContext& context, const std::string& ident) {
  const Json seen = context.Kept(Offers)["data"][ident];
  Json rewards = (seen.isNull() ? OfferOf(context, ident) : seen)["contents"];
  for (Json& reward : rewards.itemsToChange())
    if (reward["type"].AsText() == "battle_pass_day") reward.Member("item") = context.Notes("passDay");
  return rewards;
}

// Sets the id of the current battle pass in its rewards. That is the pass that was sent last: the client's
// last report may still contain the one before.
Json ForPassOfNow(RuleContext& context, Json rewards) {
  const Json passes = context.Kept("xclient.sync.battle_pass")["data"];
  std::string pass = passes.members().empty() ? "" : passes.members().back().key;
  pass = context.Notes("battlePass")["sent"]["pass"].AsText(pass);
  for (Json& reward : rewards.itemsToChange()) {
    if (reward["type"].AsText() == "battle_pass_premium") reward.Member("item") = pass;
    if (reward["type"].AsText() == "battle_pass_day") reward.Member("args").Member("battle_pass_id") = pass;
  }
  return rewards;
}

// Saves a payment if it is new. The store sends a receipt again and again until it is told that the purchase
// is complete.
void WriteDown(RuleContext& context) {
  Json payments = context.Notes("payments");
  for (const Json& known : payments.items())
    if (known["order"] == context.args()["order"]) return;
  for (const auto& [ident, plan] : Plans(context))
    if (IsSkuOfOffer(context.args()["sku"].AsText(), ident))
      payments.Append(Json::Object{
          {"order", context.args()["order"]}, {"offer", ident}, {"rewards", RewardsOf(context, ident)}});
  context.NoteAtOnce("payments", payments);
}

void Grant(RuleContext& context) {
  Json payments = context.Notes("payments");
  for (size_t next = size_t(Notes(context)["granted"].AsWhole()); next < payments.items().size(); ++next) {
    const std::string ident = payments[next]["offer"].AsText();
    // If the shop wasn't saved after the rewards were given, they are given again. The confirmation isn't
    // repeated, because the client would count the payment twice.
    if (!payments[next]["isConfirmed"].AsBool()) {
      Say(context, RKBuyConfirmOfferCommand{.ident = ident});
      payments.itemsToChange()[next].Member("isConfirmed") = true;
      context.NoteAtOnce("payments", payments);
    }
    context.Say("xclient.payment.applied",
                Json::Object{{"data", ForPassOfNow(context, payments[next]["rewards"])}});
    GiveFurniture(context, payments[next]["rewards"]);
    Notes(context).Member("granted") = next + 1;
    Notes(context).Member("bought").Member(OwnerOf(context, ident)) = true;
    if (Plans(context).Contains(ident) && IsOnOffer(context, ident)) Activate(context, ident);
  }
}

void GrantAndUpdate(RuleContext& context) {
  Grant(context);
  UpdateOffers(context);
}

// Saves a purchase for which there is no receipt.
void BuyForDeveloper(RuleContext& context) {
  const std::string ident = context.args()["ident"].AsText();
  if (!Plans(context).Contains(ident)) return context.Refuse("no such offer");
  Json payments = context.Notes("payments");
  payments.Append(
      Json::Object{{"order", context.NewId()}, {"offer", ident}, {"rewards", RewardsOf(context, ident)}});
  context.NoteAtOnce("payments", payments);
}

// Begins a special offer anew, whatever the player's level is.
void SpawnForDeveloper(RuleContext& context, const std::string& wanted) {
  const std::string ident = OwnerOf(context, wanted);
  if (!Plans(context).Contains(ident)) return context.Refuse("no such offer");
  for (const char* note : {"spawned", "bought"}) Notes(context).Member(note).Member(ident) = Json();
  Notes(context).Member("forced").Member(ident) = true;
  UpdateOffers(context);
}

// Begins the special offer at the position `action_id`. The request's group of campaigns is ignored.
void EmulateCampaign(RuleContext& context) {
  int64_t left = context.args()["action_id"].AsWhole();
  for (const auto& [ident, plan] : Plans(context))
    if (plan["offer"]["lifetime"].AsReal() > 0 && left-- == 0) return SpawnForDeveloper(context, ident);
}

}  // namespace

void RegisterOfferRules(Rules& rules) {
  rules.OnStart(Start);
  rules.On("xserver.request_offer", Request);
  // The day that the player is about to buy is saved at once: the receipt may come only after a restart.
  rules.On(RKBattlePassRequestDailyOffer::COMMAND_NAME,
           [](RuleContext& context) { context.NoteAtOnce("passDay", context.args()["day"]); });
  rules.On(PaidCommand, WriteDown);
  rules.On("xserver.check_payments", GrantAndUpdate);
  // The client doesn't send "xserver.check_payments" if the store completes a purchase later.
  rules.OnReport(GrantAndUpdate);
  rules.On("xserver.send_pulse", GrantAndUpdate);
  rules.On("xserver.dev_buy_offer", BuyForDeveloper);
  rules.On("xserver.dev_spawn_offer",
           [](RuleContext& context) { SpawnForDeveloper(context, context.args()["ident"].AsText()); });
  rules.On("xserver.dev_grifter_emulate", EmulateCampaign);
  rules.On("xserver.dev_get_offer_list", [](RuleContext& context) {
    RKOffersIds all;
    for (const auto& [ident, plan] : Plans(context)) all.data.push_back(ident);
    Say(context, all);
  });
  rules.On("xserver.update_local_currency", [](RuleContext&) {});
  rules.On("xserver.check_subscription", [](RuleContext&) {});  // the client reports the result
}

}  // namespace demo
