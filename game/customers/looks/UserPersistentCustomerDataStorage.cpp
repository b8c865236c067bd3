#include "game/customers/looks/UserPersistentCustomerDataStorage.h"

#include "engine/device/Preferences.h"
#include "game/customers/ICustomerManager.h"
#include "libs/logging/CustomLog.h"

namespace customers {

UserPersistentCustomerDataStorage::UserPersistentCustomerDataStorage(ICustomerManager& customers)
    : _customers(customers) {
  customers.onCustomersSynced.Add(this, &UserPersistentCustomerDataStorage::OnCustomersSynced);
  std::string text = ThePreferences().GetText(Key);
  try {
    if (!text.empty()) _datas = FromJson<decltype(_datas)>(text);
  } catch (const JsonError& error) {
    CustomLog::LogWarning("The customers' looks can't be read: " + error.message());
  }
}

void UserPersistentCustomerDataStorage::SetData(std::string ident, UserPersistentCustomerData data) {
  _datas.Set(std::move(ident), std::move(data));
  SyncStorage();
}

void UserPersistentCustomerDataStorage::OnCustomersSynced() {
  _datas.RemoveIf([&](const auto& kept) { return !_customers.GetCustomer(kept.key); });
  SyncStorage();
}

// Changes the preferences only in memory, because writing their file takes too long. Other code writes the
// file with Preferences::Save, at the latest when the player leaves the game.
void UserPersistentCustomerDataStorage::SyncStorage() const { ThePreferences().SetText(Key, ToJson(_datas)); }

}  // namespace customers
