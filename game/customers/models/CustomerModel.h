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

// Somebody who has come to the shop: the server's record of him, which changes in place as he acts. Models
// are always held by shared pointers.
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
  float walkSpeed() const;  // a factor
  // The template of the customer's type. Raises an error when the game's data has none.
  const CustomerTemplate& customerTemplate() const;

  bool ActionAlreadyDone(Action action) const;
  // Whether the server has removed him: nothing may be done in his name any more.
  virtual bool IsCustomerDestroyedOnServer() const { return IsTransactionCompleted(); }
  bool IsTransactionCompleted() const;
  virtual int32_t GetStamina() const { return 0; }

  // These don't tell the server: that is the business of ICustomerManager.
  void ExecuteAction(Action action) { ++_record.actions[action]; }
  // What he takes from a stand that raises prices costs more.
  void ChoseItem(const CustomerItem& item, const shop::MapItemOnGrid* mapItemOnGrid);
  void UseStamina();

 protected:
  RKCustomerData _record;

 private:
  std::string _ident;
};

}  // namespace customers
