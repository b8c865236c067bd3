/*
 * Turns a quest customer's deal into goods, a price and counts for display. The constructor picks
 * one of two set-up methods by the objective's type, each of which fills _choices and _price, and
 * then adds titles, subtypes and tiers; a deal that it refuses throws, so no object exists. Later
 * calls leave _choices alone, but goods() looks at the player's stock again for a buyer, so its
 * answer, and what is built on it such as Price(), can change between calls.
 */
#include "core/commands/payloads/quests/QuestDealWrapper.h"

#include <algorithm>
#include <limits>

#include "core/commands/payloads/quests/IOwnedGoods.h"
#include "core/localisation/ILocalization.h"
#include "core/utils/StringExtensions.h"
#include "game/data/FilterValues.h"
#include "game/data/items/IInventoryLibrary.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace payloads {
namespace {

[[noreturn]] void RefuseCategory(const QuestObjective& objective) {
  throw NotSupportedError(Format("We can't implemented this quest category {0} and resource {1}",
                                 objective.category, objective.item));
}

Rarity RarityOrCommon(const std::string* name) {
  return name ? tryParseEnum(*name, Rarity::common) : Rarity::common;
}

}  // namespace

QuestDealWrapper::QuestDealWrapper(const IInventoryLibrary& items,
                                   const localisation::ILocalization& localization, const IOwnedGoods& owned,
                                   RKCustomerData::QuestDealTarget target)
    : _owned(owned), _target(std::move(target)) {
  if (objective().type == QuestObjective::Type::customer_sell_item)
    PrepareSellDeal(items);
  else if (objective().type == QuestObjective::Type::customer_buy_item)
    PrepareBuyDeal();
  else
    throw OutOfRangeError("type");

  // Has to run after the set-up, which fills _choices. Reagents, rank experience and inv_misc keep
  // an empty title and subtype. Titles are looked up here once and then kept.
  for (Goods& goods : _choices) {
    if (goods.type == RewardType::resource) {
      goods.subtype = RESOURCE_SUB_TYPE;
      goods.title = localization.LocalizedOrKey(Format("resource/{0}/name", goods.ident));
    } else if (goods.type == RewardType::inv_item) {
      const InventoryItemTemplate* item = items.TryGetValue(goods.ident);
      if (!item) throw KeyNotFoundError(Format("A quest's deal is about the unknown item {0}", goods.ident));
      goods.subtype = item->subtype;
      goods.title = localization.LocalizedOrKey(item->client.title);
      goods.tier = item->tier;
    }
  }
}

const QuestDealWrapper::Goods& QuestDealWrapper::goods() const {
  // With a goal of 3, owning 1 of the first choice and 4 of the second gives the second; owning 1
  // and 2 falls back to the first.
  for (const Goods& goods : _choices)
    if (isBuyer() && _owned.CountItems(goods.ident, goods.rarity) >= objective().goal) return goods;
  return _choices.front();
}

PriceContainer QuestDealWrapper::Price() const {
  PriceContainer price = _price;
  // Narrows the copy to one ident, so _price keeps the full list. This needs filters, which
  // PrepareSellDeal sets and PrepareBuyDeal doesn't.
  if (isBuyer()) price.filters->Set("ident", {goods().ident});
  return price;
}

void QuestDealWrapper::PrepareSellDeal(const IInventoryLibrary& items) {
  if (objective().category != "inv_item") RefuseCategory(objective());
  if (!FindFirstOf(objective().filters, "ident")) throw InvalidOperationError("ident not can be null");
  _price = {.type = RewardType::inv_item, .filters = objective().filters, .count = objective().goal};
  const Rarity rarity = RarityOrCommon(FindFirstOf(objective().filters, "rarity"));
  // The first ident is kept even if the library doesn't know it, so _choices can't stay empty; the
  // constructor then throws for it. Later unknown idents are skipped.
  for (const std::string& ident : *objective().filters.Find("ident"))
    if (_choices.empty() || items.TryGetValue(ident))
      _choices.push_back({RewardType::inv_item, ident, rarity});
}

// Goal and reward swap roles here: a goal of 500 with a reward count of 2 means that the player
// pays 500 soft currency for 2 goods.
void QuestDealWrapper::PrepareBuyDeal() {
  if (objective().item != "soft" && objective().category != "resource") RefuseCategory(objective());
  _price = {.item = "soft", .count = objective().goal};

  const Reward& reward = _target.reward;
  Goods& goods = _choices.emplace_back(reward.type, reward.item);
  switch (reward.type) {
    case RewardType::inv_item:
      goods.rarity = RarityOrCommon(reward.args.Find("rarity"));
      break;
    case RewardType::resource:
    case RewardType::reagent:
    case RewardType::champion_rank_exp:
    case RewardType::inv_misc:
      break;
    default:
      throw NotSupportedError(Format("Reward type {0} can't implemented", NameOf(reward.type)));
  }
}

std::string QuestDealWrapper::champ() const {
  return _target.reward.type == RewardType::champion_rank_exp ? _target.reward.item : "";
}

bool QuestDealWrapper::CanShowInventoryCount() const {
  // The first choice can stand for all, since the choices of a deal share one type; this also
  // avoids counting the stock.
  const RewardType type = _choices.front().type;
  if (type == RewardType::resource || type == RewardType::inv_item || type == RewardType::reagent)
    return true;
  CustomLog::Log(Format("can not show inventory count for {0}", NameOf(type)));
  return false;
}

int32_t QuestDealWrapper::GetInventoryCountToShow() {
  int64_t count = 0;
  const Goods& wanted = goods();
  switch (wanted.type) {
    case RewardType::resource:
      count = _owned.CountResource(tryParseEnum<ResourceType>(wanted.ident));
      break;
    case RewardType::reagent:
      count = _owned.CountReagent(wanted.ident);
      break;
    case RewardType::inv_item:
      _rarityItem = wanted.rarity;
      count = _owned.CountItems(wanted.ident, wanted.rarity);
      break;
    default:
      CustomLog::Log(Format("can not show invntory count for {0}", NameOf(wanted.type)));
  }
  // Caps the count before the cast, as int32_t can't hold every int64_t: 3,000,000,000 becomes
  // 2,147,483,647.
  return int32_t(std::min<int64_t>(count, std::numeric_limits<int32_t>::max()));
}

}  // namespace payloads
