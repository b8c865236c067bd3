#pragma once

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "game/data/Requirement.h"

namespace player {

class RequirementCheckResult;
class RequirementCollectionResult;

// Tells whether the player meets the data's conditions. A list holds when all of it does, so an empty one
// always; a collection when one of its lists does, so an empty one never.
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

  // With `autoUpdateResult` it is checked anew every second, for as long as the caller keeps it.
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
