#pragma once

#include <memory>

#include "game/customers/models/Visitor.h"
#include "game/data/PriceContainer.h"

namespace payloads {
class QuestDealWrapper;
}

namespace customers {

// A customer who wants to buy certain kinds of goods, and looks around until his stamina is used up.
class BuyerCustomerModel final : public Visitor {
 public:
  // `ignoreTarget` is for visitors of outposts, who don't want particular goods.
  explicit BuyerCustomerModel(RKCustomerData record, bool ignoreTarget = false);

  // The customer buys only goods that match one of these filters.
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
  // Uses a charge to restore the buyer's stamina. The caller must check that one is left.
  void AddStaminaByCharge();
  void ClearItem() { _record.item.reset(); }

 private:
  const CustomerTemplate::BehaviourConfig& behaviour() const { return customerTemplate().behaviour_config; }

  std::vector<Filters> _targetFilters;
};

// A customer who offers the player an item.
class SellerCustomerModel final : public Visitor {
 public:
  explicit SellerCustomerModel(RKCustomerData record) : Visitor(std::move(record)) {}
  RKCraftProduct itemToSell() const {
    const auto* target = _record.target.As<RKCustomerData::SellerTarget>();
    return target ? target->item : RKCraftProduct();
  }
};

// A customer who buys one item and then plays at an arcade.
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

// A character who offers the player a deal as part of a quest.
class QuestGiverModel final : public CustomerModel {
 public:
  explicit QuestGiverModel(RKCustomerData record);
  const std::shared_ptr<QuestDealWrapper>& wrapper() const { return _wrapper; }

 private:
  std::shared_ptr<QuestDealWrapper> _wrapper;
};

struct CustomerModelFactory {
  // Throws an OutOfRangeError for types without a model.
  static std::shared_ptr<CustomerModel> Create(RKCustomerData record);
};

}  // namespace customers
