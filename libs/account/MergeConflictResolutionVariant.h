#pragma once

#include <string>

#include "libs/base/Json.h"

namespace account {

// One of the accounts among which a player has to choose when he links a login that belongs to another
// account.
struct MergeConflictResolutionVariant {
  std::string UserId;
  Json Data;              // what the player may know of it, as the account backend sent it
  Json ExtraProjectData;  // goes back with the choice
  Json AuthParams;        // the same; secret, as the next one
  std::string PrevRequestAuth;
};

}  // namespace account
