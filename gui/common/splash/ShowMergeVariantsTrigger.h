#pragma once

#include <vector>

#include "core/commands/Command.h"
#include "libs/account/MergeConflictResolutionVariant.h"
#include "libs/base/Delegate.h"
#include "libs/base/Json.h"

namespace gui {

// Asks the player which account he wants to keep: the one that was found, or one of the variants.
struct ShowMergeVariantsTrigger : Command<"splash_screen.show_merge_variants"> {
  Json reauthorize_auth;
  std::vector<account::MergeConflictResolutionVariant> variants;
  Delegate<const account::MergeConflictResolutionVariant&> onSelect;
};

}  // namespace gui
