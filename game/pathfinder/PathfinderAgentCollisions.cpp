/*
 * Keeps the list of walkers and decides in UpdateLogic who may walk on. A pass first marks the
 * cell under each walker in `_markedCells`, then lets the walkers claim cells in the order of
 * PathPriority, so the lowest number gets a free cell first. A refused claim ends in a wait, a
 * failed path or a search for a detour. IsComplete can call listeners that change the list, so the
 * claiming loop runs over a copy and looks walkers up again with Find.
 */
#include <algorithm>

#include "game/pathfinder/IPathfinderJournal.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/pathfinder/PathfinderService.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

// Each walker claims the next cells of his route. Where two walkers meet, the one with the older path looks
// for a detour, and the other one waits.
namespace pathfinder {
namespace {

// A pass is due after this time even if nobody has changed cell, so waiting walkers get to try
// again.
constexpr double PassPeriod = 0.5;
// Includes the walker's own cell: at index 4 of his route, he claims the cells 4, 5 and 6.
constexpr size_t CellsAhead = 3;

}  // namespace

// ---- the list of walkers

void PathfinderService::AddAgent(const Ref<IPathAgent>& agent) {
  if (Find(agent)) return;
  Vector2Int cell = CellOf(*agent);
  if (!agent->path()) {
    // The other methods use path() without a null check, so each listed agent needs one. Without
    // points it counts as complete, and its priority of -1 sorts it before paths numbered from 0.
    auto standing = std::make_shared<Path>();
    standing->destinationPoint = cell;
    standing->PathPriority = -1;
    agent->InitPath(standing);
  }
  // Added after InitPath, in which a PathfinderAgent already finishes a path without points. So
  // the service doesn't take the placeholder for an arrival.
  agent->path()->completeMovement().Add(this, &PathfinderService::OnPathCompleted);
  _agents.push_back({agent, cell});
  SortAgents();
}

void PathfinderService::RemoveAgent(const Ref<IPathAgent>& agent) {
  std::erase_if(_agents, [&](const Walker& walker) { return walker.agent == agent; });
  SortAgents();
}

void PathfinderService::SortAgents() {
  // Must come before the sort, which dereferences each agent.
  std::erase_if(_agents, [](const Walker& walker) { return !walker.agent; });
  std::ranges::stable_sort(_agents, {},
                           [](const Walker& walker) { return walker.agent->path()->PathPriority; });
}

// The pointer is valid only until `_agents` changes, so look the walker up again after any call
// that may run listeners.
PathfinderService::Walker* PathfinderService::Find(const Ref<IPathAgent>& agent) {
  auto found = std::ranges::find(_agents, agent, &Walker::agent);
  return agent && found != _agents.end() ? &*found : nullptr;
}

std::vector<Ref<IPathAgent>> PathfinderService::GetAgents() const {
  std::vector<Ref<IPathAgent>> agents;
  for (const Walker& walker : _agents)
    if (walker.agent) agents.push_back(walker.agent);
  return agents;
}

bool PathfinderService::HasAgent(Vector2Int point) const {
  // Compares the cells stored when the agents were added or last passed over, not their present
  // positions.
  return std::ranges::find(_agents, point, &Walker::cell) != _agents.end();
}

void PathfinderService::StopAllAgents(bool isStop) {
  for (const Ref<IPathAgent>& agent : GetAgents())
    if (!agent->path()->isNavmeshMoving) agent->path()->Stop(isStop);
}

Vector2Int PathfinderService::CellOf(const IPathAgent& agent) const {
  return PathfinderHelpers::GetGridPosition(agent.WorldPosition(), gridStartPosition());
}

std::vector<Vector2Int> PathfinderService::CellsOfStandingAgents() {
  std::vector<Vector2Int> cells;
  // Iterates over a copy, as IsComplete may call listeners that add or remove agents.
  for (const auto& [agent, cell] : std::vector(_agents))
    if (agent && (agent->path()->isWait || agent->path()->IsComplete())) cells.push_back(cell);
  return cells;
}

void PathfinderService::Journal(const IPathAgent& agent, std::string_view line) const {
  if (_journal) _journal->Log(agent.gameObjectName(), line);
}

// ---- each frame

void PathfinderService::UpdateLogic() {
  _actions.Drain();
  PullStackedAgentsApart();
  auto hasMoved = [this](const Walker& walker) {
    return walker.agent && walker.cell != CellOf(*walker.agent);
  };
  // The flag comes first in the condition, so it is cleared in every frame, whichever of the three
  // reasons starts the pass.
  if (std::exchange(_needRecalculateCollisions, false) || std::ranges::any_of(_agents, hasMoved) ||
      TheClock().time() > _nextUpdateTime)
    RecalculateAllAgentCollision();
}

void PathfinderService::PullStackedAgentsApart() {
  if (_agents.size() < 2) return;
  std::map<Vector2Int, Vector3> firstOnCell;
  for (const Walker& walker : _agents) {
    if (!walker.agent || walker.agent->path()->isNavmeshMoving) continue;
    IPathAgent& agent = *walker.agent;
    Vector3 position = agent.WorldPosition();
    auto [first, isFirst] = firstOnCell.try_emplace(CellOf(agent), position);
    // Only a walker at exactly the position of the first one on the cell is moved. Two walkers who
    // share a cell but stand a little apart are left alone.
    if (isFirst || Distance(first->second, position) > 0 || InNavMeshControlZone(position)) continue;
    agent.path()->SetWait(true);
    _customerTeleportService.TeleportToClosestFreeSpace(agent);
  }
}

void PathfinderService::RecalculateAllAgentCollision() {
  _markedCells.clear();
  SortAgents();
  _nextUpdateTime = TheClock().time() + PassPeriod;
  // All occupied cells are marked before anybody claims one. Otherwise an early walker could claim
  // the cell on which a later one stands.
  for (Walker& walker : _agents) {
    walker.cell = CellOf(*walker.agent);
    _markedCells[walker.cell] = walker.agent;
  }
  for (const Ref<IPathAgent>& agent : GetAgents())
    if (Find(agent)) ClaimCellsAhead(agent);
}

void PathfinderService::ClaimCellsAhead(const Ref<IPathAgent>& agent) {
  Vector2Int here = Find(agent)->cell = CellOf(*agent);
  PathPtr path = agent->path();
  if (path->IsComplete()) {
    // Listeners may have removed the agent during IsComplete. Then he must not get a mark.
    if (Find(agent)) _markedCells[here] = agent;
    return;
  }

  const std::vector<Vector2Int>& route = path->allGridPoint;
  // If he is off his route, the index of the last pass stays in use.
  if (auto found = std::ranges::find(route, here); found != route.end())
    path->lastGridPointIndex = int32_t(found - route.begin());
  // A copy, because CanMarkCell may lead to the path being finished, which empties `allGridPoint`.
  std::vector<Vector2Int> ahead;
  for (size_t i = size_t(path->lastGridPointIndex); i < route.size() && ahead.size() < CellsAhead; ++i)
    ahead.push_back(route[i]);

  bool wait = false;
  for (size_t step = 0; step < ahead.size() && !wait; ++step) {
    wait = !CanMarkCell(ahead[step], agent, step);
    if (!Find(agent)) return;
  }
  // A waiting walker gives back the claims ahead of him but keeps his own cell. If he got the
  // first two cells and was refused the third, the second becomes free for walkers later in the
  // order.
  if (wait)
    for (Vector2Int cell : ahead)
      if (auto claim = _markedCells.find(cell);
          cell != here && claim != _markedCells.end() && claim->second == agent)
        _markedCells.erase(claim);
  if (wait != path->isWait) Journal(*agent, wait ? "Wait agent" : "Walk agent");
  path->SetWait(wait);
}

// Claims the cell that is `stepsAhead` cells in front of the agent. If somebody else has claimed it, the
// agent may get a detour. Returns false if he has to wait.
bool PathfinderService::CanMarkCell(Vector2Int cell, const Ref<IPathAgent>& agent, size_t stepsAhead) {
  if (InNavMeshControlZone(agent->WorldPosition())) return true;
  // For an unclaimed cell this inserts an empty reference, which counts as free below.
  Ref<IPathAgent> other = _markedCells[cell];
  PathPtr path = agent->path();
  if (!other || other == agent) {
    _markedCells[cell] = agent;
    return true;
  }
  if (agent->isMoveThroughAgents()) {
    // Such an agent never waits. He takes over another's mark only if he has arrived or is paused,
    // and otherwise leaves it in place.
    if (path->isCompleteSuccess || agent->isWaitAnimationEnded()) _markedCells[cell] = agent;
    return true;
  }

  bool otherHasArrived = other->path()->IsComplete();
  // The listeners of the other's path may have destroyed either agent, so there is nobody left to
  // wait or to wait for.
  if (!agent || !other) return true;
  // Somebody has settled on the destination itself, so no detour can help. The next IsComplete
  // finishes the path as failed, and a detour still being searched is dropped because `pathPoints`
  // is empty.
  if (otherHasArrived && cell == path->destinationPoint) {
    Journal(*agent,
            Format("Wait because point {0}, busy agent {1} failed path", cell, other->gameObjectName()));
    path->pathPoints.clear();
    path->FailPath();
    return false;
  }
  // He already stands on this cell, so waiting wouldn't clear it.
  if (stepsAhead == 0) return true;
  if (NeedToRecalculatePathForSelf(*agent, *other)) {
    Journal(*agent, Format("Recalculate path, because {0} busy, agent {1}", cell, other->gameObjectName()));
    FindDetour(agent);
    return true;
  }
  Journal(*agent, Format("Wait because point {0} busy, agent {1}", cell, other->gameObjectName()));
  return false;
}

bool PathfinderService::NeedToRecalculatePathForSelf(const IPathAgent& agent, const IPathAgent& other) const {
  // Somebody who has arrived or is paused won't make way, so priority doesn't matter. Otherwise,
  // of the priorities 3 and 7, the walker with 3 looks for a detour and the one with 7 waits.
  if (other.path()->isCompleteSuccess || other.isWaitAnimationEnded()) return true;
  return !InNavMeshControlZone(other.WorldPosition()) &&
         agent.path()->PathPriority < other.path()->PathPriority;
}

void PathfinderService::FindDetour(const Ref<IPathAgent>& agent) {
  int32_t priority = agent->path()->PathPriority;
  // Returns the agent's path. Returns null if he has arrived, left or been sent elsewhere during the search.
  auto pathStillWalked = [=, this]() -> PathPtr {
    PathPtr path = Find(agent) ? agent->path() : nullptr;
    return path && path->PathPriority == priority && !path->pathPoints.empty() ? path : nullptr;
  };
  GetPath(
      GetRoundGridPosition(agent->WorldPosition()), agent->path()->destinationPoint,
      [=](const PathPtr& detour) {
        PathPtr path = pathStillWalked();
        if (!path) return;
        detour->PathPriority = priority;
        // Must precede InitPath, which may finish the detour at once. The listeners of the old
        // path then still hear of it.
        detour->SetNewCompleteMovementEvent(*path);
        agent->InitPath(detour);
      },
      [=] {
        if (PathPtr path = pathStillWalked()) path->FailPath();
      },
      agent->isMoveThroughAgents(), true);
}

}  // namespace pathfinder
