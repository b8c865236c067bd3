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

FloatContainer Fixed(double value) { return {int32_t(value * Thousandths), Thousandths}; }
bool Happens(double chance) { return Chance().Unit() < chance; }
double Between(const Json& from, const Json& to) {
  return from.AsReal() + Chance().Unit() * (to.AsReal() - from.AsReal());
}

// A customer of a hero's class, with about the player's level, whose luck is all rolled in advance.
RKCustomerData NewCustomer(Turn& turn, CustomerType type) {
  const Json crowd = turn.Data("crowd"), kind = turn.Dictionary("customers")[NameOf(type)];
  RKCustomerData customer{.ident = turn.NewId(), .type = type, .group = CustomerGroup::visitor};

  int64_t level = int64_t(turn.levelOfPlayer()) + Chance().Range(0, 2);
  Idents classes;
  for (const auto& [name, written] : turn.Dictionary("classes").members()) classes.push_back(name);
  std::string class_ = GetRandomElement(classes);
  const Json& levels = turn.Dictionary("classes")[class_]["levels"];
  level = std::min(level, int64_t(levels.members().size()));
  customer.meta.customer = {int32_t(level), int32_t(levels[std::to_string(level)]["tier"].AsWhole()), class_};

  customer.speed = Fixed(Between(crowd["speedFrom"], crowd["speedTo"]));
  customer.stamina = int32_t(kind["behaviour_config"]["stamina"].AsWhole());
  customer.stamina_retry = {uint32_t(crowd["staminaCharges"].AsWhole()),
                            uint32_t(crowd["staminaOfCharge"].AsWhole())};
  customer.prepared.Set(CustomerActionType::roll_energy,
                        Happens(kind["small_talk_success_prob"].AsReal() / Thousandths));
  for (CustomerThrowsType talent : EnumValues<CustomerThrowsType>())
    customer.prepared_throws.Set(talent, Chance().Range(1, 101));
  return customer;
}

// A buyer, who wants what his class wears, unless a good is named.
RKCustomerData NewBuyer(Turn& turn, const std::string& good = {}) {
  RKCustomerData buyer = NewCustomer(turn, CustomerType::buyer);
  RKCustomerData::BuyerTarget target;
  if (good.empty()) {
    for (const Json& slot : turn.Dictionary("classes")[buyer.meta.customer.class_]["gear"].items())
      target.item.filters.push_back(FromJson<Filters>(slot["filter"]));
  } else {
    target.item.filters.push_back({{"ident", {good}}});
    buyer.meta.customer.max_tier = int32_t(turn.Dictionary("inv_items")[good]["tier"].AsWhole());
  }
  buyer.target = target;
  if (int32_t factor = SiegePriceFactor(turn, "buyer"))
    buyer.amount_modifiers.Set(CustomerModSource::extra_town_defence, {factor, Thousandths});
  return buyer;
}

void SetItem(RKCustomerData& customer, RKCraftProduct product) {
  customer.item = RKCustomerItem{product.ident, NameOf(product.rarity), product.count};
  customer.target = RKCustomerData::SellerTarget{std::move(product)};
}

std::string AnyGoodUpTo(Turn& turn, int32_t tier) {
  Idents goods;
  for (const auto& [ident, good] : turn.Dictionary("inv_items").members())
    if (good["tier"].AsWhole() <= tier && good["restrict_to_event"].isNull()) goods.push_back(ident);
  return GetRandomElement(goods);
}

RKCustomerData NewSeller(Turn& turn) {
  const Json crowd = turn.Data("crowd");
  RKCustomerData seller = NewCustomer(turn, CustomerType::seller);
  SetItem(seller, {AnyGoodUpTo(turn, seller.meta.customer.max_tier),
                   Happens(crowd["sellerUncommonChance"].AsReal()) ? Rarity::uncommon : Rarity::common,
                   Chance().Range(0, int32_t(crowd["sellerCountAtMost"].AsWhole())) + 1});
  return seller;
}

