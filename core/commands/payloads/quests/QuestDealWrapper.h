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

// A deal with a quest's customer. Either the customer buys items and pays with the quest's reward, or he
// sells the reward for soft currency. For any other deal the constructor raises an error.
//
//   auto deal = IoCUtility::InstantiateWithDependencies<QuestDealWrapper>(ioc, target);
class QuestDealWrapper {
 public:
  static constexpr const char* RESOURCE_SUB_TYPE = "resources";

  QuestDealWrapper(const IInventoryLibrary& items, const localisation::ILocalization& localization,
                   const IOwnedGoods& owned, RKCustomerData::QuestDealTarget target);

  // What the customer buys or sells, with the details that the player sees.
  struct Goods {
    RewardType type = RewardType::inv_item;  // or resource, reagent, champion_rank_exp, inv_misc
    std::string ident;
    Rarity rarity = Rarity::common;  // common for everything but items
    std::string title, subtype;      // only for items and resources
    int32_t tier = 0;                // only for items
  };
  // The goods of the deal. If the customer accepts several kinds, this is the first one of which the player
  // has enough, or else the first one.
  const Goods& goods() const;

  const QuestObjective& objective() const { return _target.objective; }
  int32_t energyCount() const { return _target.energy; }
  bool isBuyer() const { return _target.IsBuyer(); }

  // What the player pays: soft currency, or the items that the customer wants.
  PriceContainer Price() const;
  // Gives the player the price back. Empty until he has paid.
  Delegate<> refund;
  // How much the buyer pays, whether that is the customer or the player.
  int32_t displayPrice() const { return isBuyer() ? _target.reward.count : objective().goal; }
  // The amount that is sold.
  int32_t displayCount() const { return isBuyer() ? objective().goal : _target.reward.count; }

  const std::string& localizedTitleString() const { return goods().title; }
  const std::string& subtype() const { return goods().subtype; }
  int32_t itemTier() const { return goods().tier; }
  // The champion who gets rank experience as the reward; empty for other rewards.
  std::string champ() const;
  // Whether the deal needs room in the inventory.
  bool CheckInventoryLimit() const { return !isBuyer() && goods().type == RewardType::inv_item; }

  // Whether the player's amount of the goods can be shown. If it can't, this is logged.
  bool CanShowInventoryCount() const;
  // Returns how much the player has of the goods.
  int32_t GetInventoryCountToShow();
  // The rarity of the item; none until GetInventoryCountToShow has been called.
  std::optional<Rarity> rarityItem() const { return _rarityItem; }

 private:
  void PrepareSellDeal(const IInventoryLibrary& items);
  void PrepareBuyDeal();

  const IOwnedGoods& _owned;
  RKCustomerData::QuestDealTarget _target;
  std::vector<Goods> _choices;  // never empty
  PriceContainer _price;
  std::optional<Rarity> _rarityItem;
};

}  // namespace payloads
