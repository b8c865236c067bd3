/*
 * Answers questions about a customer from his record and changes that record in memory. What he
 * has done is judged by the counts in `actions`, where a missing entry means the same as zero.
 */
#include "game/customers/models/CustomerModel.h"

#include "core/container/LazyInjection.h"
#include "game/data/shop/ICustomerLibrary.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/logging/CustomLog.h"

namespace customers {

// Reads the id from `_record`, since `record` has been moved from. This needs `_record` to be
// declared before `_ident`.
CustomerModel::CustomerModel(RKCustomerData record)
    : _record(std::move(record)), _ident(std::to_string(_record.ident)) {}

float CustomerModel::walkSpeed() const { return _record.speed ? float(_record.speed->value()) : 1; }

const CustomerTemplate& CustomerModel::customerTemplate() const {
  const CustomerTemplate* found = LazyInjection<ICustomerLibrary>()->TryGetValue(NameOf(type()));
  if (!found) throw KeyNotFoundError("The data has no customer " + NameOf(type()));
  return *found;
}

bool CustomerModel::ActionAlreadyDone(Action action) const {
  const int32_t* count = _record.actions.Find(action);
  return count && *count > 0;
}

bool CustomerModel::IsTransactionCompleted() const {
  return ActionAlreadyDone(Action::cancel) || ActionAlreadyDone(Action::sell_item) ||
         ActionAlreadyDone(Action::buy_item);
}

void CustomerModel::ChoseItem(const CustomerItem& item, const shop::MapItemOnGrid* mapItemOnGrid) {
  _record.item = item.ToRKCustomerItem();
  _record.amount_modifiers.Remove(CustomerModSource::furniture);  // this modifier belongs to the old item
  // The old modifier is already gone here, so an item without a stand ends up with none.
  if (!mapItemOnGrid || !mapItemOnGrid->wrapper) return;
  if (const auto& modifier = mapItemOnGrid->wrapper->currentLvlTemplate().price_modifier)
    _record.amount_modifiers.Set(CustomerModSource::furniture, *modifier);
}

void CustomerModel::UseStamina() {
  if (!_record.stamina) return;
  // A customer without a stamina value is left alone. A value of 1 drops to 0; at 0 the call logs
  // an error and changes nothing.
  if (*_record.stamina <= 0)
    return CustomLog::LogError("Can not use stamina since it must be greater than zero");
  --*_record.stamina;
}

}  // namespace customers
