#pragma once

#include "game/customers/deals/OfferTransaction.h"

namespace inventory {
class IStockService;
}

// The kinds of deals.
namespace customers {

class BuyerCustomerModel;
class GamblerCustomerModel;
class SellerCustomerModel;

// The player sells. He may raise or lower the price, chat, or suggest something else.
class BuyerTransaction final : public OfferTransaction {
 public:
  struct ChangeItemInformation {
    ItemPtr item;
    std::shared_ptr<shop::MapItemOnGrid> mapItem;  // the stand that shows it, or null
    double priceCoefficient = 1;                   // above 1 the stand raises the price
  };

  explicit BuyerTransaction(std::shared_ptr<BuyerCustomerModel> customer);

  // What ChangeItem would suggest: the item that was chosen last or, if that is gone, a new choice.
  const std::optional<ChangeItemInformation>& currentDefaultItemToChange();
  // The item that was chosen last, even if it is gone; may be none. Nothing here calls it.
  const std::optional<ChangeItemInformation>& defaultItemToChange() const { return _itemToChange; }
  void ClearCurrentItemToChange() { _itemToChange.reset(); }
  void SetDefaultItemToChange(ItemPtr item);
  // The items of the inventory that the customer would take instead, one for each stack.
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

// The player buys. He may pay more or less, or chat.
class SellerTransaction final : public OfferTransaction {
 public:
  explicit SellerTransaction(std::shared_ptr<SellerCustomerModel> customer);

  // The price that the seller would ask if the player had no talents; none when they make no difference.
  std::optional<int64_t> TryGetPriceModFromTalents() const;

 private:
  void ReducePriceInternal() override;
  void IncreasePriceInternal() override;
  bool CanChangeItem() override { return false; }
  void ChangeItemInternal() override {}
  std::optional<UnavailabilityReason> CanCommit() override;
  void CommitInternal() override;
};

// The player sells, at the gambler's price or not at all.
class GamblerTransaction final : public OfferTransaction {
 public:
  explicit GamblerTransaction(std::shared_ptr<GamblerCustomerModel> customer);
  double priceCoeff() const { return _priceMod; }  // nothing here calls it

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
