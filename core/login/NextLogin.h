#pragma once

#include "libs/base/Json.h"
#include "social_sdk/ProviderType.h"

namespace core {

// How a player logs in.
struct NextLogin {
  Json session;  // of another account, from a merge; valid until he has logged in
  social_sdk::ProviderType provider = social_sdk::ProviderType::Guest;
  // Whether the player is a guest only because his own account is out of reach. The next start, or a return
  // after a longer pause, tries that again.
  bool isForNow = false;
  uint32_t initTimeHash = 0;  // marks the login attempt in the statistics, when the next run goes on with it

  // Whether he logs in as this device's guest, whatever accounts are linked to it.
  bool isGuest() const { return session.isNull() && provider == social_sdk::ProviderType::Guest; }
};

}  // namespace core