// A gambler, who asks for something in stock, if there is anything.
RKCustomerData NewGambler(Turn& turn) {
  const Json crowd = turn.Data("crowd"), stock = turn.Kept("xclient.sync.inventory_items");
  RKCustomerData gambler = NewCustomer(turn, CustomerType::gambler);
  gambler.group = CustomerGroup::special;
  Idents goods;
  for (const Json& stack : stock["data"].items())
    if (stack["rarity"].AsText() == "common" && stack["count"].AsWhole() > 0)
      goods.push_back(stack["ident"].AsText());
  SetItem(gambler, {goods.empty() ? AnyGoodUpTo(turn, 1) : GetRandomElement(goods), Rarity::common, 1});
  gambler.amount_modifiers.Set(CustomerModSource::gambler, Fixed(crowd["gamblerPrice"].AsReal()));
  gambler.prepared.Set(CustomerActionType::gambling, Happens(crowd["gamblerWinChance"].AsReal()));
  return gambler;
}

void Send(Turn& turn, RKCustomerData customer) {
  if (customer.type == CustomerType::gambler) {
    // The first gambler introduces himself.
    bool isFirst = !std::exchange(turn.Notes("customers").Member("gamblerCame"), true).AsBool();
    SetMarker(turn, "customers", "first_gambler_appear", isFirst);
  }
  turn.Say("xclient.customers.spawn", ToJsonValue(RKSpawnCustomerCommand{.data = std::move(customer)}));
}

bool HasArcade(Turn& turn) {
  const Json maps = turn.Kept("xclient.sync.maps");
  return std::ranges::any_of(maps["map_items"].members(), [&](const auto& piece) {
    return piece.value["placement"]["map_id"].AsText() == "default" &&
           turn.Dictionary("map_items")[piece.value["name"].AsText()]["custom_interaction"].AsText() ==
               "arcade";
  });
}

void TrySpawn(Turn& turn) {
  const Json crowd = turn.Data("crowd"), present = turn.Kept("xclient.sync.customers")["data"];
  double next = turn.now() + Between(crowd["pauseFrom"], crowd["pauseTo"]);
  turn.Say("xclient.customers.plan_spawn", Json::Object{{"data", Json::Object{{"time_next_check", next}}}});

  if (!turn.Data("customersCome").AsBool() || IsInTutorial(turn) ||
      std::ssize(present.members()) >= turn.Kept("town.standing")["customers_limit"].AsWhole())
    return;

  auto isAbout = [&](const char* type) {
    return std::ranges::any_of(present.members(),
                               [&](const auto& customer) { return customer.value["type"].AsText() == type; });
  };
  if (!isAbout("gambler") && Happens(crowd["gamblerChance"].AsReal()) && HasArcade(turn))
    Send(turn, NewGambler(turn));
  else if (!isAbout("seller") && turn.levelOfPlayer() >= crowd["sellersFromLevel"].AsWhole() &&
           Happens(crowd["sellerChance"].AsReal()))
    Send(turn, NewSeller(turn));
  else
    Send(turn, NewBuyer(turn));
}

// Sends the kind of customer that the developer menu asks for, perhaps with a certain good.
void SpawnForDeveloper(Turn& turn) {
  auto wish = FromJson<RK_DEV_CustomerSpawnCommand>(turn.args());
  const std::string good = wish.ident.value_or("");
  CustomerType type = ParseEnum<CustomerType>(wish.type).value_or(CustomerType::buyer);
  if (!good.empty() && turn.Dictionary("inv_items")[good].isNull())
    return turn.Refuse("there is no such good");
  if (type != CustomerType::seller && type != CustomerType::gambler) return Send(turn, NewBuyer(turn, good));

  RKCustomerData customer = type == CustomerType::seller ? NewSeller(turn) : NewGambler(turn);
  if (!good.empty())
    SetItem(customer, {good, ParseEnum<Rarity>(wish.rarity.value_or("")).value_or(Rarity::common), 1});
  Send(turn, std::move(customer));
}

}  // namespace

void ListCustomerRules(Rules& rules) {
  rules.On("xserver.try_spawn_customer", TrySpawn);
  rules.On("xserver.dev_spawn_customer", SpawnForDeveloper);
}

}  // namespace demo
