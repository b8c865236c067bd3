#pragma once

#include <string>

#include "game/customers/models/UserPersistentCustomerData.h"
#include "libs/base/Ref.h"

namespace customers {

class ICustomerManager;

// Saves on the device how the current customers look and where they stood, for all accounts together.
// Customers that the server no longer has are removed.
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
