#pragma once

#include "libs/base/Json.h"
#include "social_sdk/ProviderType.h"

namespace core {

// How the player logs in next.
struct NextLogin {
  Json session;  // after a merge: the other account's session, for one login
  social_sdk::ProviderType provider = social_sdk::ProviderType::Guest;
  // Whether the player is a guest only because his own account can't be reached. The next start, or his
  // return after a longer pause, tries the own account again.
  bool isForNow = false;
  uint32_t initTimeHash = 0;  // the login attempt that the next run continues, for the statistics

  // Whether he logs in as the guest of this device, even if other accounts are linked to it.
  bool isGuest() const { return session.isNull() && provider == social_sdk::ProviderType::Guest; }
};

}  // namespace core
