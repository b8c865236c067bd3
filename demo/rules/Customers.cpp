/*
 * Decides who visits the shop next and sends him to the client with his wishes and the outcomes of
 * his chances already drawn. NewCustomer makes the common part, then NewBuyer, NewSeller or
 * NewGambler adds what he wants or offers, and Send passes him on. TrySpawn picks the kind by
 * chance when the client asks, and SpawnForDeveloper by request. Both share the note that a
 * gambler has already come.
 */
#include <algorithm>

#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "demo/rules/Markers.h"
#include "demo/rules/Quests.h"
#include "demo/rules/Rules.h"
#include "demo/rules/Sieges.h"
#include "game/data/PriceContainer.h"
#include "libs/utils/Collections.h"

namespace demo {
namespace {

using namespace payloads;
using Idents = std::vector<std::string>;

constexpr int32_t Thousandths = 1000;

// The cast drops what is finer than a thousandth: 1.25 becomes 1250 / 1000, and 1.2345 becomes
// 1234 / 1000.
FloatContainer Fixed(double value) { return {int32_t(value * Thousandths), Thousandths}; }
// `chance` is a fraction of 1, so a value written in thousandths must be divided first, as
// NewCustomer does.
bool Happens(double chance) { return Chance().Unit() < chance; }
double Between(const Json& from, const Json& to) {
  return from.AsReal() + Chance().Unit() * (to.AsReal() - from.AsReal());
}

// Makes a customer with a random hero class near the player's level, and draws the random numbers for his
// talks with the player.
RKCustomerData NewCustomer(RuleContext& context, CustomerType type) {
  const Json crowd = context.Data("crowd"), kind = context.Dictionary("customers")[NameOf(type)];
  RKCustomerData customer{.ident = context.NewId(), .type = type, .group = CustomerGroup::visitor};

  int64_t level = int64_t(context.levelOfPlayer()) + Chance().Range(0, 2);
  Idents classes;
  for (const auto& [name, written] : context.Dictionary("classes").members()) classes.push_back(name);
  std::string class_ = GetRandomElement(classes);
  const Json& levels = context.Dictionary("classes")[class_]["levels"];
  // The number of levels is taken as the highest one. With 40 levels, a drawn 41 becomes 40;
  // otherwise the lookup of the tier below would find no entry.
  level = std::min(level, int64_t(levels.members().size()));
  customer.meta.customer = {int32_t(level), int32_t(levels[std::to_string(level)]["tier"].AsWhole()), class_};

  customer.speed = Fixed(Between(crowd["speedFrom"], crowd["speedTo"]));
  customer.stamina = int32_t(kind["behaviour_config"]["stamina"].AsWhole());
  customer.stamina_retry = {uint32_t(crowd["staminaCharges"].AsWhole()),
                            uint32_t(crowd["staminaOfCharge"].AsWhole())};
  // The result is drawn before the talk and travels with the customer. The dictionary writes the
  // chance in thousandths: 250 means 0.25.
  customer.prepared.Set(CustomerActionType::roll_energy,
                        Happens(kind["small_talk_success_prob"].AsReal() / Thousandths));
  for (CustomerThrowsType talent : EnumValues<CustomerThrowsType>())
    customer.prepared_throws.Set(talent, Chance().Range(1, 101));
  return customer;
}

// Makes a buyer. He wants `good`, or something that his class can wear if `good` is empty.
RKCustomerData NewBuyer(RuleContext& context, const std::string& good = {}) {
  RKCustomerData buyer = NewCustomer(context, CustomerType::buyer);
  RKCustomerData::BuyerTarget target;
  // Each gear slot of his class adds one filter, while a given good needs just one, on its ident.
  if (good.empty()) {
    for (const Json& slot : context.Dictionary("classes")[buyer.meta.customer.class_]["gear"].items())
      target.item.filters.push_back(FromJson<Filters>(slot["filter"]));
  } else {
    target.item.filters.push_back({{"ident", {good}}});
    // The tier of his random level could be below that of the good, so the good's own tier
    // replaces it.
    buyer.meta.customer.max_tier = int32_t(context.Dictionary("inv_items")[good]["tier"].AsWhole());
  }
  buyer.target = target;
  // With a factor of 0 he gets no modifier. Otherwise it counts thousandths: 1200 stands for 1.2.
  if (int32_t factor = SiegePriceFactor(context, "buyer"))
    buyer.amount_modifiers.Set(CustomerModSource::extra_town_defence, {factor, Thousandths});
  return buyer;
}

// Item and target describe the same product, so they are set together. A second call replaces
// both, which SpawnForDeveloper relies on.
void SetItem(RKCustomerData& customer, RKCraftProduct product) {
  // Copies from the product first, because the next step moves it away.
  customer.item = RKCustomerItem{product.ident, NameOf(product.rarity), product.count};
  customer.target = RKCustomerData::SellerTarget{std::move(product)};
}

// Goods restricted to an event are left out, whatever their tier.
std::string AnyGoodUpTo(RuleContext& context, int32_t tier) {
  Idents goods;
  for (const auto& [ident, good] : context.Dictionary("inv_items").members())
    if (good["tier"].AsWhole() <= tier && good["restrict_to_event"].isNull()) goods.push_back(ident);
  return GetRandomElement(goods);
}

RKCustomerData NewSeller(RuleContext& context) {
  const Json crowd = context.Data("crowd");
  RKCustomerData seller = NewCustomer(context, CustomerType::seller);
  // His own tier limits the good, so NewCustomer has to run first. The + 1 keeps the count from
  // being 0.
  SetItem(seller, {AnyGoodUpTo(context, seller.meta.customer.max_tier),
                   Happens(crowd["sellerUncommonChance"].AsReal()) ? Rarity::uncommon : Rarity::common,
                   Chance().Range(0, int32_t(crowd["sellerCountAtMost"].AsWhole())) + 1});
  return seller;
}

// Makes a gambler. He asks for a good of common rarity in stock, if there is one.
RKCustomerData NewGambler(RuleContext& context) {
  const Json crowd = context.Data("crowd"), stock = context.Kept("xclient.sync.inventory_items");
  RKCustomerData gambler = NewCustomer(context, CustomerType::gambler);
  gambler.group = CustomerGroup::special;
  Idents goods;
  // A stack adds its good once, however many pieces it holds. Empty stacks are skipped.
  for (const Json& stack : stock["data"].items())
    if (stack["rarity"].AsText() == "common" && stack["count"].AsWhole() > 0)
      goods.push_back(stack["ident"].AsText());
  // Without a common good in stock, he asks for one of tier 1 at most, which also avoids a choice
  // from an empty list.
  SetItem(gambler, {goods.empty() ? AnyGoodUpTo(context, 1) : GetRandomElement(goods), Rarity::common, 1});
  gambler.amount_modifiers.Set(CustomerModSource::gambler, Fixed(crowd["gamblerPrice"].AsReal()));
  gambler.prepared.Set(CustomerActionType::gambling, Happens(crowd["gamblerWinChance"].AsReal()));
  return gambler;
}

void Send(RuleContext& context, RKCustomerData customer) {
  if (customer.type == CustomerType::gambler) {
    // The first gambler introduces himself.
    bool isFirst = !std::exchange(context.Notes("customers").Member("gamblerCame"), true).AsBool();
    // Later gamblers pass false, which takes the marker away again.
    SetMarker(context, "customers", "first_gambler_appear", isFirst);
  }
  context.Say("xclient.customers.spawn", ToJsonValue(RKSpawnCustomerCommand{.data = std::move(customer)}));
}

bool HasArcade(RuleContext& context) {
  const Json maps = context.Kept("xclient.sync.maps");
  // A piece counts only if it stands on the default map. It holds just a name, so the dictionary
  // tells whether it is an arcade.
  return std::ranges::any_of(maps["map_items"].members(), [&](const auto& piece) {
    return piece.value["placement"]["map_id"].AsText() == "default" &&
           context.Dictionary("map_items")[piece.value["name"].AsText()]["custom_interaction"].AsText() ==
               "arcade";
  });
}

void TrySpawn(RuleContext& context) {
  const Json crowd = context.Data("crowd"), present = context.Kept("xclient.sync.customers")["data"];
  double next = context.now() + Between(crowd["pauseFrom"], crowd["pauseTo"]);
  // Sent before the checks below, so that the client gets its next time even if nobody comes now.
  context.Say("xclient.customers.plan_spawn",
              Json::Object{{"data", Json::Object{{"time_next_check", next}}}});

  if (!context.Data("customersCome").AsBool() || IsInTutorial(context) ||
      std::ssize(present.members()) >= context.Kept("town.standing")["customers_limit"].AsWhole())
    return;

  auto isAbout = [&](const char* type) {
    return std::ranges::any_of(present.members(),
                               [&](const auto& customer) { return customer.value["type"].AsText() == type; });
  };
  // The draws follow one another. If both kinds are possible, with chances of 0.1 for a gambler
  // and 0.3 for a seller, a seller comes in 0.9 * 0.3 = 27% of cases and a buyer in 63%.
  if (!isAbout("gambler") && Happens(crowd["gamblerChance"].AsReal()) && HasArcade(context))
    Send(context, NewGambler(context));
  else if (!isAbout("seller") && context.levelOfPlayer() >= crowd["sellersFromLevel"].AsWhole() &&
           Happens(crowd["sellerChance"].AsReal()))
    Send(context, NewSeller(context));
  else
    Send(context, NewBuyer(context));
}

// Sends the seller, gambler or buyer that the developer menu asks for. It can also choose his item.
void SpawnForDeveloper(RuleContext& context) {
  // The customer limit, the tutorial and the chances of TrySpawn don't apply here.
  auto wish = FromJson<RK_DEV_CustomerSpawnCommand>(context.args());
  const std::string good = wish.ident.value_or("");
  CustomerType type = ParseEnum<CustomerType>(wish.type).value_or(CustomerType::buyer);
  if (!good.empty() && context.Dictionary("inv_items")[good].isNull())
    return context.Refuse("there is no such good");
  // An unknown type has become a buyer above, and the remaining types end as buyers too. The
  // wished rarity has no effect on them.
  if (type != CustomerType::seller && type != CustomerType::gambler)
    return Send(context, NewBuyer(context, good));

  RKCustomerData customer = type == CustomerType::seller ? NewSeller(context) : NewGambler(context);
  // Replaces the item drawn a moment ago by a single piece. A missing or unknown rarity counts as
  // common.
  if (!good.empty())
    SetItem(customer, {good, ParseEnum<Rarity>(wish.rarity.value_or("")).value_or(Rarity::common), 1});
  Send(context, std::move(customer));
}

}  // namespace

void RegisterCustomerRules(Rules& rules) {
  rules.On("xserver.try_spawn_customer", TrySpawn);
  rules.On("xserver.dev_spawn_customer", SpawnForDeveloper);
}

}  // namespace demo
