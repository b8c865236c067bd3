#pragma once

#include <string>

#include "game/customers/models/UserPersistentCustomerData.h"
#include "libs/base/Ref.h"

namespace customers {

class ICustomerManager;

// Keeps on the device, whoever plays, how the present customers look and where they stood. Those whom the
// server no longer has are forgotten.
class UserPersistentCustomerDataStorage final : public Tracked {
 public:
  static constexpr const char* Key = "AbygJkpfmfksiqWggcudyoGofeBopqhji_xphlgtf_7988";
  explicit UserPersistentCustomerDataStorage(ICustomerManager& customers);

  // Null when there is none.
  const UserPersistentCustomerData* GetData(std::string_view ident) const { return _datas.Find(ident); }
  void SetData(std::string ident, UserPersistentCustomerData data);

 private:
  void OnCustomersSynced();
  void SyncStorage() const;

  ICustomerManager& _customers;
  OrderedMap<std::string, UserPersistentCustomerData> _datas;
};

}  // namespace customers
