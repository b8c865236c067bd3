#pragma once

namespace customers {

// Asks the server for the next customer when the server has said it should.
class ICustomerSpawnService {
 public:
  virtual ~ICustomerSpawnService() = default;

  // While it is off nobody is asked for, and those who have come wait outside the scene.
  virtual bool spawningEnabled() const = 0;
  virtual void StartSpawningProcess() = 0;
  virtual void StopSpawningProcess() = 0;
};

}  // namespace customers
