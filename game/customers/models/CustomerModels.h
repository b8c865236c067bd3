#pragma once

#include <memory>

#include "game/customers/models/Visitor.h"
#include "game/data/PriceContainer.h"

namespace payloads {
class QuestDealWrapper;
}

// The kinds of customers.
namespace customers {

// Wants a kind of good, and looks around for as long as his stamina lasts.
class BuyerCustomerModel final : public Visitor {
 public:
  // `ignoreTarget` is for those who stroll through outposts: they want nothing.
  explicit BuyerCustomerModel(RKCustomerData record, bool ignoreTarget = false);

  // What he buys fits one of these.
  const std::vector<Filters>& targetFilters() const { return _targetFilters; }
  const OrderedMap<std::string, int32_t>& interactionWeightOverrides() const {
    return _record.meta.map_items_wgts;
  }

  float itemChooseChance() const { return behaviour().item_choose_chance; }
  int32_t directTradeWeight() const { return behaviour().direct_trade_wgt; }
  int32_t inspectWeight() const { return behaviour().inspect_wgt; }
  int32_t leaveWeight() const { return behaviour().leave_wgt; }
  const CustomerTemplate::ItemPickWeights& directTradeBehaviourConfig() const {
    return behaviour().item_pick_wtg;
  }

  int32_t maxStamina() const { return behaviour().stamina; }
  int32_t currentStamina() const { return _record.stamina.value_or(0); }
  int32_t GetStamina() const override { return currentStamina(); }
  const RKCustomerData::StaminaRetry& staminaRetryData() const { return _record.stamina_retry; }
  // Does nothing when no charge is left.
  void AddStaminaByCharge();
  void ClearItem() { _record.item.reset(); }

 private:
  const CustomerTemplate::BehaviourConfig& behaviour() const { return customerTemplate().behaviour_config; }

  std::vector<Filters> _targetFilters;
};

// Brings something that the player may buy.
class SellerCustomerModel final : public Visitor {
 public:
  explicit SellerCustomerModel(RKCustomerData record) : Visitor(std::move(record)) {}
  RKCraftProduct itemToSell() const {  // nothing here calls it
    const auto* target = _record.target.As<RKCustomerData::SellerTarget>();
    return target ? target->item : RKCraftProduct();
  }
};

// Buys one thing and then tries his luck at an arcade.
class GamblerCustomerModel final : public Visitor {
 public:
  MEMBER_ENUM(WinResult, int32_t, unknown = 0, win, loose)

  explicit GamblerCustomerModel(RKCustomerData record);

  bool IsCustomerDestroyedOnServer() const override;
  bool ServerSlotMachineGameResult() const { return Prepared(Action::gambling); }
  WinResult winResult() const;  // unknown until he has played
  const CustomerTemplate::ClientData& clientData() const { return customerTemplate().client; }

  bool IsTransactionStartDialogAlreadyShown() const { return _looks.customData.gamblerData.dialogShown; }
  void SetDialogShownFlag() { _looks.customData.gamblerData.dialogShown = true; }
};

// Comes with a quest's deal. The server doesn't know him.
class QuestGiverModel final : public CustomerModel {
 public:
  explicit QuestGiverModel(RKCustomerData record);
  const std::shared_ptr<QuestDealWrapper>& wrapper() const { return _wrapper; }

 private:
  std::shared_ptr<QuestDealWrapper> _wrapper;
};

struct CustomerModelFactory {
  // A type without a model raises an OutOfRangeError.
  static std::shared_ptr<CustomerModel> Create(RKCustomerData record);
};

}  // namespace customers
