#pragma once

#include <vector>

#include "core/commands/Command.h"
#include "libs/account/MergeConflictResolutionVariant.h"
#include "libs/base/Delegate.h"
#include "libs/base/Json.h"

namespace gui {

// Asks which account to keep or, if `variants` is empty, to confirm the account in `reauthorize_auth`.
struct ShowMergeVariantsTrigger : Command<"splash_screen.show_merge_variants"> {
  Json reauthorize_auth;
  std::vector<account::MergeConflictResolutionVariant> variants;
  Delegate<const account::MergeConflictResolutionVariant&> onSelect;
};

}  // namespace gui
