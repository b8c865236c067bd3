#pragma once

#include <string>

#include "libs/base/Json.h"

namespace account {

// One of the accounts among which a player has to choose when he links a login that belongs to another
// account.
struct MergeConflictResolutionVariant {
  std::string UserId;
  Json Data;              // what the player may see of this account, as the account backend sent it
  Json ExtraProjectData;  // sent back to the backend with the player's choice
  Json AuthParams;        // also sent back; a secret, like PrevRequestAuth
  std::string PrevRequestAuth;
};

}  // namespace account
