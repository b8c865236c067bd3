#pragma once

#include <span>

#include "gui/core/GUITriggers.h"

namespace data {
struct PriceContainer;
struct Requirement;
}  // namespace data

namespace gui {

// Turns warnings' codes into texts, and chooses the warning for an unaffordable price or unmet requirement.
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
