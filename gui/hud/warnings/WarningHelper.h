#pragma once

#include <span>

#include "gui/core/GUITriggers.h"

namespace data {
struct PriceContainer;
struct Requirement;
}  // namespace data

namespace gui {

// Turns the codes of warnings into texts, and chooses the code for something that the player lacks. The codes
// for resources and deals are in WarningCode.h.
class WarningHelper {
 public:
  // `code` is the name of a WarningCode or a lock reason; any other text is returned unchanged. `injection`
  // completes the text's key.
  static std::string GetWarningText(const std::string& code, std::span<const std::string> injection = {},
                                    const std::any& context = {});

  static std::optional<ResourceType> TryGetResource(const PriceContainer& price);
  static WarningCode GetWarningByPrice(const PriceContainer& price);
  static ShowWarningTrigger GetWarningByRequirement(const Requirement& requirement);
  static WarningCode GetBootcampNeedLevelupWarning();
  static WarningCode GetWorkerLevelCapWarning() { return WarningCode::worker_level_capped; }
};

}  // namespace gui
