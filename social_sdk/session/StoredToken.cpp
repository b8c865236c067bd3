/*
 * Passes a token through the key store on its way to and from the preference named by `_key`.
 */
#include "social_sdk/session/StoredToken.h"

#include "engine/device/KeyStore.h"
#include "engine/device/Preferences.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

std::string StoredToken::Load() const {
  std::string sealed = ThePreferences().GetText(_key);
  if (sealed.empty()) return {};
  if (std::optional<std::string> token = KeyStore::Unprotect(sealed)) return *token;
  Log::Error("The preference {0} was not encrypted on this device, and is deleted", _key);
  // Without this, each later Load would fail on the same text and log the error again.
  Delete();
  return {};
}

void StoredToken::Save(std::string_view token) const {
  ThePreferences().SetText(_key, KeyStore::Protect(token));
  ThePreferences().Save();
}

void StoredToken::Delete() const {
  ThePreferences().Delete(_key);
  ThePreferences().Save();
}

}  // namespace social_sdk
