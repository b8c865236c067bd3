#pragma once

#include <memory>

namespace player {

class RequirementCheckResult;

// Checks the registered results again once a second. It owns none of them: a result that is dropped is
// unregistered.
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
