#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/economy/levels/IAbleToLevelUp.h"
#include "libs/base/Event.h"

namespace player {

class Worker;

// The town's craftsmen. A Worker is created when the server first sends him, and lives as long as
// this service.
class IWorkerService : public economy::IAbleToLevelUp {
 public:
  Event<const std::vector<Worker*>&> onWorkersUnlocked;  // after each sync, with all workers
  Event<const std::string&> OnWorkerLevelUp;             // the worker's ident

  // Null if there is no such worker.
  virtual Worker* GetWorker(std::string_view ident) const = 0;
  virtual const std::vector<Worker*>& GetWorkers() const = 0;
  int32_t workersCount() const { return int32_t(GetWorkers().size()); }

  // Whether the worker's building needs a higher level before he can gain more experience.
  virtual bool WorkerAtBuildingLevelCap(std::string_view ident) const = 0;
};

}  // namespace player
