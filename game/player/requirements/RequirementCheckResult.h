#pragma once

#include <memory>
#include <vector>

#include "game/data/Requirement.h"
#include "libs/base/Event.h"

namespace player {

class IRequirementService;

// Tells whether a list of requirements was met when it was last checked.
class RequirementCheckResult {
 public:
  RequirementCheckResult(Ref<IRequirementService> service, std::vector<Requirement> source);

  Event<RequirementCheckResult&> onUpdatedResult;  // raised when a check changes the value

  bool value() const { return _value; }
  const std::vector<Requirement>& source() const { return _source; }
  void UpdateCheck();

  void SetResult(bool value) { _value = value; }
  void SetSource(std::vector<Requirement> source) { _source = std::move(source); }

  std::string ToString() const;

 private:
  Ref<IRequirementService> _service;
  std::vector<Requirement> _source;
  bool _value;
};

// Whether one of several lists of requirements was met at the last check.
class RequirementCollectionResult : public Tracked {
 public:
  explicit RequirementCollectionResult(std::vector<std::shared_ptr<RequirementCheckResult>> results);

  Event<RequirementCollectionResult&> onUpdatedResult;

  bool value() const { return _value; }
  const std::vector<std::shared_ptr<RequirementCheckResult>>& results() const { return _results; }
  // Checks all lists. Raises onUpdatedResult at most once.
  void UpdateCheck();

 private:
  void OnInnerResult(RequirementCheckResult&);
  bool AnyHolds() const;
  void Recompute();

  std::vector<std::shared_ptr<RequirementCheckResult>> _results;
  bool _value, _updating = false;
};

}  // namespace player
