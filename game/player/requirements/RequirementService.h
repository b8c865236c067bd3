/*
 * Answers whether requirements are met, either at once or through a result object that can be
 * checked again later. The shared base class creates the results, and the subclasses supply the
 * check that they call.
 */
#pragma once

#include "game/player/requirements/IRequirementService.h"
#include "libs/base/Ref.h"

namespace player {

class IRequirementChecker;
class IRequirementStateUpdateManger;

// Creates the result objects, which call InstantCheckRequirements for every check.
class BaseRequirementService : public IRequirementService, public Tracked {
 public:
  // The base version ignores `autoUpdateResult`; RequirementService registers the result if it is
  // set.
  std::shared_ptr<RequirementCheckResult> CheckRequirements(Requirements reqs,
                                                            bool autoUpdateResult) override;
  std::shared_ptr<RequirementCollectionResult> CheckRequirementCollection(
      std::span<const std::vector<Requirement>> collection, bool autoUpdateResult) override;
};

// Keeps references to the checker and the update manager, so both must outlive it. The constructor
// starts the manager, which only logs a message if it is already running.
class RequirementService final : public BaseRequirementService {
 public:
  RequirementService(IRequirementChecker& checker, IRequirementStateUpdateManger& updateManager);

  bool InstantCheckRequirements(Requirements reqs) const override;
  std::shared_ptr<RequirementCheckResult> CheckRequirements(Requirements reqs,
                                                            bool autoUpdateResult) override;

 private:
  IRequirementChecker& _checker;
  IRequirementStateUpdateManger& _updateManager;
};

// Used in a neighbour's shop, where all requirements count as met.
class MockRequirementService final : public BaseRequirementService {
 public:
  bool InstantCheckRequirements(Requirements) const override { return true; }
  std::shared_ptr<RequirementCollectionResult> CheckRequirementCollection(
      std::span<const std::vector<Requirement>> collection, bool autoUpdateResult) override;
};

}  // namespace player
