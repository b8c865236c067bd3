#pragma once

#include "libs/base/Json.h"
#include "social_sdk/ProviderType.h"

namespace core {

// How the player logs in next.
struct NextLogin {
  Json session;  // of another account, after a merge; valid until he has logged in
  social_sdk::ProviderType provider = social_sdk::ProviderType::Guest;
  // Whether the player is a guest only because his own account can't be reached. The next start, or his
  // return after a longer pause, tries the own account again.
  bool isForNow = false;
  uint32_t initTimeHash = 0;  // identifies the attempt in the statistics, if the next run continues it

  // Whether he logs in as the guest of this device, even if other accounts are linked to it.
  bool isGuest() const { return session.isNull() && provider == social_sdk::ProviderType::Guest; }
};

}  // namespace core
