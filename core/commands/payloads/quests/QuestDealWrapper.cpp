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
    PrepareSellDeal();
  else if (objective().type == QuestObjective::Type::customer_buy_item)
    PrepareBuyDeal();
  else
    throw OutOfRangeError("type");

  if (_goods.type == RewardType::resource) {
    _subtype = RESOURCE_SUB_TYPE;
    _title = localization.LocalizedOrKey(Format("resource/{0}/name", _goods.ident));
  } else if (_goods.type == RewardType::inv_item) {
    const InventoryItemTemplate* item = items.TryGetValue(_goods.ident);
    if (!item) throw KeyNotFoundError(Format("A quest's deal is about the unknown item {0}", _goods.ident));
    _subtype = item->subtype;
    _title = localization.LocalizedOrKey(item->client.title);
    _tier = item->tier;
  }
}

void QuestDealWrapper::PrepareSellDeal() {
  if (objective().category != "inv_item") RefuseCategory(objective());
  const std::string* ident = FindFirstOf(objective().filters, "ident");
  if (!ident) throw InvalidOperationError("ident not can be null");
  _price = {.type = RewardType::inv_item, .filters = objective().filters, .count = objective().goal};
  _goods = {RewardType::inv_item, *ident, RarityOrCommon(FindFirstOf(objective().filters, "rarity"))};
}

void QuestDealWrapper::PrepareBuyDeal() {
  if (objective().item != "soft" && objective().category != "resource") RefuseCategory(objective());
  _price = {.item = "soft", .count = objective().goal};

  const Reward& reward = _target.reward;
  _goods = {reward.type, reward.item};
  switch (reward.type) {
    case RewardType::inv_item:
      _goods.rarity = RarityOrCommon(reward.args.Find("rarity"));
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
  if (_goods.type == RewardType::resource || _goods.type == RewardType::inv_item ||
      _goods.type == RewardType::reagent)
    return true;
  CustomLog::Log(Format("can not show inventory count for {0}", NameOf(_goods.type)));
  return false;
}

int32_t QuestDealWrapper::GetInventoryCountToShow() {
  int64_t count = 0;
  switch (_goods.type) {
    case RewardType::resource:
      count = _owned.CountResource(tryParseEnum<ResourceType>(_goods.ident));
      break;
    case RewardType::reagent:
      count = _owned.CountReagent(_goods.ident);
      break;
    case RewardType::inv_item:
      _rarityItem = _goods.rarity;
      count = _owned.CountItems(_goods.ident, _goods.rarity);
      break;
    default:
      CustomLog::Log(Format("can not show invntory count for {0}", NameOf(_goods.type)));
  }
  return int32_t(std::min<int64_t>(count, std::numeric_limits<int32_t>::max()));
}

}  // namespace payloads
