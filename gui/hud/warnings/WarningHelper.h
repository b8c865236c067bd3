#pragma once

#include <span>

#include "gui/core/GUITriggers.h"

namespace data {
struct PriceContainer;
struct Requirement;
}  // namespace data

namespace gui {

// Turns the code of a warning into a text, and chooses the warning when the player can't pay a price or
// doesn't meet a requirement. WarningCode.h has similar functions for resources and deals.
class WarningHelper {
 public:
  // `code` is the name of a WarningCode or a lock reason; any other text is returned unchanged. The first
  // text of `injection` replaces "{0}" in the key of the translation.
  static std::string GetWarningText(const std::string& code, std::span<const std::string> injection = {},
                                    const std::any& context = {});

  static std::optional<ResourceType> TryGetResource(const PriceContainer& price);
  static WarningCode GetWarningByPrice(const PriceContainer& price);
  static ShowWarningTrigger GetWarningByRequirement(const Requirement& requirement);
  static WarningCode GetBootcampNeedLevelupWarning();
  static WarningCode GetWorkerLevelCapWarning() { return WarningCode::worker_level_capped; }
};

}  // namespace gui
