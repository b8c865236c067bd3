#pragma once

#include <memory>
#include <string>

#include "core/commands/payloads/shop/CustomerPayloads.h"

namespace data {
struct CustomerTemplate;
}
namespace shop {
class MapItemOnGrid;
}

namespace customers {

// A customer in the shop. Holds the server's record of him, and updates it when he does something. Create
// models with std::make_shared.
class CustomerModel : public std::enable_shared_from_this<CustomerModel> {
 public:
  using Action = CustomerActionType;

  explicit CustomerModel(RKCustomerData record);
  CustomerModel(const CustomerModel&) = delete;
  virtual ~CustomerModel() = default;

  const RKCustomerData& record() const { return _record; }
  const std::string& ident() const { return _ident; }
  int64_t identLong() const { return _record.ident; }
  CustomerType type() const { return _record.type; }
  const std::string& class_() const { return _record.meta.customer.class_; }
  int32_t level() const { return _record.meta.customer.level; }
  int32_t maxTier() const { return _record.meta.customer.max_tier; }
  float walkSpeed() const;  // a factor; 1 is the normal speed
  // The template for this type of customer. Throws if the game's data has none.
  const CustomerTemplate& customerTemplate() const;

  bool ActionAlreadyDone(Action action) const;
  // Whether the customer has done an action after which the server removes him. Then no more may be sent.
  virtual bool IsCustomerDestroyedOnServer() const { return IsTransactionCompleted(); }
  bool IsTransactionCompleted() const;
  virtual int32_t GetStamina() const { return 0; }

  // These functions send nothing to the server: ICustomerManager does that.
  void ExecuteAction(Action action) { ++_record.actions[action]; }
  // `mapItemOnGrid` is the stand from which the customer took the item, or null. Some stands raise the price.
  void ChoseItem(const CustomerItem& item, const shop::MapItemOnGrid* mapItemOnGrid);
  void UseStamina();

 protected:
  RKCustomerData _record;

 private:
  std::string _ident;
};

}  // namespace customers
