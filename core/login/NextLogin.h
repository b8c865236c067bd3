#pragma once

#include "libs/base/Json.h"
#include "social_sdk/ProviderType.h"

namespace core {

// How somebody logs in.
struct NextLogin {
  Json session;  // that a merge has brought along with another account; good until he is in
  social_sdk::ProviderType provider = social_sdk::ProviderType::Guest;
  // As a guest, for his own account is out of reach. The next start asks for that again.
  bool isForNow = false;
  uint32_t initTimeHash = 0;  // of the attempt in which he has logged in, when another run goes on with it

  // Only as the guest of this device, whatever he has linked there.
  bool isGuest() const { return session.isNull() && provider == social_sdk::ProviderType::Guest; }
};

}  // namespace core
