#pragma once

#include <string>

#include "game/customers/models/UserPersistentCustomerData.h"
#include "libs/base/Ref.h"

namespace customers {

class ICustomerManager;

// Saves the looks and positions of the current customers on the device. After each sync, removes the data of
// all customers who are no longer in the shop.
class UserPersistentCustomerDataStorage final : public Tracked {
 public:
  static constexpr const char* Key = "AbygJkpfmfksiqWggcudyoGofeBopqhji_xphlgtf_7988";
  explicit UserPersistentCustomerDataStorage(ICustomerManager& customers);

  // Null if nothing is saved for this customer.
  const UserPersistentCustomerData* GetData(std::string_view ident) const { return _datas.Find(ident); }
  void SetData(std::string ident, UserPersistentCustomerData data);

 private:
  void OnCustomersSynced();
  void SyncStorage() const;

  ICustomerManager& _customers;
  OrderedMap<std::string, UserPersistentCustomerData> _datas;
};

}  // namespace customers
