#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Math.h"
#include "game/customers/models/CustomerModel.h"
#include "game/customers/models/UserPersistentCustomerData.h"
#include "game/data/shop/CustomerTemplate.h"
#include "game/inventory/goods/IServerThrows.h"
#include "libs/base/Event.h"

namespace customers {

// A customer with random looks who walks through the shop and makes a deal at the counter.
class Visitor : public CustomerModel, public inventory::IServerThrows {
 public:
  using ModSource = CustomerModSource;

  // Raised when the visitor has bought an item, which he puts on if it fits him. The arguments are the item
  // that he wore in this slot before (or an empty text), the new item, and its rarity.
  Event<const std::string&, const std::string&, Rarity> itemChanged;

  // ---- the visitor's deal
  std::optional<CustomerItem> chosenItem() const;
  bool itemAlreadyChosen() const { return _record.item.has_value(); }

  double totalServerItemPriceModifier() const;
  double PriceModifierFrom(ModSource source) const;  // 1 if this source doesn't change the price
  bool HasModifierFromSource(ModSource source) const { return PriceModifierFrom(source) != 1; }
  double GetTotalModifierFor(CustomerModType modType) const;
  double GetTotalEnergyModifier() const { return GetTotalModifierFor(CustomerModType::energy); }
  double GetTotalExpModifier() const { return GetTotalModifierFor(CustomerModType::exp); }

  // If the player cancels the deal, he gets back this energy for the action or, if negative, pays it. The
  // server stores it.
  int32_t GetEnergyCancelPrice(Action action) const;
  // The sum of GetEnergyCancelPrice for all actions except `change_item`.
  int64_t serverCancelActionEnergyPriceAccumulator() const;
  int32_t serverSmallTakPrice() const { return -GetEnergyCancelPrice(Action::roll_energy); }

  // Random results that the server has determined in advance.
  bool ServerSmallTalkResult() const { return Prepared(Action::roll_energy); }
  std::optional<float> TryGetServerThrow(CustomerThrowsType throwsType) const override;

  double smallTalkLoseMode() const { return customerTemplate().small_talk_lose_mode; }
  double smallTalkWinMode() const { return customerTemplate().small_talk_win_mode; }
  double discountPriceMod() const { return customerTemplate().discount_price_mod; }
  double surchargePriceMod() const { return customerTemplate().surcharge_price_mod; }
  double payMorePriceMod() const { return customerTemplate().pay_more_price_mod; }
  double payLessPriceMod() const { return customerTemplate().pay_less_price_mod; }
  double sellPriceMod() const { return customerTemplate().sell_price_mod; }

  // ---- the visitor's looks, which are saved only on this device
  const std::vector<CustomerGear>& gear() const { return _looks.gear; }
  const std::vector<CustomerCustomisation>& customisation() const { return _looks.customisation; }
  const std::string& mainColor() const { return _looks.mainColor; }
  // The saved position at the time when this model was created, if any.
  const std::optional<Vector3>& startPosition() const { return _startPosition; }

  // Puts the item into the first gear slot of the visitor's class that accepts it.
  void ReplaceGear(const std::string& item, Rarity rarity);
  void SavePositionToPersistentStorage(const Vector3& position);
  void SyncStorage();

 protected:
  explicit Visitor(RKCustomerData record);
  bool Prepared(Action action) const;

  UserPersistentCustomerData _looks;

 private:
  void CreateCustomisation();

  std::optional<Vector3> _startPosition;
};

}  // namespace customers
