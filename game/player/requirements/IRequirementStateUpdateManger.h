#pragma once

#include <memory>

namespace player {

class RequirementCheckResult;

// Checks all registered results once a second. Registering a result doesn't keep it alive.
class IRequirementStateUpdateManger {
 public:
  static constexpr double UpdatePeriod = 1.0;
  virtual ~IRequirementStateUpdateManger() = default;

  virtual void Start() = 0;
  virtual void Stop() = 0;
  virtual void Register(const std::shared_ptr<RequirementCheckResult>& result) = 0;
  virtual void UnRegister(const RequirementCheckResult& result) = 0;
};

}  // namespace player
