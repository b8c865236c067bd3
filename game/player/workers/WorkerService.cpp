/*
 * Keeps the workers in step with the server and shows badges where a building holds a worker back.
 * A sync creates the workers it hasn't seen, then sets experience and level and tells the
 * listeners. Between syncs, experience and level-ups pass through the shared progress strategy.
 * Building badges are first computed when the sync is ready, and both kinds of badge are computed
 * again whenever a building's level changes.
 */
#include "game/player/workers/WorkerService.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/EconomyPayloads.h"
#include "game/data/player/IWorkerLibrary.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace player {

WorkerService::WorkerService(IWorkerLibrary& library, IRequirementService& requirements,
                             IRKCommandDispatcher& dispatcher,
                             LazyInjection<town::ITownBuildingsService> buildings)
    : _library(library),
      _requirements(requirements),
      _dispatcher(dispatcher),
      _buildings(std::move(buildings)) {
  dispatcher.onSyncReady.Add(this, &WorkerService::OnSyncReady);
}

void WorkerService::BindHandlers(Handlers& on) { on(&WorkerService::OnSync); }

Worker* WorkerService::GetWorker(std::string_view ident) const {
  const std::unique_ptr<Worker>* worker = _byIdent.Find(ident);
  return worker ? worker->get() : nullptr;
}

void WorkerService::OnSync(const RKGameSyncWorkersCommand& command) {
  // Workers that the command doesn't mention stay as they are. Idents that the library doesn't
  // know are skipped.
  for (const auto& [ident, data] : command.data) {
    Worker* worker = GetWorker(ident);
    if (!worker) {
      const WorkerTemplate* known = _library[ident];
      if (!known) continue;
      _byIdent.Set(ident, std::make_unique<Worker>(*known, _requirements));
      // The map owns the worker and the list only points to him. Both must be filled together, or
      // GetWorker and GetWorkers would disagree.
      worker = _workers.emplace_back(GetWorker(ident));
    }
    // The experience comes first, so that listeners of OnLevelUp already read the new value.
    worker->SetExp(data.exp);
    _progress.ForceLevelUpToWithoutExpConsume(*worker, data.level);
  }
  onWorkersUnlocked.Raise(_workers);
}

// ---- levels

void WorkerService::AddExperience(std::string_view id, int32_t exp) {
  Worker* worker = GetWorker(id);
  if (!worker) return CustomLog::LogWarning(Format("Can't get worker with id: {0}", id));
  // The bonus is a factor: 10 points at 1.5 give 15. Badges are updated afterwards, because this
  // gain may have filled the worker's experience.
  _progress.AddExperience(*worker, ToInt32(exp * worker->expBonus().value()));
  UpdateWorkerCapBadge(*worker);
  UpdateBuildingBadge(*worker);
}

void WorkerService::LevelUp(std::string_view id, int32_t level) {
  Worker* worker = GetWorker(id);
  if (!worker) return;
  const std::string& ident = worker->ident();
  // Makes one try per missing level: from level 3 to 5, two tries. A failed try counts too, so the
  // loop ends even if the worker can't rise. A target at or below his level does nothing.
  for (int64_t tries = int64_t(level) - worker->level(); tries > 0; --tries) {
    if (!_progress.TryLevelUp(*worker)) {
      CustomLog::Log(Format("worker {0} cant upgrade to level {1}", ident, worker->level()));
      continue;
    }
    _dispatcher.DispatchCommand(
        gui::WorkerLevelTrigger{.ident = ident, .titleKey = worker->clientData().title});
    OnWorkerLevelUp.Raise(ident);
  }
}

bool WorkerService::WorkerAtBuildingLevelCap(std::string_view ident) const {
  const Worker* worker = GetWorker(ident);
  if (!worker || !worker->ExpIsFull()) return false;
  // ExpIsFull is true only if there is a next level, so the pointer can't be null here. Without
  // that check first, a worker at the highest level would crash this line.
  const std::vector<Requirement>& reqs = worker->levels().TryGetLevelAfter(worker->level())->reqs;
  // Only the first building requirement counts. Other unmet requirements make IsLevelCapped true,
  // but not this.
  auto first = std::ranges::find(reqs, RequirementType::building_level, &Requirement::type);
  return first != reqs.end() && !_requirements.InstantCheckRequirement(*first);
}

// ---- badges

void WorkerService::OnSyncReady() {
  if (_buildings) {
    _buildings->buildingLevelUp.Add(this, &WorkerService::OnBuildingLevelChanged);
    _buildings->buildingLevelDown.Add(this, &WorkerService::OnBuildingLevelChanged);
  }
  for (const Worker* worker : _workers) UpdateBuildingBadge(*worker);
}

void WorkerService::OnBuildingLevelChanged(const std::string& buildingIdent, int32_t) {
  Ref<town::ITownBuilding> building = _buildings->TryGetBuilding(buildingIdent);
  if (!building) return;
  // Loops over a copy, so that the loop holds even if a command's handler changes the building's
  // list.
  for (const std::string& ident : std::vector(building->workers())) {
    const Worker* worker = GetWorker(ident);
    if (!worker) continue;
    // UpdateWorkerCapBadge only adds badges. So the old one is removed first, and comes back if
    // the new level still isn't enough.
    _dispatcher.DispatchCommand(
        DisposeNotificationCommand{.pattern = NotificationHelper::GetWorkerBuildingLevelCap(ident)});
    UpdateWorkerCapBadge(*worker);
    UpdateBuildingBadge(*worker);
  }
}

void WorkerService::UpdateWorkerCapBadge(const Worker& worker) {
  if (!WorkerAtBuildingLevelCap(worker.ident())) return;
  _dispatcher.DispatchCommand(
      NewNotificationCommand{.pattern = NotificationHelper::GetWorkerBuildingLevelCap(worker.ident()),
                             .checkFunc = GameNotificationCheckFunc::WorkerBuildingCap,
                             .forceAddingToActive = true});
}

void WorkerService::UpdateBuildingBadge(const Worker& worker) {
  if (!_buildings) return;
  Ref<town::ITownBuilding> building = _buildings->TryGetBuilding(worker.buildingIdent());
  if (!building) return CustomLog::Log("Can't get building with id: " + worker.buildingIdent());

  // The pattern is made from the building's ident, so workers of one building share a badge. A
  // worker who isn't capped therefore only sends an update with the check function, and doesn't
  // dispose of it. A building at its highest level gets no new badge, because it can't be raised
  // further.
  std::string pattern = NotificationHelper::GetNameForBuilding(worker.buildingIdent());
  constexpr auto check = GameNotificationCheckFunc::Building;
  if (!building->IsMaxLevel() && WorkerAtBuildingLevelCap(worker.ident()))
    _dispatcher.DispatchCommand(
        NewNotificationCommand{.pattern = pattern, .checkFunc = check, .forceAddingToActive = true});
  else
    _dispatcher.DispatchCommand(UpdateNotificationCommand{.pattern = pattern, .checkFunc = check});
}

std::string WorkerService::ToString() const {
  std::string text;
  for (const Worker* worker : _workers) text += "\n" + worker->ident() + ": " + worker->ToString();
  return text;
}

}  // namespace player
