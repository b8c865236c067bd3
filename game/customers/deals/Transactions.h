#pragma once

#include "game/customers/deals/OfferTransaction.h"

namespace inventory {
class IStockService;
}

namespace customers {

class BuyerCustomerModel;
class GamblerCustomerModel;
class SellerCustomerModel;

// The player sells an item. He can raise or lower the price, chat, or suggest another item.
class BuyerTransaction final : public OfferTransaction {
 public:
  struct ChangeItemInformation {
    ItemPtr item;
    std::shared_ptr<shop::MapItemOnGrid> mapItem;  // the stand that holds the item, or null
    double priceCoefficient = 1;                   // above 1: the UI marks the stand as expensive
  };

  explicit BuyerTransaction(std::shared_ptr<BuyerCustomerModel> customer);

  // The item that ChangeItem would suggest to the buyer. If the item that was chosen before is no longer
  // available, chooses a new one.
  const std::optional<ChangeItemInformation>& currentDefaultItemToChange();
  // The item that was chosen last, even if it is no longer available.
  const std::optional<ChangeItemInformation>& defaultItemToChange() const { return _itemToChange; }
  void ClearCurrentItemToChange() { _itemToChange.reset(); }
  void SetDefaultItemToChange(ItemPtr item);
  // The items in the inventory that the buyer would accept instead. Without `ignoreEnergy`, only those for
  // which the player has enough energy.
  std::vector<ItemPtr> GetRelevantItemsToChange(bool ignoreEnergy = false) const;

 private:
  void ReducePriceInternal() override;
  void IncreasePriceInternal() override;
  bool CanChangeItem() override { return currentDefaultItemToChange().has_value(); }
  void ChangeItemInternal() override;
  Energy GetChangeItemEnergyPrice(bool enhanced) override;
  std::optional<UnavailabilityReason> CanCommit() override { return CanSell(); }
  void CommitInternal() override { Sell(_isVip); }

  std::optional<ChangeItemInformation> ChooseDefaultItemForChange() const;
  ChangeItemInformation OfferOf(ItemPtr item) const;

  const BuyerCustomerModel& _buyer;
  std::optional<ChangeItemInformation> _itemToChange;
  LazyInjection<inventory::IStockService> _stockService;
};

// The player buys an item from a customer.
class SellerTransaction final : public OfferTransaction {
 public:
  explicit SellerTransaction(std::shared_ptr<SellerCustomerModel> customer);

  // The price that the player would pay without his talents; nullopt if talents don't change the price.
  std::optional<int64_t> TryGetPriceModFromTalents() const;

 private:
  void ReducePriceInternal() override;
  void IncreasePriceInternal() override;
  bool CanChangeItem() override { return false; }
  void ChangeItemInternal() override {}
  std::optional<UnavailabilityReason> CanCommit() override;
  void CommitInternal() override;
};

// The player sells an item to a gambler. The price can't be changed.
class GamblerTransaction final : public OfferTransaction {
 public:
  explicit GamblerTransaction(std::shared_ptr<GamblerCustomerModel> customer);
  double priceCoeff() const { return _priceMod; }

 private:
  void ReducePriceInternal() override { Unexpected(); }
  void IncreasePriceInternal() override { Unexpected(); }
  bool CanChangeItem() override { return Unexpected(); }
  void ChangeItemInternal() override { Unexpected(); }
  std::optional<UnavailabilityReason> CanCommit() override { return CanSell(); }
  void CommitInternal() override { Sell(false); }

  static bool Unexpected();
};

}  // namespace customers
