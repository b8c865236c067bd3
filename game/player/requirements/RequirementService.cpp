/*
 * Turns lists of requirements into result objects that ask the service again at every check.
 * RequirementService answers through the checker and, if asked to, hands a new result to the
 * update manager for regular checks.
 */
#include "game/player/requirements/RequirementService.h"

#include <algorithm>

#include "game/player/requirements/IRequirementChecker.h"
#include "game/player/requirements/IRequirementStateUpdateManger.h"
#include "game/player/requirements/RequirementCheckResult.h"

namespace player {

std::shared_ptr<RequirementCheckResult> BaseRequirementService::CheckRequirements(Requirements reqs, bool) {
  // Copies the requirements, so the result doesn't depend on the caller's list.
  return std::make_shared<RequirementCheckResult>(this, std::vector(reqs.begin(), reqs.end()));
}

std::shared_ptr<RequirementCollectionResult> BaseRequirementService::CheckRequirementCollection(
    std::span<const std::vector<Requirement>> collection, bool autoUpdateResult) {
  std::vector<std::shared_ptr<RequirementCheckResult>> results;
  // The call is virtual, so in RequirementService each list's result is registered separately if
  // `autoUpdateResult` is set.
  for (const std::vector<Requirement>& reqs : collection)
    results.push_back(CheckRequirements(reqs, autoUpdateResult));
  return std::make_shared<RequirementCollectionResult>(std::move(results));
}

RequirementService::RequirementService(IRequirementChecker& checker,
                                       IRequirementStateUpdateManger& updateManager)
    : _checker(checker), _updateManager(updateManager) {
  updateManager.Start();
}

bool RequirementService::InstantCheckRequirements(Requirements reqs) const {
  // Stops at the first unmet requirement; an empty list counts as met.
  return std::ranges::all_of(reqs,
                             [&](const Requirement& requirement) { return _checker.Check(requirement); });
}

std::shared_ptr<RequirementCheckResult> RequirementService::CheckRequirements(Requirements reqs,
                                                                              bool autoUpdateResult) {
  std::shared_ptr<RequirementCheckResult> result = BaseRequirementService::CheckRequirements(reqs, false);
  // The manager keeps only a weak_ptr, so the regular checks end when the last owner drops the
  // result.
  if (autoUpdateResult) _updateManager.Register(result);
  return result;
}

std::shared_ptr<RequirementCollectionResult> MockRequirementService::CheckRequirementCollection(
    std::span<const std::vector<Requirement>>, bool) {
  // Gives one result without requirements, however many lists the collection has.
  return std::make_shared<RequirementCollectionResult>(std::vector{CheckRequirements({}, false)});
}

}  // namespace player
