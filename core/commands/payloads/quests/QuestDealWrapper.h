#pragma once

#include <optional>
#include <string>

#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "game/data/PriceContainer.h"
#include "libs/base/Delegate.h"

namespace data {
class IInventoryLibrary;
}
namespace localisation {
class ILocalization;
}

namespace payloads {

class IOwnedGoods;

// The deal of a quest's customer as the counter shows it. Either he buys items, and the quest's reward is
// what he pays; or he sells the reward for soft currency. Any other deal raises an error when this is made.
//
//   auto deal = IoCUtility::InstantiateWithDependencies<QuestDealWrapper>(ioc, target);
class QuestDealWrapper {
 public:
  static constexpr const char* RESOURCE_SUB_TYPE = "resources";

  QuestDealWrapper(const IInventoryLibrary& items, const localisation::ILocalization& localization,
                   const IOwnedGoods& owned, RKCustomerData::QuestDealTarget target);

  // The thing that changes hands, for whoever draws its icon and frame.
  struct Goods {
    RewardType type = RewardType::inv_item;  // or resource, reagent, champion_rank_exp, inv_misc
    std::string ident;
    Rarity rarity = Rarity::common;  // only items have another
    std::string title, subtype;      // of items and resources
    int32_t tier = 0;                // of items
  };
  // The goods of the deal. Of several that the customer would take, these are the first that the player has
  // enough of now.
  const Goods& goods() const;

  const QuestObjective& objective() const { return _target.objective; }
  int32_t energyCount() const { return _target.energy; }
  bool isBuyer() const { return _target.IsBuyer(); }

  // The price that the player pays, and a function that gives it back after he has paid.
  PriceContainer Price() const;
  Delegate<> refund;
  // How much is paid, and for how many.
  int32_t displayPrice() const { return isBuyer() ? _target.reward.count : objective().goal; }
  int32_t displayCount() const { return isBuyer() ? objective().goal : _target.reward.count; }

  const std::string& localizedTitleString() const { return goods().title; }
  const std::string& subtype() const { return goods().subtype; }
  int32_t itemTier() const { return goods().tier; }
  // The champion whose rank experience is the reward; else empty.
  std::string champ() const;
  // Whether the deal needs room in the inventory.
  bool CheckInventoryLimit() const { return !isBuyer() && goods().type == RewardType::inv_item; }

  // How much of the goods the player has. What can't be counted is logged, and gives false and 0.
  bool CanShowInventoryCount() const;
  int32_t GetInventoryCountToShow();
  // The rarity of the item; none before GetInventoryCountToShow was called.
  std::optional<Rarity> rarityItem() const { return _rarityItem; }

 private:
  void PrepareSellDeal(const IInventoryLibrary& items);
  void PrepareBuyDeal();

  const IOwnedGoods& _owned;
  RKCustomerData::QuestDealTarget _target;
  std::vector<Goods> _choices;  // one at least
  PriceContainer _price;
  std::optional<Rarity> _rarityItem;
};

}  // namespace payloads
