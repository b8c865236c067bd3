/*
 * Remembers whether requirements are met and raises an event when that changes. A single result
 * asks the service about its list; a collection listens to its inner results and holds if one of
 * them does.
 */
#include "game/player/requirements/RequirementCheckResult.h"

#include <algorithm>

#include "game/player/requirements/IRequirementService.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"

namespace player {

// The members must be initialized in this order, as the first check already uses `_service` and
// `_source`.
RequirementCheckResult::RequirementCheckResult(Ref<IRequirementService> service,
                                               std::vector<Requirement> source)
    : _service(std::move(service)),
      _source(std::move(source)),
      _value(_service->InstantCheckRequirements(_source)) {}

void RequirementCheckResult::UpdateCheck() {
  bool value = _service->InstantCheckRequirements(_source);
  // The new value is stored before the event, so listeners can read it from `value()`.
  if (std::exchange(_value, value) != value) onUpdatedResult.Raise(*this);
}

std::string RequirementCheckResult::ToString() const {
  std::string text;
  for (const Requirement& req : _source)
    text += Format("{0} {1} {2} {3}\n", req.type, req.item, req.action, req.goal);
  return text;
}

RequirementCollectionResult::RequirementCollectionResult(
    std::vector<std::shared_ptr<RequirementCheckResult>> results)
    : _results(std::move(results)), _value(AnyHolds()) {
  for (const auto& result : _results)
    result->onUpdatedResult.Add(this, &RequirementCollectionResult::OnInnerResult);
}

void RequirementCollectionResult::UpdateCheck() {
  // Inner events are ignored during the loop. If one list goes from met to unmet and the next one
  // the other way, recomputing after each would report false and then true, though the collection
  // is met before and after.
  _updating = true;
  for (const auto& result : _results) CatchAndLog("a requirement", [&] { result->UpdateCheck(); });
  _updating = false;
  Recompute();
}

void RequirementCollectionResult::OnInnerResult(RequirementCheckResult&) {
  if (!_updating) Recompute();
}

bool RequirementCollectionResult::AnyHolds() const {
  return std::ranges::any_of(_results, &RequirementCheckResult::value);
}

void RequirementCollectionResult::Recompute() {
  bool value = AnyHolds();
  if (std::exchange(_value, value) != value) onUpdatedResult.Raise(*this);
}

}  // namespace player
