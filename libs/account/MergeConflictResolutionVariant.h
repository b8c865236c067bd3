#pragma once

#include <string>

#include "libs/base/Json.h"

namespace account {

// A player who links a login of another account must choose one account to keep. This is one of them.
struct MergeConflictResolutionVariant {
  std::string UserId;
  Json Data;              // what the player may see of this account, as the account backend sent it
  Json ExtraProjectData;  // sent back to the backend with the player's choice
  // Secrets that go back to the backend with the player's choice.
  Json AuthParams;
  std::string PrevRequestAuth;
};

}  // namespace account
