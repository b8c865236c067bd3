/*
 * Declares the service that owns the workers and connects them to syncs, experience, level-ups and
 * badges. Callers get plain pointers, which stay valid as long as the service, because workers are
 * added but not removed. The buildings are injected lazily and tested before use, and their level
 * events are connected only once a sync is ready.
 */
#pragma once

#include <memory>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/economy/levels/EntityLevelProgressStrategy.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"

namespace data {
class IWorkerLibrary;
}
namespace payloads {
struct RKGameSyncWorkersCommand;
}
namespace town {
class ITownBuildingsService;
}

namespace player {

// If a worker's building needs a higher level before he can gain more experience, both get a badge.
class WorkerService final : public IWorkerService, public BaseRKCommandSubscriber {
 public:
  WorkerService(IWorkerLibrary& library, IRequirementService& requirements, IRKCommandDispatcher& dispatcher,
                LazyInjection<town::ITownBuildingsService> buildings);
  static void BindHandlers(Handlers& on);

  Worker* GetWorker(std::string_view ident) const override;
  const std::vector<Worker*>& GetWorkers() const override { return _workers; }
  bool WorkerAtBuildingLevelCap(std::string_view ident) const override;

  void AddExperience(std::string_view id, int32_t exp) override;
  void LevelUp(std::string_view id, int32_t level) override;

  std::string ToString() const;

 private:
  void OnSync(const RKGameSyncWorkersCommand& command);
  void OnSyncReady();
  void OnBuildingLevelChanged(const std::string& buildingIdent, int32_t level);
  void UpdateWorkerCapBadge(const Worker& worker);
  void UpdateBuildingBadge(const Worker& worker);

  IWorkerLibrary& _library;
  IRequirementService& _requirements;
  IRKCommandDispatcher& _dispatcher;
  LazyInjection<town::ITownBuildingsService> _buildings;
  economy::DefaultEntityLevelProgressStrategy _progress{true};
  // Owns the workers. Each is held by its own pointer, so his address stays the same when the map
  // grows.
  OrderedMap<std::string, std::unique_ptr<Worker>> _byIdent;
  // The same workers in the order in which they first arrived. It is handed out by reference, so a
  // later sync may lengthen a list that a caller still holds.
  std::vector<Worker*> _workers;
};

}  // namespace player
