#pragma once

#include <vector>

#include "core/commands/Command.h"
#include "libs/account/MergeConflictResolutionVariant.h"
#include "libs/base/Delegate.h"
#include "libs/base/Json.h"

namespace gui {

// Asks the player which of the accounts in `variants` he wants to keep. If `variants` is empty, asks him to
// confirm the account in `reauthorize_auth`.
struct ShowMergeVariantsTrigger : Command<"splash_screen.show_merge_variants"> {
  Json reauthorize_auth;
  std::vector<account::MergeConflictResolutionVariant> variants;
  Delegate<const account::MergeConflictResolutionVariant&> onSelect;
};

}  // namespace gui
