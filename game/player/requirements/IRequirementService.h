#pragma once

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "game/data/Requirement.h"

namespace player {

class RequirementCheckResult;
class RequirementCollectionResult;

// Checks whether the player meets requirements from the data. A list is met if all its requirements are met,
// so an empty list always is. A collection is met if one of its lists is, so an empty collection never is.
class IRequirementService {
 public:
  using Requirements = std::span<const Requirement>;
  virtual ~IRequirementService() = default;

  virtual bool InstantCheckRequirements(Requirements reqs) const = 0;
  bool InstantCheckRequirement(const Requirement& requirement) const {
    return InstantCheckRequirements({&requirement, 1});
  }
  std::optional<Requirement> FirstFailing(Requirements reqs) const {
    for (const Requirement& requirement : reqs)
      if (!InstantCheckRequirement(requirement)) return requirement;
    return std::nullopt;
  }

  // If `autoUpdateResult` is true, the result is updated every second until the caller releases the pointer.
  [[nodiscard]] virtual std::shared_ptr<RequirementCheckResult> CheckRequirements(Requirements reqs,
                                                                                  bool autoUpdateResult) = 0;
  [[nodiscard]] std::shared_ptr<RequirementCheckResult> CheckRequirement(const Requirement& requirement,
                                                                         bool autoUpdateResult) {
    return CheckRequirements({&requirement, 1}, autoUpdateResult);
  }
  [[nodiscard]] virtual std::shared_ptr<RequirementCollectionResult> CheckRequirementCollection(
      std::span<const std::vector<Requirement>> collection, bool autoUpdateResult) = 0;
};

}  // namespace player
