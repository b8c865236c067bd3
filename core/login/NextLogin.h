#pragma once

#include "libs/base/Json.h"
#include "social_sdk/ProviderType.h"

namespace core {

// How the player logs in next.
struct NextLogin {
  // The session of another account that a merge has found. Null: log in with `provider`.
  Json session;
  social_sdk::ProviderType provider = social_sdk::ProviderType::Guest;
  // Whether the player is only temporarily a guest. The game tries his own account again at the next start,
  // and when he returns after a longer pause.
  bool isForNow = false;
  // Whether he is a guest because the servers have refused his own account. He must be told so.
  bool isRefused = false;
  // Identifies the attempt to get into the game in the statistics. The restarted client continues this
  // attempt.
  uint32_t initTimeHash = 0;

  // Whether the player logs in as the guest of this device, even if other accounts are linked to it.
  bool isGuest() const { return session.isNull() && provider == social_sdk::ProviderType::Guest; }
};

}  // namespace core
